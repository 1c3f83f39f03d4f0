namespace Tolvane.QV.Events;

/// <summary>A list row with a goal of today's events and its prize.</summary>
sealed class EventCell : Widget
{
    const int SecondsPerMinute = 60;

    readonly DailyEventModel goal;
    readonly TaskRow row;
    readonly Action claimed;

    public EventCell(DailyEventModel goal, Action claimed)
    {
        this.goal = goal;
        this.claimed = claimed;
        var type = goal.eventTypeModel;
        var counter = EventKind.Get(goal.eventTypeModel.eventType).Counter;
        row = new(
            counter.CreatePicture(),
            type.name,
            goal.eventPrizeModel.DisplayedAmount,
            IsPlaytimeGoal ? type.RequestValue1 / SecondsPerMinute : type.RequestValue1
        )
        {
            ClaimClicked = ClaimEventAction,
            GoClicked = counter.OpenTaskScreen,
        };
        Add(row);
    }

    public bool IsReady => goal.eventStatus == DailyEventStatus.Finished;
    bool IsPlaytimeGoal => goal.eventTypeModel.eventType == DailyEventType.Time;

    public void Reload()
    {
        var unit = IsPlaytimeGoal ? SecondsPerMinute : 1;
        var done = goal.eventStatus != DailyEventStatus.Doing;
        var target = goal.eventDBModel.eventValue / unit;
        row.Show(
            done ? target : goal.eventDBModel.currentValue / unit,
            target,
            goal.eventStatus == DailyEventStatus.Claimed
        );
    }

    void ClaimEventAction()
    {
        MainController.GetInstance().ShowPopupRewards(DailyEventManager.GetInstance().Claim(goal));
        claimed();
    }
}
