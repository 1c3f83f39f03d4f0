namespace Tolvane.QV.Events;

/// <summary>What the goals of one kind are called together, and what they count.</summary>
sealed record EventKind(string Title, DayCounter Counter)
{
    public static EventKind Get(DailyEventType type) =>
        type switch
        {
            DailyEventType.Time => new("event_part_time", DayCounter.Playtime),
            DailyEventType.KillEnemy => new("event_part_kills", DayCounter.Kills),
            DailyEventType.KillBoss => new("event_part_bosses", DayCounter.Bosses),
            DailyEventType.HardLevelPass => new("event_part_hard", DayCounter.Finales),
            _ => new("event_part_levels", DayCounter.Stages),
        };
}
