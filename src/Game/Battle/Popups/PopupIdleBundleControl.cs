namespace Tolvane.QV.Battle;

/// <summary>More double speed and more taps when there are none left: some for a video, or all there is for money.</summary>
public sealed class PopupIdleBundleControl : BasePopup
{
    const int VideoSeconds = 180;
    const int TapSeconds = 120;
    const int Pack = 1000;
    const float Cell = 150;

    readonly VideoButton btnAdsX2Speed = new(AdsSource.Idle_Bundle)
    {
        Text = Texts.Of("speed_video", MPHelper.Duration(VideoSeconds)),
        Word = { InTwo = true },
        Grow = 1,
    };
    readonly VideoButton btnAdsAutoTap = new(AdsSource.Idle_Bundle)
    {
        Text = Texts.Of("tapper_video", MPHelper.Duration(TapSeconds)),
        Word = { InTwo = true },
        Grow = 1,
    };

    public static void Register()
    {
        MainController.ShowPopupIdleBundleAds = static () => PopupManager.Open<PopupIdleBundleControl>();
        PackServices.Register(
            new(Pack)
            {
                Does = static _ => Give(),
                Lasts = true,
                Scene = static height => new RacingScene(height),
            }
        );
    }

    /// <summary>Double speed and the auto-tapper, without an end.</summary>
    static void Give()
    {
        X2SpeedDBAccess.AddTime(BoostTimer.Unlimited);
        AutotapControl.AddTabTime(BoostTimer.Unlimited);
    }

    static ItemCell Ever(Sign sign, string amount, string name) =>
        new(sign, Cell)
        {
            Amount = amount,
            Caption = name,
            Rarity = Rarity.Legendary,
        };

    protected override Widget Build()
    {
        btnAdsX2Speed.Watched = () =>
        {
            X2SpeedDBAccess.AddTime(VideoSeconds);
            Close();
        };
        btnAdsAutoTap.Watched = () =>
        {
            AutotapControl.AddTabTime(TapSeconds);
            Close();
        };
        btnAdsX2Speed.Interactable = btnAdsAutoTap.Interactable = Device.Reachable;
        var brings = new Grid
        {
            Columns = 2,
            Fills = true,
            IsEven = true,
            Children = [Ever("game:sprint", "×2", "speed_for_ever"), Ever("ui/hand", "", "tapper_for_ever")],
        };
        var videos = new Row { Gap = 16, Children = [btnAdsX2Speed, btnAdsAutoTap] };
        var pack = ListIAPManager.GetInstance().GetInAppModelWithPackID(Pack)!;
        return new PopupFrame(pack.packName, Close)
        {
            Components =
            [
                new PackWatch(bought =>
                {
                    if (bought == pack)
                        Close();
                }),
            ],
            Body = new Column
            {
                Gap = Style.Gap,
                Across = null,
                Children =
                [
                    new PackWindow(pack, 470),
                    brings,
                    new Label("shop_pay_once", Style.Soft),
                    new PackButton(Pack) { Height = 150 },
                    videos,
                ],
            },
        };
    }
}
