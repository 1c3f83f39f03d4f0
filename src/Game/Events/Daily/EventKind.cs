namespace Tolvane.QV.Events;

/// <summary>The heading and the counter for one type of event goal.</summary>
/// <param name="Title">The localisation key of the heading.</param>
sealed record EventKind(string Title, DayCounter Counter)
{
    public static EventKind Get(DailyEventType type) =>
        type switch
        {
            DailyEventType.Time => new("event_part_time", DayCounter.Playtime),
            DailyEventType.KillEnemy => new("event_part_kills", DayCounter.Kills),
            DailyEventType.KillBoss => new("event_part_bosses", DayCounter.Bosses),
            DailyEventType.HardLevelPass => new("event_part_hard", DayCounter.HardStages),
            _ => new("event_part_levels", DayCounter.Stages),
        };
}
