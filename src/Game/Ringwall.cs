namespace Tolvane.QV;

/// <summary>Makes the whole game known to the platform: its scenes, what begins with a new day, what the home screen leads to, and the ways from one subsystem to another.</summary>
public static class Ringwall
{
    public static void Register()
    {
        HomeEntries.Clear();
        Greetings.Clear();
        PackServices.Clear();
        Ui.PlayCue = static cue => SoundManager.PlaySound(cue);
        Tunes.Register();
        Ui.ShowPress = GameTouchScreen.ShowButtonFX;
        Audio.Volume = PlayerPreferDefined.VOLUME.Value;
        Screen.Full = PlayerPreferDefined.FULL_SCREEN.Value;
        SceneLife.HasWeather = PlayerPreferDefined.WEATHER.Value;
        Scenes.Register(SplashController.Scene, SplashController.Build);
        Scenes.Register(GameDataManager.HomeScene, HomeController.Build);
        GameServer.Register();
        SaveGameTolvaneManager.Register();
        SynDataController.Register();
        SignIn.Register();
        ProfileController.Register();
        InviteUserController.Register();
        PopupTopUserUI.Register();
        BattleScenes.Register();
        BattlePrompt.Register();
        TutorialManagerControl.Register();
        PopupFinishTutorialUI.Register();
        NewPlace.Register();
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
        PvpDoor.Register();
        PopupExchangeHeroCardUI.Register();
        BonusStarUI.Register();
        DailyEventManager.Register();
        Festivals.Register();
        SecretEventManager.Register();
        PopupCodeUI.Register();
        PushedGifts.Register();
        LeftPrizes.Register();
        ServerGifts.Register();
        DevuriNotificationManager.Register();
        PopupRateGame.Register();
        DailyAttempts.Register();
        EndlessMode.Register();
        EndlessHomeControl.Register();
        EndlessBoost.Register();
        EndlessAway.Register();
        PopupSkipLevelControl.Register();
        BossHunterDoor.Register();
        BossEventDoor.Register();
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
        ReRollPerkDBAssetData.Register();
        DevuriSubscriptionManager.Register();
        ShopServices.Register();
        ResearchPacks.Register();
        PopupAutoUpgradeHero.Register();
        DailyPacks.Register();
        AutoTapHands.Register();
        ShopEntries.Register();
        RestorePurchaseControl.Register();
        PopupIdleBundleControl.Register();
        ShopPopups.Register();
        VipGifts.Register();
    }
}
