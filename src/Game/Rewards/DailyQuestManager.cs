namespace Tolvane.QV.Rewards;

/// <summary>Counts the six quests of the day; claimed ones give the active points that open the day's chests.</summary>
public sealed class DailyQuestManager
{
    static readonly (DailyQuestType Type, int Goal, int Points)[] design =
    [
        (DailyQuestType.Login, 1, 10), (DailyQuestType.UpgradeHero, 10, 15), (DailyQuestType.KillDevuri, 1000, 20),
        (DailyQuestType.KillBoss, 20, 15), (DailyQuestType.CompleteStage, 5, 20), (DailyQuestType.IdleKM, 20, 20),
    ];

    public readonly List<DailyQuestModel> listDailyQuestModels;

    public DailyQuestManager()
    {
        listDailyQuestModels = [.. ds.connection.Table<DailyQuestDBModel>().Select(row => new DailyQuestModel(row))];
        if (listDailyQuestModels.Count == 0) CreateQuests();
        foreach (var quest in listDailyQuestModels.Where(quest => quest.currentValue < quest.requestValue)) quest.questStatus = DailyQuestStatus.Doing;
    }

    public static void Register() => NewDay.Do("quests", static () =>
    {
        Player.DailyQuest = "";
        GetInstance().CheckDailyQuest();
        PlayerManager.GetInstance().ResetDailyQuest();
    });

    public static DailyQuestManager GetInstance() => Singletons.Get<DailyQuestManager>();
    public DataService ds => PlayerManager.GetInstance().ds;
    static GameStatsDBModel Today => PlayerManager.GetInstance().gameStatsDBModel;

    /// <summary>Begins a new day of quests.</summary>
    public void CheckDailyQuest()
    {
        foreach (var quest in listDailyQuestModels)
        {
            quest.ResetDaily();
            SaveQuestData(quest);
        }
    }

    public void CheckQuest(DailyQuestType questType, int increaseValue)
    {
        if (Doing(questType) is { } quest) Count(quest, quest.currentValue + increaseValue);
    }

    public void CheckQuestKillDevuri() => Copy(DailyQuestType.KillDevuri, Today.todayenemyKill);
    public void CheckQuestKillBossDevuri() => Copy(DailyQuestType.KillBoss, Today.todayBossKill);
    public void CheckQuestCampaign() => Copy(DailyQuestType.CompleteStage, Today.todayLevelPass);
    public void CheckQuestKmIdle() => Copy(DailyQuestType.IdleKM, Today.todayIdleKm);

    public void SaveQuestData(DailyQuestModel questData) => PlayerManager.GetInstance().SaveRow(questData.Row);
    public int GetActivePoint() => listDailyQuestModels.Where(quest => quest.questStatus == DailyQuestStatus.Claimed).Sum(quest => quest.activePoint);
    public int GetNumMissionFinish() => listDailyQuestModels.Count(quest => quest.questStatus == DailyQuestStatus.Finished);

    void CreateQuests()
    {
        foreach (var (type, goal, points) in design)
        {
            var quest = new DailyQuestModel(new() { questID = listDailyQuestModels.Count + 1, questType = (int)type, requestValue = goal, activePoint = points });
            quest.ResetDaily();
            listDailyQuestModels.Add(quest);
            SaveQuestData(quest);
        }
    }

    DailyQuestModel? Doing(DailyQuestType type) =>
        listDailyQuestModels.Find(quest => quest.questType == type && quest.questStatus == DailyQuestStatus.Doing);

    void Copy(DailyQuestType type, int counter)
    {
        if (Doing(type) is { } quest) Count(quest, counter);
    }

    void Count(DailyQuestModel quest, int value)
    {
        quest.currentValue = value;
        if (value >= quest.requestValue) quest.questStatus = DailyQuestStatus.Finished;
        SaveQuestData(quest);
    }
}
