namespace Tolvane.QV.Rewards;

/// <summary>The types of daily quests.</summary>
public enum DailyQuestType
{
    Login,
    UpgradeHero,
    UpgradeItem,
    KillDevuri,
    KillBoss,
    CompleteStage,
    IdleKM,
}

public enum DailyQuestStatus
{
    Doing,
    Finished,
    Claimed,
}
