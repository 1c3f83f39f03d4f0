namespace Tolvane.QV.Events;

/// <summary>What each kind of goal is called and looks like.</summary>
static class EventLooks
{
    const float Tall = 118;

    public static (string Title, Func<Widget> Picture) Of(DailyEventType type) => type switch
    {
        DailyEventType.Time => ("event_part_time", static () => Icon(Signs.Time)),
        DailyEventType.KillEnemy => ("event_part_kills", static () => Figure("enemies/01-shambler")),
        DailyEventType.KillBoss => ("event_part_bosses", static () => Figure("bosses/22-stone-golem")),
        _ => ("event_part_levels", static () => Icon(Signs.Attempt)),
    };

    public static Widget Icon(Sign sign) => new Image(sign, 92) { Anchor = new(0.5f, 0.5f), Solid = false };
    public static Widget Figure(string figure) => new FigureView(figure) { Tall = Tall, Anchor = new(0.5f, 1) };
}
