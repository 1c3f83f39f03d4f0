namespace Tolvane.QV;

/// <summary>
/// Registers all parts of the game: the scenes, the popups, the entries of the home screen and the connections between
/// subsystems.
/// </summary>
public static class Ringwall
{
    /// <summary>
    /// Registers all scenes, popups and other parts of the game. Called once before the first scene opens.
    /// </summary>
    public static void Register()
    {
        HomeEntries.Clear();
        HomePrompts.Clear();
        PackServices.Clear();
        Ui.PlayCue = static cue => SoundManager.PlaySound(cue);
        SceneMusic.Register();
        Ui.ShowTapEffect = GameTouchScreen.ShowButtonFX;
        Audio.Volume = PlayerPreferDefined.VOLUME.Value;
        Screen.IsFullScreen = PlayerPreferDefined.FULL_SCREEN.Value;
        SceneAmbience.IsWeatherEnabled = PlayerPreferDefined.WEATHER.Value;
        Scenes.Register(SplashController.Scene, SplashController.Build);
        Scenes.Register(GameDataManager.HomeScene, HomeController.Build);
        GameServer.Register();
        // At the end of a day, this checks whether the player has made progress. Register it before everything that then
        // adds unclaimed rewards to the save.
        SaveGameTolvaneManager.Register();
        SynDataController.Register();
        SaveChoice.Register();
        ProfileController.Register();
        InviteUserController.Register();
        PopupTopUserUI.Register();
        BattleScenes.Register();
        BattlePrompt.Register();
        TutorialManagerControl.Register();
        PopupFinishTutorialUI.Register();
        FeatureIntroduction.Register();
        HomePopups.Register();
        MapCollectUI.Register();
        SettingController.Register();
        HeroHomeTab.Register();
        CastleController.Register();
        CannonTabControl.Register();
        NewResearchHomeTab.Register();
        CraftTabController.Register();
        ItemPopups.Register();
        DetailGameItemController.Register();
        GiftOfTheDay.Register();
        PopupStarRewardNew.Register();
        PvpHomeEntry.Register();
        PopupExchangeHeroCardUI.Register();
        BonusStarUI.Register();
        DailyEventManager.Register();
        Festivals.Register();
        SecretEventManager.Register();
        PopupCodeUI.Register();
        PushedGifts.Register();
        UnclaimedRewards.Register();
        ServerGifts.Register();
        DevuriNotificationManager.Register();
        PopupRateGame.Register();
        DailyAttempts.Register();
        EndlessMode.Register();
        EndlessHomeControl.Register();
        EndlessBoost.Register();
        EndlessOfflineProgress.Register();
        PopupSkipLevelControl.Register();
        BossHunterHomeEntry.Register();
        BossEventHomeEntry.Register();
        RewardPopups.Register();
        Refill.Register();
        DailyQuestManager.Register();
        LuckySpinWheel.Register();
        CityTaxManager.Register();
        CityTaxUIControl.Register();
        FreeStuffControl.Register();
        PopupAdsStat.Register();
        OfflineCoinManager.Register();
        LootBoxManager.Register();
        // The number of perk draws depends on the boss tickets, so register this after DailyAttempts.
        ReRollPerkDBAssetData.RegisterDailyRefill();
        DevuriSubscriptionManager.Register();
        ShopServices.Register();
        ResearchPacks.Register();
        PopupAutoUpgradeHero.RegisterPacks();
        DailyPacks.Register();
        AutoTapHands.Register();
        ShopEntries.Register();
        RestorePurchaseControl.Register();
        PopupIdleBundleControl.Register();
        ShopPopups.Register();
        VipGifts.Register();
    }
}
