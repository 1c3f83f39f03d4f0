namespace Tolvane.QV.Modes;

/// <summary>The popup that sells boosts for endless battles.</summary>
public sealed class PopupEndlessPointControl : BasePopup
{
    const int BoostPrice = 100;
    const int BoostSeconds = 60;
    const int VideoSeconds = 300;
    const int PackId = 705;

    readonly Label lblPoint = new("endless_points", Style.Large);
    readonly PriceButton[] buttons;

    public PopupEndlessPointControl() =>
        buttons = [
            .. EndlessBoost.All.Select(boost => new PriceButton(
                Texts.Localize("boost_price", BoostPrice, MPHelper.FormatDuration(BoostSeconds))
            )
            {
                Width = 330,
                Height = 104,
                TextSize = 34,
                Clicked = () => Buy(boost),
            }),
        ];

    /// <summary>
    /// The number of boosts that the player can buy now. They cost boost points, which the player earns in endless
    /// battles.
    /// </summary>
    public static int AffordableBoosts => EndlessRun.SavedRun.endlessPoint / BoostPrice;

    protected override Widget Build() =>
        new PopupFrame("boost_title", Close)
        {
            Components =
            [
                new PurchaseWatcher(pack =>
                {
                    if (pack.packID == PackId)
                        Close();
                }),
            ],
            Body = new Column
            {
                Gap = 24,
                CrossAlign = null,
                HasEqualTextSizes = true,
                Children =
                [
                    new Column { Gap = 6, Children = [lblPoint, new Label("endless_points_des", Style.Soft)] },
                    .. EndlessBoost.All.Zip(
                        buttons,
                        static (boost, button) =>
                            new GroupBox
                            {
                                Children =
                                [
                                    new Row
                                    {
                                        Gap = 20,
                                        Children =
                                        [
                                            new Image(boost.Icon, 92),
                                            new Label(boost.Name, Style.Large)
                                            {
                                                Grow = 1,
                                                Align = 0,
                                                ShrinksToFit = true,
                                            },
                                            button,
                                        ],
                                    },
                                ],
                            }
                    ),
                    new GroupBox
                    {
                        Children =
                        [
                            new Row
                            {
                                Gap = 20,
                                Children =
                                [
                                    new Image("noto:wrapped-gift", 92),
                                    new Label("pack_endless_boosts_des", Style.Body) { Grow = 1, Align = 0 },
                                    new PackButton(PackId) { Width = 240 },
                                ],
                            },
                        ],
                    },
                ],
            },
            Buttons =
            [
                new VideoButton(
                    AdsSource.X2Event,
                    Texts.Localize("boost_all_video", MPHelper.FormatDuration(VideoSeconds))
                )
                {
                    Height = 128,
                    Grow = 1,
                    Watched = AddAllBoosts,
                },
            ],
        };

    protected override void OnEnable() => Reload();

    void Reload()
    {
        lblPoint.Values = [EndlessRun.SavedRun.endlessPoint];
        foreach (var button in buttons)
            button.IsAffordable = EndlessRun.SavedRun.endlessPoint >= BoostPrice;
    }

    void Buy(EndlessBoost boost)
    {
        if (EndlessRun.SavedRun.endlessPoint < BoostPrice)
        {
            MainController.GetInstance().ShowAlertAutoHide("", "alert_no_endless_point");
            return;
        }
        EndlessRun.SavedRun.endlessPoint -= BoostPrice;
        EndlessRun.Save();
        boost.AddTime(BoostSeconds);
        SoundManager.PlaySound(SoundManager.Buy);
        Reload();
    }

    void AddAllBoosts()
    {
        EndlessBoost.ExtendAll(VideoSeconds);
        Close();
    }
}
