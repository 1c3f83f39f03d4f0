namespace Tolvane.QV.Rewards;

/// <summary>A quest as the player has it: its first step that is still to be claimed, and how far that one is.</summary>
public sealed class QuestSequence(QuestModel quest)
{
    static PlayerManager Store => PlayerManager.GetInstance();

    public QuestModel Quest => quest;
    public int StepCount => quest.listQuestType.Count;
    bool IsDaily => quest.SequenceType == QuestSequenceType.Daily;

    /// <summary>Where he is, from 0; behind the last step when all are claimed.</summary>
    public int StepIndex =>
        quest.listQuestType.FindIndex(step => !Store.CheckQuestClaimState(IsDaily, quest.id, step.Id))
            is var place
                and >= 0
            ? place
            : StepCount;
    public bool IsDone => StepIndex == StepCount;
    public QuestTypeModel Step => quest.listQuestType[Math.Min(StepIndex, StepCount - 1)];
    QuestGoal Goal => QuestGoal.From(Step);

    /// <summary>Done or possible: the others wait until their part of the game opens.</summary>
    public bool IsOpen => IsDone || Goal.IsOpen || IsReady;

    /// <summary>Something more than for the steps before can be done today: not all heroes and things are at their top.</summary>
    public bool IsPossible =>
        Step.questType == QuestType.CompleteAllDaily
        || ReachableToday
            > quest
                .listQuestType.Take(StepIndex)
                .Where(step => (step.questType, step.TargetID) == (Step.questType, Step.TargetID))
                .Select(static step => step.Goal)
                .DefaultIfEmpty()
                .Max();

    /// <summary>It asks for all other quests of the day.</summary>
    public bool IsLastOfDay => quest.listQuestType[^1].questType == QuestType.CompleteAllDaily;

    int Count =>
        Step.questType == QuestType.CompleteAllDaily ? QuestBook.OtherDailyDoneCount : Step.Count(quest.SequenceType);
    int Request =>
        Step.questType == QuestType.CompleteAllDaily ? QuestBook.OtherDailyCount
        : IsDaily && IsPossible ? Math.Min(Step.Goal, ReachableToday)
        : Step.Goal;

    /// <summary>How far the player can come today.</summary>
    int ReachableToday => (int)Math.Min(int.MaxValue, (long)Count + Goal.Left());
    public float Share => Math.Clamp((float)Count / Math.Max(1, Request), 0, 1);
    public bool IsReady =>
        !IsDone && Count >= Request && (Step.questType != QuestType.CompleteStage || Player.StagesWon >= Step.TargetID);

    /// <summary>What is asked for, and how far it is: "Train your heroes: 3/5".</summary>
    public string Description =>
        Step.questType == QuestType.CompleteStage
            ? Texts.Localize(Goal.TextKey, StageId.FromNumber(Step.TargetID), $"{Math.Min(Count, Request)}/{Request}")
            : Texts.Localize(Goal.TextKey, $"{Math.Min(Count, Request)}/{Request}", Step.RequestValue2);

    public void OpenLocation() => Goal.OpenLocation();

    /// <summary>Takes what the step pays. It is marked first: nothing is given twice.</summary>
    public void Claim()
    {
        if (IsReady)
            GameItemManager.GetInstance().ClaimQuestReward(IsDaily, Step, quest.id, null);
    }
}
