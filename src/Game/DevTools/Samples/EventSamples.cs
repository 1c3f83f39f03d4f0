namespace Tolvane.QV.DevTools;

/// <summary>What comes for a day or a season.</summary>
sealed class EventSamples : ISamples
{
    public void Add()
    {
        Popup("group", static () => HomeGroupUI.Open(HomePlace.Events, "home_events"));
        Popup("today", static () =>
        {
            var (events, today) = (DailyEventManager.GetInstance(), PlayerManager.GetInstance().gameStatsDBModel);
            (today.todayenemyKill, today.todayBossKill, today.todayLevelPass, MainController.GetInstance().timeOnline) = (640, 7, 6, 1200);
            events.CheckDailyEvent();
            events.listDailyEventModel.Find(static goal => goal.eventStatus == DailyEventStatus.Finished)?.eventStatus = DailyEventStatus.Claimed;
            PopupManager.Open<PopupEventUI>();
        });
    }

    static void Popup(string name, Action open) => Gallery.Add("events/" + name, () => HomeSamples.Home(open), 3);
}
