namespace Tolvane.QV.Rewards;

/// <summary>A quest as the player has it: its first step that is still to be claimed, and how far that one is.</summary>
public sealed class QuestSequence(QuestModel quest)
{
    static PlayerManager Store => PlayerManager.GetInstance();

    public QuestModel Quest => quest;
    public int Steps => quest.listQuestType.Count;
    bool IsDaily => quest.SequenceType == QuestSequenceType.Daily;

    /// <summary>Where he is, from 0; behind the last step when all are claimed.</summary>
    public int Place =>
        quest.listQuestType.FindIndex(step => !Store.CheckQuestClaimState(IsDaily, quest.id, step.Id))
            is var place
                and >= 0
            ? place
            : Steps;
    public bool IsDone => Place == Steps;
    public QuestTypeModel Step => quest.listQuestType[Math.Min(Place, Steps - 1)];
    QuestGoal Goal => QuestGoal.Of(Step);

    /// <summary>Done or possible: the others wait until their part of the game opens.</summary>
    public bool IsOpen => IsDone || Goal.IsOpen || IsReady;

    /// <summary>Something more than for the steps before can be done today: not all heroes and things are at their top.</summary>
    public bool IsPossible =>
        Step.questType == QuestType.CompleteAllDaily
        || Most
            > quest
                .listQuestType.Take(Place)
                .Where(step => (step.questType, step.TargetID) == (Step.questType, Step.TargetID))
                .Select(static step => step.Goal)
                .DefaultIfEmpty()
                .Max();

    /// <summary>It asks for all other quests of the day.</summary>
    public bool IsLastOfDay => quest.listQuestType[^1].questType == QuestType.CompleteAllDaily;

    int Count => Step.questType == QuestType.CompleteAllDaily ? QuestBook.DailyDone : Step.Count(quest.SequenceType);
    int Request =>
        Step.questType == QuestType.CompleteAllDaily ? QuestBook.DailyOthers
        : IsDaily && IsPossible ? Math.Min(Step.Goal, Most)
        : Step.Goal;

    /// <summary>How far the player can come today.</summary>
    int Most => (int)Math.Min(int.MaxValue, (long)Count + Goal.Left());
    public float Share => Math.Clamp((float)Count / Math.Max(1, Request), 0, 1);
    public bool IsReady =>
        !IsDone && Count >= Request && (Step.questType != QuestType.CompleteStage || Player.Progress >= Step.TargetID);

    /// <summary>What is asked for, and how far it is: "Train your heroes: 3/5".</summary>
    public string Words =>
        Step.questType == QuestType.CompleteStage
            ? Texts.Of(Goal.Words, StagePlace.Of(Step.TargetID), $"{Math.Min(Count, Request)}/{Request}")
            : Texts.Of(Goal.Words, $"{Math.Min(Count, Request)}/{Request}", Step.RequestValue2);

    public void Go() => Goal.Go();

    /// <summary>Takes what the step pays. It is marked first: nothing is given twice.</summary>
    public void Claim()
    {
        if (IsReady)
            GameItemManager.GetInstance().ClaimQuestReward(IsDaily, Step, quest.id, null);
    }
}
