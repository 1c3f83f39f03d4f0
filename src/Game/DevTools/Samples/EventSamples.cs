namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of events that last for a day or a season.</summary>
sealed class EventSamples : ISamples
{
    static readonly DateTime autumn = new(2026, 10, 30, 18, 0, 0);
    static readonly DateTime winter = new(2026, 12, 24, 18, 0, 0);

    public void AddSamples()
    {
        AddPopupSample("group", static () => HomeGroupUI.Open(HomeSection.Events, "home_events"), winter);
        AddPopupSample("group-autumn", static () => HomeGroupUI.Open(HomeSection.Events, "home_events"), autumn);
        AddPopupSample("offers", static () => HomeGroupUI.Open(HomeSection.Offers, "home_offers"), winter);
        AddPopupSample("winter-tree", static () => OpenWinterTree(64), winter);
        AddPopupSample("winter-tree-done", static () => OpenWinterTree(2000), winter);
        AddPopupSample("lanterns", static () => OpenLanterns(12), autumn);
        AddPopupSample("lanterns-ready", static () => OpenLanterns(20), autumn);
        Gallery.Add("events/birds", static () => HomeSamples.CreateHome(SpawnBirds), 6);
        Gallery.Add("events/birds-in-battle", static () => BattleSamples.CreateBattle(SpawnBirds), 12);
        AddPopupSample("code", static () => PopupManager.Open<PopupCodeUI>());
        AddPopupSample("board-new", static () => PopupManager.Open<PopupSecretEventUI>());
        AddPopupSample(
            "board",
            static () =>
            {
                Player.pvpPoint = 145;
                SecretEventManager.GetInstance().MarkSeen();
                for (var i = 0; i < 5; i++)
                    SecretEventManager.GetInstance().OpenCell(i * 4);
                PopupManager.Open<PopupSecretEventUI>();
            }
        );
        AddPopupSample(
            "today",
            static () =>
            {
                var events = DailyEventManager.GetInstance();
                var today = PlayerManager.GetInstance().gameStatsDBModel;
                today.todayenemyKill = 640;
                today.todayBossKill = 7;
                today.todayLevelPass = 6;
                MainController.GetInstance().timeOnline = 1200;
                events.CheckDailyEvent();
                events
                    .listDailyEventModel.Find(static goal => goal.eventStatus == DailyEventStatus.Finished)
                    ?.eventStatus = DailyEventStatus.Claimed;
                PopupManager.Open<PopupEventUI>();
            }
        );
    }

    static void SpawnBirds()
    {
        var birds = Engine.Find<EventBirds>()!;
        for (var i = 0; i < 5; i++)
            birds.SpawnCreature(i % 2 == 0 ? Festival.Halloween : Festival.Christmas);
        birds.Node.Add(new DelayedAction(3, static () => Engine.Find<BirdSupplyUI>()!.CollectPrize()));
    }

    static void OpenWinterTree(int deer)
    {
        XmasEventDBAssetData.SetXMasDeer(deer);
        XmasEventDBAssetData.SetXMasPrizeStatus(1, 0);
        PopupManager.Open<XMasEventUI>();
    }

    static void OpenLanterns(int candies)
    {
        var today = PlayerManager.GetInstance().gameStatsDBModel;
        today.todayenemyKill = 50 * candies;
        today.todayBossKill = 50;
        today.todayLevelPass = 10;
        today.todayIdleKm = 20;
        HalloweenDBDataAsset.SetHalloweenCandy(candies);
        PopupManager.Open<HalloweenEventPopupDetail>();
    }

    static void AddPopupSample(string name, Action open, DateTime? day = null) =>
        Gallery.Add(
            "events/" + name,
            () =>
            {
                Device.FixedTime = day ?? Device.FixedTime;
                return HomeSamples.CreateHome(open);
            },
            3
        );
}
