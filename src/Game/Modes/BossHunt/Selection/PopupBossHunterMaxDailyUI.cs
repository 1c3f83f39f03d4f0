namespace Tolvane.QV.Modes;

/// <summary>
/// The popup that appears when no fights are left today. The player can get more for gems or a video, or become a VIP.
/// </summary>
public sealed class PopupBossHunterMaxDailyUI : BasePopup
{
    readonly MoneyButton btnReset = new(Price, textKey: "boss_hunter_again");
    readonly VideoButton btnAds = new(AdsSource.Boss_Ticket, "boss_hunter_video");

    static int Price => RemoteSettingSaveGame.GetInstance().gemResetBossHunter;

    protected override Widget Build()
    {
        btnReset.Label.Values = [BossHunterManager.HuntsPerDay];
        btnReset.Clicked = ResetDailyPlay;
        btnReset.Active = BossHunterManager.HuntsPerDay > 0;
        btnAds.Label.Values = [BossHunterManager.VideosLeft];
        btnAds.Active = BossHunterManager.VideosLeft > 0;
        btnAds.Height = 128;
        btnAds.Watched = ShowAdsPlay;
        return new PopupFrame("boss_hunter_title", Close)
        {
            Body = new Column
            {
                Width = 792,
                Gap = Style.DefaultGap,
                CrossAlign = null,
                Children =
                [
                    new Label("boss_hunter_tomorrow", Style.Large),
                    btnReset,
                    btnAds,
                    new Button("home_vip", "noto:crown") { Height = 128, Clicked = BeComeVip },
                ],
            },
        };
    }

    /// <summary>Sells the player a full set of fights for today.</summary>
    public void ResetDailyPlay()
    {
        if (IsClosing)
            return;
        PurchaseConfirmation.AskToSpendGems(
            Texts.Localize("boss_hunter_again", BossHunterManager.HuntsPerDay),
            Price,
            CurrencySpendSource.BossTicket,
            () =>
            {
                // If a new day has started while the confirmation was open, the player already has all fights. Don't
                // charge for them.
                var hasUsedFights = Player.bossHunterDaily > 0;
                Player.bossHunterDaily = 0;
                Player.numbAdsBossHunter = 0;
                Play();
                return hasUsedFights;
            }
        );
    }

    void ShowAdsPlay()
    {
        Player.numbAdsBossHunter++;
        Play();
    }

    /// <summary>Starts one of the additional fights.</summary>
    void Play()
    {
        Close();
        BossSceneControl.instance?.PlayBossHunter();
    }

    void BeComeVip()
    {
        Close();
        MainController.GetInstance().ShowPopupVipPack();
    }
}
