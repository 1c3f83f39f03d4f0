namespace Tolvane.QV.Rewards;

/// <summary>A quest with the player's progress. Its steps are done and claimed one after another.</summary>
public sealed class QuestSequence(QuestModel quest)
{
    static PlayerManager Store => PlayerManager.GetInstance();

    public QuestModel Quest => quest;
    public int StepCount => quest.listQuestType.Count;
    bool IsDaily => quest.SequenceType == QuestSequenceType.Daily;

    /// <summary>The index of the current step. Equal to <see cref="StepCount"/> if all steps are claimed.</summary>
    public int StepIndex =>
        quest.listQuestType.FindIndex(step => !Store.CheckQuestClaimState(IsDaily, quest.id, step.Id))
            is var index
                and >= 0
            ? index
            : StepCount;

    /// <summary>Whether all steps are claimed.</summary>
    public bool IsDone => StepIndex == StepCount;

    /// <summary>The current step, or the last one if all are claimed.</summary>
    public QuestTypeModel Step => quest.listQuestType[Math.Min(StepIndex, StepCount - 1)];
    QuestGoal Goal => QuestGoal.From(Step);

    /// <summary>Whether to show the quest. False while its current step needs a feature that is still locked.</summary>
    public bool IsOpen => IsDone || Goal.IsOpen || IsReady;

    /// <summary>
    /// Whether the player can do more today than the previous steps asked for. False if, for example, all heroes have
    /// reached their maximum level.
    /// </summary>
    public bool IsPossible =>
        Step.questType == QuestType.CompleteAllDaily
        || ReachableToday
            > quest
                .listQuestType.Take(StepIndex)
                .Where(step => (step.questType, step.TargetID) == (Step.questType, Step.TargetID))
                .Select(static step => step.Goal)
                .DefaultIfEmpty()
                .Max();

    /// <summary>Whether the quest needs all other errands of the day.</summary>
    public bool IsLastOfDay => quest.listQuestType[^1].questType == QuestType.CompleteAllDaily;

    int CurrentCount =>
        Step.questType == QuestType.CompleteAllDaily
            ? QuestBook.OtherDailyDoneCount
            : Step.GetProgressCount(quest.SequenceType);

    /// <summary>
    /// The count that the current step needs. For daily errands, it is limited to what the player can reach today.
    /// </summary>
    int RequiredCount =>
        Step.questType == QuestType.CompleteAllDaily ? QuestBook.OtherDailyCount
        : IsDaily && IsPossible ? Math.Min(Step.Goal, ReachableToday)
        : Step.Goal;

    /// <summary>The highest count that the player can reach today.</summary>
    int ReachableToday => (int)Math.Min(int.MaxValue, (long)CurrentCount + Goal.GetAmountLeft());

    /// <summary>The progress of the current step, from 0 to 1.</summary>
    public float ProgressShare => Math.Clamp((float)CurrentCount / Math.Max(1, RequiredCount), 0, 1);

    /// <summary>Whether the reward of the current step can be claimed.</summary>
    public bool IsReady =>
        !IsDone
        && CurrentCount >= RequiredCount
        && (Step.questType != QuestType.CompleteStage || Player.StagesWon >= Step.TargetID);

    /// <summary>The text of the current step with its progress, such as "Train your heroes: 3/5".</summary>
    public string Description =>
        Step.questType == QuestType.CompleteStage
            ? Texts.Localize(
                Goal.TextKey,
                StageId.FromNumber(Step.TargetID),
                $"{Math.Min(CurrentCount, RequiredCount)}/{RequiredCount}"
            )
            : Texts.Localize(
                Goal.TextKey,
                $"{Math.Min(CurrentCount, RequiredCount)}/{RequiredCount}",
                Step.RequestValue2
            );

    /// <summary>Opens the screen on which the current step can be done.</summary>
    public void OpenLocation() => Goal.OpenLocation();

    /// <summary>Gives and shows the reward of the current step. Does nothing if the step isn't done.</summary>
    public void Claim()
    {
        if (IsReady)
            GameItemManager.GetInstance().ClaimQuestReward(IsDaily, Step, quest.id, null);
    }
}
