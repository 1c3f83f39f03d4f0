namespace Tolvane.QV.Rewards;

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
