namespace Tolvane.QV.Battle;

/// <summary>
/// The popup after a defeat. It shows the coins that the player has received, if any, and offers the same amount again
/// for a video.
/// </summary>
public sealed class PopupLoseController : BasePopup
{
    static readonly HomeSection[] helpfulSections =
    [
        HomeSection.Gifts,
        HomeSection.Workshop,
        HomeSection.Heroes,
        HomeSection.Upgrade,
    ];

    readonly Label offer = new("", Style.OnPicture) { IsLiteral = true };
    readonly ResultLine result = new();
    readonly ProgressBar waves = new() { Icon = "noto:skull" };
    readonly ItemCell itemCoins = new(Icons.Coins) { Caption = "coin" };
    readonly Row coins;
    readonly VideoButton btnX2Coins;
    readonly IconButton btnHome = new("game:house", "battle_home");
    readonly PointingHand handTutorialHome = PopupWinController.CreateHomeHand();
    readonly IconButton btnUpgrade = new("game:upgrade", "battle_upgrade") { Clicked = UpgradeHEro };
    readonly PriceButton btnRetry = new("battle_retry", Mode.RestartPrices)
    {
        Kind = ButtonKind.Primary,
        Height = 144,
        Grow = 1,
        Active = Mode.CanRestart,
    };
    readonly ResearchSkilItemUI perk = new();
    readonly Label weakenedNote = new("battle_worn_out", Style.Soft with { Color = Palette.Good });
    double coinBonus;

    public PopupLoseController()
    {
        coins = new() { Children = [itemCoins] };
        btnX2Coins = new(AdsSource.Lose_Campaign, "battle_video_more")
        {
            Height = 120,
            TrailingItems = [new Image(Icons.Coins, 56), offer],
            Watched = ClaimX2Coins,
        };
        btnHome.Clicked = HomeAction;
        btnRetry.Clicked = ReplayAction;
    }

    static BattleMode Mode => BattleMode.Current;

    public override void OnBack() => HomeAction();

    protected override Widget Build() =>
        new()
        {
            Anchor = new(0.5f, 0.5f),
            Margin = new(0, 260, 0, 0),
            Children = [CreateFrame()],
        };

    PopupFrame CreateFrame()
    {
        var frame = new PopupFrame("battle_lost")
        {
            Body = new Column
            {
                Gap = 32,
                CrossAlign = null,
                Children = [result, waves, weakenedNote, coins, btnX2Coins, perk],
            },
            Buttons = [new Widget { Height = 144, Children = [btnHome, handTutorialHome] }, btnUpgrade, btnRetry],
        };
        frame.Ribbon.IsGrey = true;
        return frame;
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += UpdateBadges;
        AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= UpdateBadges);
    }

    /// <summary>
    /// Shows how many gifts and upgrades on the home screen may help the player to win the next time, and how many heroes
    /// of the squad the player can train now.
    /// </summary>
    void UpdateBadges()
    {
        ShowCount(btnHome, helpfulSections.Sum(HomeEntries.GetBadgeCount));
        ShowCount(btnUpgrade, Squad.Members.Count(HeroUpgrade.CanLevelUp));

        static void ShowCount(IconButton button, int count) =>
            button.BadgeText = count > 0 ? Numbers.Format(count) : "";
    }

    /// <summary>Shows the result of the lost battle and the coins that the player has received for it.</summary>
    public void ShowPopupLose()
    {
        SoundManager.PlaySound(SoundManager.YouLose);
        result.Show();
        (waves.Label.Text, waves.Label.Values, waves.Value) = Mode.Progress;
        coinBonus = Mode.DefeatPayout;
        itemCoins.Amount = offer.Text = MPHelper.FormatGameMoney(coinBonus);
        coins.Active = btnX2Coins.Active = coinBonus > 0;
        btnX2Coins.IsInteractable = Device.HasNetwork;
        weakenedNote.Active = false;
        if (Mode.Level is { } stage)
            ShowStage(stage);
        UpdateBadges();
    }

    void ShowStage(LevelSaveModel stage)
    {
        waves.Label.Text = "battle_held";
        var percent = EnemyWeakening.GetPercent(GameStageManager.GetInstance().GetGameStage(stage.zoneID, stage.id));
        weakenedNote.Active = percent > 0;
        weakenedNote.Values = [percent];
        // If the player has restarted the stage after winning it, only the home screen leads to the next one.
        handTutorialHome.Active = Mode.EarnedStars > 0 && StageWin.IsTutorialDueAtHome;
        if (handTutorialHome.Active)
            btnRetry.Kind = ButtonKind.Secondary;
        if (RemoteSettingSaveGame.GetInstance().adsHardCorePlayer)
            btnX2Coins.Active &= IsOfferDue(stage.zoneID, ++MainController.GetInstance().numbPlay);
        perk.Show(ReSearchSkillType.Gold);
    }

    /// <summary>
    /// Returns whether to offer more coins for a rewarded video after a defeat. In later zones, the offer appears less
    /// often. <paramref name="defeatCount"/> is the number of defeats since the start of the game, including the
    /// current one.
    /// </summary>
    public static bool IsOfferDue(int zoneId, int defeatCount) =>
        defeatCount
            % (
                zoneId switch
                {
                    1 or 2 => 1,
                    3 => 2,
                    4 or 5 => 3,
                    _ => 4,
                }
            )
        == 0;

    /// <summary>Pays the same coins again. Called when the player has watched the video.</summary>
    public void ClaimX2Coins()
    {
        btnX2Coins.IsInteractable = false;
        UserDetailManager.DoubledLosses.Value++;
        Reward.Give([new(BonusItems.BonusItemType.Coins, coinBonus)], CurrencySource.LoseCampaign);
        itemCoins.Amount = MPHelper.FormatGameMoney(2 * coinBonus);
        SoundManager.PlaySound(SoundManager.CollectReward);
    }

    /// <summary>
    /// Opens the upgrades. If all heroes and weapons have their maximum level, the castle's tab is selected.
    /// </summary>
    public static void UpgradeHEro() =>
        GamePlayController.instance?.ShowPopupUpgrade(
            castleTab: Squad.Members.All(static hero =>
                Mode.HeroUpgradePrices.IsMaxLevel(hero)
                && HeroEquipment.FindEquipped(hero, ItemType.Weapon) is null or { IsMaxLevel: true }
            )
        );

    /// <summary>Restarts the battle.</summary>
    public void ReplayAction() => GamePlayController.instance?.ReplayGame();

    /// <summary>Returns to the home screen.</summary>
    public void HomeAction() => GamePlayController.instance?.HomeScene();
}
