namespace Tolvane.QV.Rewards;

/// <summary>A quest with the player's progress. Its steps are done and claimed one after another.</summary>
public sealed class QuestSequence(QuestModel quest)
{
    static PlayerManager Store => PlayerManager.GetInstance();

    public QuestModel Quest => quest;
    public int StepCount => quest.listQuestType.Count;
    bool IsDaily => quest.SequenceType == QuestSequenceType.Daily;

    /// <summary>
    /// The index of the quest's current step. Equal to <see cref="StepCount"/> if all steps are claimed.
    /// </summary>
    public int StepIndex =>
        quest.listQuestType.FindIndex(step => !Store.CheckQuestClaimState(IsDaily, quest.id, step.Id))
            is var index
                and >= 0
            ? index
            : StepCount;

    /// <summary>Whether all steps of the quest are claimed.</summary>
    public bool IsDone => StepIndex == StepCount;

    /// <summary>The current step of the quest, or the last one if all are claimed.</summary>
    public QuestTypeModel Step => quest.listQuestType[Math.Min(StepIndex, StepCount - 1)];
    QuestGoal Goal => QuestGoal.From(Step);

    /// <summary>
    /// Whether to show the quest to the player. False while its current step needs a feature that is still locked.
    /// </summary>
    public bool IsVisible => IsDone || Goal.IsAvailable || IsReady;

    /// <summary>
    /// Whether the player can finish the current step of the quest today. False if, for example, it asks for hero
    /// upgrades but all heroes have reached their maximum level.
    /// </summary>
    public bool CanFinishToday =>
        Step.questType == QuestType.CompleteAllDaily
        || ReachableToday
            > quest
                .listQuestType.Take(StepIndex)
                .Where(step => (step.questType, step.TargetID) == (Step.questType, Step.TargetID))
                .Select(static step => step.Goal)
                .DefaultIfEmpty()
                .Max();

    /// <summary>Whether this is the final daily quest, for which the player must finish all others.</summary>
    public bool IsFinalDailyQuest => quest.listQuestType[^1].questType == QuestType.CompleteAllDaily;

    int CurrentCount =>
        Step.questType == QuestType.CompleteAllDaily
            ? QuestBook.FinalQuestProgress
            : Step.GetProgressCount(quest.SequenceType);

    /// <summary>
    /// The number that the player must reach to finish the quest's current step, such as a number of defeated enemies.
    /// For daily quests, it is limited to what the player can reach today.
    /// </summary>
    int RequiredCount =>
        Step.questType == QuestType.CompleteAllDaily ? QuestBook.FinalQuestGoal
        : IsDaily && CanFinishToday ? Math.Min(Step.Goal, ReachableToday)
        : Step.Goal;

    /// <summary>The highest number that the player can reach today in the current step of the quest.</summary>
    int ReachableToday => (int)Math.Min(int.MaxValue, (long)CurrentCount + Goal.GetRemainingCount());

    /// <summary>The progress of the quest's current step, as a fraction from 0 to 1.</summary>
    public float ProgressFraction => Math.Clamp((float)CurrentCount / Math.Max(1, RequiredCount), 0, 1);

    /// <summary>Whether the player can claim the reward of the quest's current step.</summary>
    public bool IsReady =>
        !IsDone
        && CurrentCount >= RequiredCount
        && (Step.questType != QuestType.CompleteStage || Player.StagesWon >= Step.TargetID);

    /// <summary>The text of the quest's current step with its progress, such as "Train your heroes: 3/5".</summary>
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

    /// <summary>Opens the screen on which the player can do the task of the quest's current step.</summary>
    public void OpenLocation() => Goal.OpenLocation();

    /// <summary>
    /// Gives the player the reward of the quest's current step and shows it. Does nothing if the step isn't finished.
    /// </summary>
    public void Claim()
    {
        if (IsReady)
            GameItemManager.GetInstance().ClaimQuestReward(IsDaily, Step, quest.id, null);
    }
}
