namespace Tolvane.QV.Battle;

/// <summary>More double speed when there is none left: some for a video, or all there is for money.</summary>
public sealed class PopupIdleBundleControl : BasePopup
{
    const int VideoSeconds = 180, Pack = 1000;

    static readonly Stored<int> tapSeconds = Stored.Player(GameConstant.AUTO_TAB);

    readonly VideoButton btnAdsX2Speed = new() { Text = Texts.Of("speed_video", VideoSeconds) };

    public static void Register()
    {
        MainController.ShowPopupIdleBundleAds = static () => PopupManager.Open<PopupIdleBundleControl>();
        PackServices.Register(new(Pack) { Does = Give, Lasts = true, Sign = "noto:fast-forward-button" });
    }

    /// <summary>Double speed and the auto-tapper, without an end.</summary>
    static void Give()
    {
        X2SpeedDBAccess.AddTime(X2SpeedDBAccess.Unlimited);
        tapSeconds.Value = X2SpeedDBAccess.Unlimited;
    }

    public override bool HoldsTime => true;

    protected override Widget Build()
    {
        btnAdsX2Speed.Watched = () => { X2SpeedDBAccess.AddTime(VideoSeconds); Close(); };
        btnAdsX2Speed.Interactable = Device.Reachable;
        var pack = ListIAPManager.GetInstance().GetInAppModelWithPackID(Pack)!;
        return new PopupFrame(pack.packName, Close)
        {
            Components = [new PackWatch(bought => { if (bought == pack) Close(); })],
            Body = new Column { Gap = Style.Gap, Across = null, Children = [new PackWindow(pack, 300), new Label(pack.description), new Label("shop_pay_once", Style.Soft), btnAdsX2Speed, new PackButton(Pack) { Kind = ButtonKind.Primary, Height = 140 }] },
        };
    }
}
