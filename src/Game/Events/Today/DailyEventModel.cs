namespace Tolvane.QV.Events;

public enum DailyEventStatus
{
    Doing,
    Finished,
    Claimed,
}

/// <summary>One goal of the day with its prize, over its stored row.</summary>
public sealed class DailyEventModel(EventDBModel row, EventModel dailyEvent, EventTypeModel goal, EventPrizeModel prize)
{
    public int id => row.id + 10 * dailyEvent.id;
    public string name => dailyEvent.name;
    public string description => dailyEvent.description;
    public EventDBModel eventDBModel => row;
    public EventTypeModel eventTypeModel => goal;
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

    /// <summary>Takes the day's counter and finishes the goal that is reached.</summary>
    public void CheckEvent()
    {
        row.currentValue = EventKind.Get(goal.eventType).Counter.GetValue!();
        if (eventStatus != DailyEventStatus.Doing || row.currentValue < row.eventValue)
            return;
        eventStatus = DailyEventStatus.Finished;
        DailyEventManager.GetInstance().SaveEventDBModel(row);
    }
}
