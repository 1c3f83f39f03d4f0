namespace Tolvane.QV.Events;

/// <summary>The states of a goal of today's events. Their numbers are saved.</summary>
public enum DailyEventStatus
{
    Doing,
    Finished,
    Claimed,
}

/// <summary>A goal of today's events, with its prize and the player's progress.</summary>
public sealed class DailyEventModel(EventDBModel row, EventModel dailyEvent, EventTypeModel goal, EventPrizeModel prize)
{
    /// <summary>The ID of the row plus ten times the ID of the event.</summary>
    public int id => row.id + 10 * dailyEvent.id;
    public string name => dailyEvent.name;
    public string description => dailyEvent.description;

    /// <summary>The row that stores the progress of the goal.</summary>
    public EventDBModel eventDBModel => row;

    /// <summary>The design data of the goal.</summary>
    public EventTypeModel eventTypeModel => goal;

    /// <summary>The prize for the goal. Setting it changes the row, but doesn't save it.</summary>
    public EventPrizeModel eventPrizeModel
    {
        get;
        set => row.eventPrize = (field = value).id;
    } = prize;
    public DailyEventStatus eventStatus
    {
        get => (DailyEventStatus)row.eventStatus;
        set => row.eventStatus = (int)value;
    }

    /// <summary>
    /// Updates the progress of the goal from today's counters, and marks it as finished if its target is reached.
    /// </summary>
    public void CheckEvent()
    {
        row.currentValue = EventKind.Get(goal.eventType).Counter.GetValue!();
        if (eventStatus != DailyEventStatus.Doing || row.currentValue < row.eventValue)
            return;
        eventStatus = DailyEventStatus.Finished;
        DailyEventManager.GetInstance().SaveEventDBModel(row);
    }
}
