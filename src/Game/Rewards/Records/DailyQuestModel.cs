namespace Tolvane.QV.Rewards;

public enum DailyQuestType { Login, UpgradeHero, UpgradeItem, KillDevuri, KillBoss, CompleteStage, IdleKM }
public enum DailyQuestStatus { Doing, Finished, Claimed }

/// <summary>One of the six quests of a day, over its stored row.</summary>
public sealed class DailyQuestModel(DailyQuestDBModel row)
{
    public int questID => row.questID;
    public DailyQuestType questType => (DailyQuestType)row.questType;
    public int requestValue => row.requestValue;
    public int activePoint => row.activePoint;
    public int currentValue { get => row.currentValue; set => row.currentValue = value; }
    public DailyQuestStatus questStatus { get => (DailyQuestStatus)row.status; set => row.status = (int)value; }

    internal DailyQuestDBModel Row => row;

    /// <summary>The login quest is done by starting the game.</summary>
    public void ResetDaily()
    {
        currentValue = questType == DailyQuestType.Login ? 1 : 0;
        questStatus = questType == DailyQuestType.Login ? DailyQuestStatus.Finished : DailyQuestStatus.Doing;
    }
}
