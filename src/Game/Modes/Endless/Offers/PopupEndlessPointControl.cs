namespace Tolvane.QV.Modes;

/// <summary>Sells the boosts of the endless battle for points, a video or money.</summary>
public sealed class PopupEndlessPointControl : BasePopup
{
    const int Points = 100;
    const int Seconds = 60;
    const int VideoSeconds = 300;
    const int Pack = 705;

    readonly Label lblPoint = new("endless_points", Style.Large);
    readonly PriceButton[] buttons;

    public PopupEndlessPointControl() =>
        buttons = [
            .. EndlessBoost.All.Select(boost => new PriceButton(
                Texts.Of("boost_price", Points, MPHelper.Duration(Seconds))
            )
            {
                Width = 330,
                Height = 104,
                LetterSize = 34,
                Clicked = () => Buy(boost),
            }),
        ];

    /// <summary>How many boosts the points pay for.</summary>
    public static int Affordable => EndlessRun.Row.endlessPoint / Points;

    protected override Widget Build() =>
        new PopupFrame("boost_title", Close)
        {
            Components =
            [
                new PackWatch(bought =>
                {
                    if (bought.packID == Pack)
                        Close();
                }),
            ],
            Body = new Column
            {
                Gap = 24,
                Across = null,
                IsEven = true,
                Children =
                [
                    new Column { Gap = 6, Children = [lblPoint, new Label("endless_points_des", Style.Soft)] },
                    .. EndlessBoost.All.Zip(
                        buttons,
                        static (boost, button) =>
                            new Well
                            {
                                Children =
                                [
                                    new Row
                                    {
                                        Gap = 20,
                                        Children =
                                        [
                                            new Image(boost.Sign, 92),
                                            new Label(boost.Name, Style.Large)
                                            {
                                                Grow = 1,
                                                Align = 0,
                                                Fits = true,
                                            },
                                            button,
                                        ],
                                    },
                                ],
                            }
                    ),
                    new Well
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
                                    new PackButton(Pack) { Width = 240 },
                                ],
                            },
                        ],
                    },
                ],
            },
            Buttons =
            [
                new VideoButton(AdsSource.X2Event, Texts.Of("boost_all_video", MPHelper.Duration(VideoSeconds)))
                {
                    Height = 128,
                    Grow = 1,
                    Watched = TakeAll,
                },
            ],
        };

    protected override void OnEnable() => Reload();

    void Reload()
    {
        lblPoint.Values = [EndlessRun.Row.endlessPoint];
        foreach (var button in buttons)
            button.Affordable = EndlessRun.Row.endlessPoint >= Points;
    }

    void Buy(EndlessBoost boost)
    {
        if (EndlessRun.Row.endlessPoint < Points)
        {
            MainController.GetInstance().ShowAlertAutoHide("", "alert_no_endless_point");
            return;
        }
        EndlessRun.Row.endlessPoint -= Points;
        EndlessRun.Save();
        boost.AddTime(Seconds);
        SoundManager.PlaySound(SoundManager.Buy);
        Reload();
    }

    void TakeAll()
    {
        EndlessBoost.AddToAll(VideoSeconds);
        Close();
    }
}
