namespace Tolvane.QV.Battle;

/// <summary>More double speed and more taps when there are none left: some for a video, or all there is for money.</summary>
public sealed class PopupIdleBundleControl : BasePopup
{
    const int VideoSeconds = 180, TapSeconds = 120, Pack = 1000;

    readonly VideoButton btnAdsX2Speed = new(AdsSource.Idle_Bundle) { Text = Texts.Of("speed_video", VideoSeconds) }, btnAdsAutoTap = new(AdsSource.Idle_Bundle) { Text = Texts.Of("tapper_video", TapSeconds) };

    public static void Register()
    {
        MainController.ShowPopupIdleBundleAds = static () => PopupManager.Open<PopupIdleBundleControl>();
        PackServices.Register(new(Pack) { Does = Give, Lasts = true, Sign = "noto:fast-forward-button" });
    }

    /// <summary>Double speed and the auto-tapper, without an end.</summary>
    static void Give()
    {
        X2SpeedDBAccess.AddTime(X2SpeedDBAccess.Unlimited);
        AutotapControl.AddTabTime(AutotapControl.Unlimited);
    }

    protected override Widget Build()
    {
        btnAdsX2Speed.Watched = () => { X2SpeedDBAccess.AddTime(VideoSeconds); Close(); };
        btnAdsAutoTap.Watched = () => { AutotapControl.AddTabTime(TapSeconds); Close(); };
        btnAdsX2Speed.Interactable = btnAdsAutoTap.Interactable = Device.Reachable;
        var pack = ListIAPManager.GetInstance().GetInAppModelWithPackID(Pack)!;
        return new PopupFrame(pack.packName, Close)
        {
            Components = [new PackWatch(bought => { if (bought == pack) Close(); })],
            Body = new Column { Gap = Style.Gap, Across = null, Children = [new PackWindow(pack, 300), new Label(pack.description), new Label("shop_pay_once", Style.Soft), btnAdsX2Speed, btnAdsAutoTap, new PackButton(Pack) { Kind = ButtonKind.Primary, Height = 140 }] },
        };
    }
}
