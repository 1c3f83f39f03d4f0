namespace Tolvane.QV.Events;

/// <summary>The popup with the goals of today's events, grouped by type.</summary>
public sealed class PopupEventUI : BasePopup
{
    readonly CountDown lblRenews = new("event_renews", Style.Body);
    readonly Column sections = new() { Gap = Style.DefaultGap, CrossAlign = null };
    readonly ScrollView list;
    readonly Button btnBeComeVip = new("event_vip", "noto:crown") { Height = 88 };
    IReadOnlyList<DailyEventModel> shown = [];

    public PopupEventUI() => list = new() { Content = sections, Width = 792 };

    static DailyEventManager Events => DailyEventManager.GetInstance();

    protected override Widget Build()
    {
        btnBeComeVip.Clicked = static () => MainController.GetInstance().ShowPopupVipPack();
        var header = new Row
        {
            Gap = 10,
            Children = [new Image(Icons.Time, 48), lblRenews, new Widget { Grow = 1 }, btnBeComeVip],
        };
        // The list has no fixed height. The popup grows with the number of goals, up to the height of the window.
        return new PopupFrame("event_today", Close)
        {
            Margin = new(0, 170, 0, 40),
            Body = new Column { Gap = Style.DefaultGap, Children = [header, list] },
        };
    }

    protected override void OnEnable()
    {
        lblRenews.Ended = NextDay;
        RunEverySecond(UpdateGoals);
    }

    void NextDay()
    {
        NewDay.TryStart();
        lblRenews.SecondsLeft = GameDay.SecondsLeft;
    }

    /// <summary>
    /// Updates the displayed goals, their progress and the VIP offer. Called every second, because goals can be reached,
    /// a new day can begin or the player can buy the VIP pass while the popup is open.
    /// </summary>
    void UpdateGoals()
    {
        btnBeComeVip.Active = !Player.IsVip && Features.IsUnlocked(Feature.Vip);
        Events.CheckDailyEvent();
        if (!shown.SequenceEqual(Events.listDailyEventModel))
            Fill();
        foreach (var section in sections.ChildNodes.OfType<EventTabUI>())
            section.Reload();
    }

    void Fill()
    {
        shown = [.. Events.listDailyEventModel];
        lblRenews.SecondsLeft = GameDay.SecondsLeft;
        sections.DestroyChildrenNow();
        foreach (var type in Enum.GetValues<DailyEventType>())
            if (Events.GetGoals(type) is { Count: > 0 } goals)
                sections.Add(new EventTabUI(type, goals));
    }
}
