namespace Tolvane.QV.Events;

/// <summary>What each kind of goal is called and looks like.</summary>
static class EventLooks
{
    public static (string Title, Func<Widget> Picture) Of(DailyEventType type) => type switch
    {
        DailyEventType.Time => ("event_part_time", static () => GoalRow.Icon(Signs.Time)),
        DailyEventType.KillEnemy => ("event_part_kills", static () => GoalRow.Figure("enemies/01-shambler")),
        DailyEventType.KillBoss => ("event_part_bosses", static () => GoalRow.Figure("bosses/22-stone-golem")),
        DailyEventType.HardLevelPass => ("event_part_hard", static () => GoalRow.Icon("noto:castle")),
        _ => ("event_part_levels", static () => GoalRow.Icon(Signs.Attempt)),
    };
}
