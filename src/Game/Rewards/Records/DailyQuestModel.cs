namespace Tolvane.QV.Rewards;

public enum DailyQuestType { Login, UpgradeHero, UpgradeItem, KillDevuri, KillBoss, CompleteStage, IdleKM }
public enum DailyQuestStatus { Doing, Finished, Claimed }

/// <summary>One of the six quests of a day, over its stored row.</summary>
public sealed class DailyQuestModel(DailyQuestDBModel row)
{
    public int questID => row.questID;
    public DailyQuestType questType { get => (DailyQuestType)row.questType; set => row.questType = (int)value; }
    public int requestValue { get => row.requestValue; set => row.requestValue = value; }
    public int activePoint => row.activePoint;
    public int currentValue { get => row.currentValue; set => row.currentValue = value; }
    public DailyQuestStatus questStatus { get => (DailyQuestStatus)row.status; set => row.status = (int)value; }

    internal DailyQuestDBModel Row => row;
    /// <summary>A term with a place for the number that is asked for.</summary>
    public string Words => questType == DailyQuestType.UpgradeItem ? "daily_quest_items" : $"daily_quest_{questID}";
    /// <summary>Where it is done; without one in the next battle.</summary>
    public Feature? Where => questType switch { DailyQuestType.UpgradeHero or DailyQuestType.UpgradeItem => Feature.Heroes, DailyQuestType.IdleKM => Feature.Endless, _ => null };

    /// <summary>The login quest is done by starting the game.</summary>
    public void ResetDaily()
    {
        currentValue = questType == DailyQuestType.Login ? 1 : 0;
        questStatus = questType == DailyQuestType.Login ? DailyQuestStatus.Finished : DailyQuestStatus.Doing;
    }
}
