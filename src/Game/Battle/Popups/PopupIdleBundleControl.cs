namespace Tolvane.QV.Battle;

/// <summary>
/// The popup that offers more time at double speed and with the auto-tapper. The player gets some time for a video, or
/// unlimited time for money.
/// </summary>
public sealed class PopupIdleBundleControl : BasePopup
{
    const int VideoSeconds = 180;
    const int TapSeconds = 120;
    const int PackId = 1000;
    const float CellSize = 150;

    readonly VideoButton btnAdsX2Speed = new(AdsSource.Idle_Bundle)
    {
        Text = Texts.Localize("speed_video", MPHelper.FormatDuration(VideoSeconds)),
        Label = { PrefersTwoLines = true },
        Grow = 1,
    };
    readonly VideoButton btnAdsAutoTap = new(AdsSource.Idle_Bundle)
    {
        Text = Texts.Localize("tapper_video", MPHelper.FormatDuration(TapSeconds)),
        Label = { PrefersTwoLines = true },
        Grow = 1,
    };

    public static void Register()
    {
        MainController.ShowPopupIdleBundleAds = static () => PopupManager.Open<PopupIdleBundleControl>();
        PackServices.Register(
            new(PackId)
            {
                Apply = static _ => GrantUnlimitedBoosts(),
                IsPermanent = true,
                CreatePicture = static height => new RacingScene(height),
            }
        );
    }

    /// <summary>Gives the player double battle speed and the auto-tapper without a time limit.</summary>
    static void GrantUnlimitedBoosts()
    {
        X2SpeedDBAccess.AddTime(BoostTimer.Unlimited);
        AutotapControl.AddTabTime(BoostTimer.Unlimited);
    }

    static void StartDoubleSpeed()
    {
        if (X2SpeedDBAccess.IsAvailable && X2SpeedDBAccess.instance is { isX2Speed: false } doubleSpeed)
            doubleSpeed.X2Action();
    }

    static void StartTapper()
    {
        if (AutotapControl.instance is { isAutotab: false } tapper)
            tapper.AutoTapAction();
    }

    static ItemCell CreateUnlimitedCell(Icon icon, string amount, string name) =>
        new(icon, CellSize)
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
            StartDoubleSpeed();
        };
        btnAdsAutoTap.Watched = () =>
        {
            AutotapControl.AddTabTime(TapSeconds);
            Close();
            StartTapper();
        };
        // Endless battles have double speed for free, so the video would have no effect there.
        btnAdsX2Speed.Active = X2SpeedDBAccess.IsAvailable;
        btnAdsX2Speed.IsInteractable = btnAdsAutoTap.IsInteractable = Device.HasNetwork;
        var contents = new Grid
        {
            Columns = 2,
            StretchesCells = true,
            HasEqualTextSizes = true,
            Children =
            [
                CreateUnlimitedCell("game:sprint", "×2", "speed_for_ever"),
                CreateUnlimitedCell("ui/hand", "", "tapper_for_ever"),
            ],
        };
        var videos = new Row { Gap = 16, Children = [btnAdsX2Speed, btnAdsAutoTap] };
        var pack = ListIAPManager.GetInstance().GetInAppModelWithPackID(PackId)!;
        return new PopupFrame(pack.packName, Close)
        {
            Components =
            [
                new PurchaseWatcher(purchasedPack =>
                {
                    if (purchasedPack != pack)
                        return;
                    Close();
                    StartDoubleSpeed();
                    StartTapper();
                }),
            ],
            Body = new Column
            {
                Gap = Style.DefaultGap,
                CrossAlign = null,
                Children =
                [
                    new PackWindow(pack, 470),
                    contents,
                    new Label("shop_pay_once", Style.Soft),
                    new PackButton(PackId) { Height = 150 },
                    videos,
                ],
            },
        };
    }
}
