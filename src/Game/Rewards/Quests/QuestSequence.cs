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
    public int CurrentStepIndex
    {
        get
        {
            var index = quest.listQuestType.FindIndex(step => !Store.CheckQuestClaimState(IsDaily, quest.id, step.Id));
            return index >= 0 ? index : StepCount;
        }
    }

    /// <summary>Whether all steps of the quest are claimed.</summary>
    public bool IsDone => CurrentStepIndex == StepCount;

    /// <summary>The current step of the quest, or the last one if all are claimed.</summary>
    public QuestTypeModel CurrentStep => quest.listQuestType[Math.Min(CurrentStepIndex, StepCount - 1)];
    QuestTask CurrentTask => QuestTask.From(CurrentStep);

    /// <summary>
    /// Whether to show the quest to the player. False while its current step needs a feature that is still locked.
    /// </summary>
    public bool IsVisible => IsDone || CurrentTask.IsAvailable || CanClaim;

    /// <summary>
    /// Whether the player can finish the current step of the quest today. False if, for example, it asks for hero
    /// upgrades but all heroes have reached their maximum level.
    /// </summary>
    public bool CanFinishToday =>
        CurrentStep.questType == QuestType.CompleteAllDaily
        || MaxCountToday
            > quest
                .listQuestType.Take(CurrentStepIndex)
                .Where(step => (step.questType, step.TargetID) == (CurrentStep.questType, CurrentStep.TargetID))
                .Select(static step => step.Goal)
                .DefaultIfEmpty()
                .Max();

    /// <summary>Whether this is the final daily quest, for which the player must finish all others.</summary>
    public bool IsFinalDailyQuest => quest.listQuestType[^1].questType == QuestType.CompleteAllDaily;

    int CurrentCount =>
        CurrentStep.questType == QuestType.CompleteAllDaily
            ? QuestBook.FinalQuestProgress
            : CurrentStep.GetProgressCount(quest.SequenceType);

    /// <summary>
    /// The number that the player must reach to finish the quest's current step, such as a number of defeated enemies.
    /// For daily quests, it is limited to what the player can reach today.
    /// </summary>
    int RequiredCount =>
        CurrentStep.questType == QuestType.CompleteAllDaily ? QuestBook.FinalQuestGoal
        : IsDaily && CanFinishToday ? Math.Min(CurrentStep.Goal, MaxCountToday)
        : CurrentStep.Goal;

    /// <summary>
    /// The highest progress that the player can reach today in the quest's current step, such as a number of upgrades.
    /// </summary>
    int MaxCountToday => (int)Math.Min(int.MaxValue, (long)CurrentCount + CurrentTask.GetRemainingCount());

    /// <summary>The progress of the quest's current step, as a fraction from 0 to 1.</summary>
    public float ProgressFraction => Math.Clamp((float)CurrentCount / Math.Max(1, RequiredCount), 0, 1);

    /// <summary>Whether the player can claim the reward of the quest's current step.</summary>
    public bool CanClaim =>
        !IsDone
        && CurrentCount >= RequiredCount
        && (CurrentStep.questType != QuestType.CompleteStage || Player.StagesWon >= CurrentStep.TargetID);

    /// <summary>The text of the quest's current step with its progress, such as "Train your heroes: 3/5".</summary>
    public string Description =>
        CurrentStep.questType == QuestType.CompleteStage
            ? Texts.Localize(CurrentTask.TextKey, StageId.FromNumber(CurrentStep.TargetID), ProgressText)
            : Texts.Localize(CurrentTask.TextKey, ProgressText, CurrentStep.RequestValue2);

    /// <summary>
    /// The progress of the quest's current step, such as "3/5". If only one kind of enemy counts, its name comes first.
    /// </summary>
    string ProgressText
    {
        get
        {
            var count = $"{Math.Min(CurrentCount, RequiredCount)}/{RequiredCount}";
            return CurrentStep is { questType: QuestType.Kill, TargetID: > 0 and var enemy }
                ? $"{Texts.Localize($"enemy_{enemy}_name")} {count}"
                : count;
        }
    }

    /// <summary>Opens the screen on which the player can do the task of the quest's current step.</summary>
    public void OpenTaskScreen() => CurrentTask.OpenTaskScreen();

    /// <summary>
    /// Gives the player the reward of the quest's current step and returns the rewards to show. Doesn't check whether
    /// the step is finished.
    /// </summary>
    public IReadOnlyList<RewardView> GiveReward() => GameItemManager.GiveQuestReward(IsDaily, CurrentStep, quest.id);

    /// <summary>
    /// Gives the player the reward of the quest's current step and shows it. Does nothing if the step isn't finished.
    /// </summary>
    public void Claim()
    {
        if (CanClaim)
            GameItemManager.GetInstance().ClaimQuestReward(IsDaily, CurrentStep, quest.id, null);
    }
}
