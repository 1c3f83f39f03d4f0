namespace Tolvane.QV.Rewards;

/// <summary>Counts the six quests of the day; claimed ones give the active points that open the day's chests.</summary>
public sealed class DailyQuestManager
{
    static readonly (DailyQuestType Type, int Goal, int Points)[] design =
    [
        (DailyQuestType.Login, 1, 10), (DailyQuestType.UpgradeHero, 10, 15), (DailyQuestType.KillDevuri, 1000, 20),
        (DailyQuestType.KillBoss, Bosses, 15), (DailyQuestType.CompleteStage, 5, 20), (DailyQuestType.IdleKM, Kilometres, 20),
    ];
    const int Kilometres = 20, Upgrades = 3, Bosses = 20, FewBosses = 3;

    public readonly List<DailyQuestModel> listDailyQuestModels;

    public DailyQuestManager()
    {
        listDailyQuestModels = [.. ds.connection.Table<DailyQuestDBModel>().Select(row => new DailyQuestModel(row))];
        if (listDailyQuestModels.Count == 0) CreateQuests();
        foreach (var quest in listDailyQuestModels.Where(quest => quest.currentValue < quest.requestValue)) quest.questStatus = DailyQuestStatus.Doing;
        Fit();
    }

    public static void Register()
    {
        NewDay.Do("quests", static () =>
        {
            Player.DailyQuest = "";
            PlayerManager.GetInstance().ResetDailyQuest();
            GetInstance().CheckDailyQuest();
        });
        HomeEntries.Register(new(HomePlace.Quests, Feature.Quests, static () => MainController.GetInstance().ShowPopupDailyQuest()) { Ready = QuestPanel.Ready });
    }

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
        Fit();
    }

    /// <summary>Takes the points of a quest that is done.</summary>
    public bool Claim(DailyQuestModel quest)
    {
        if (quest.questStatus != DailyQuestStatus.Finished) return false;
        quest.questStatus = DailyQuestStatus.Claimed;
        SaveQuestData(quest);
        PlayerEvents.Instance.RaiseQuestProgressed(QuestType.CompleteAllDaily);
        return true;
    }

    /// <summary>All chests can be won from the first day on. A quest that was begun stays as it is until the next day.</summary>
    void Fit()
    {
        ReplaceEndless();
        // Bosses come in numbers only to who can join their siege.
        var bosses = Opens.IsOpen(Feature.BossEvent) ? Bosses : FewBosses;
        if (listDailyQuestModels.Find(static quest => quest is { questType: DailyQuestType.KillBoss, questStatus: DailyQuestStatus.Doing, currentValue: 0 }) is not { } hunt || hunt.requestValue == bosses) return;
        hunt.requestValue = bosses;
        SaveQuestData(hunt);
    }

    /// <summary>Until the endless road can be walked, gear is improved instead.</summary>
    void ReplaceEndless()
    {
        var type = QuestGoal.CanGo(Feature.Endless) ? DailyQuestType.IdleKM : DailyQuestType.UpgradeItem;
        if (listDailyQuestModels.Find(static quest => quest is { questType: DailyQuestType.IdleKM or DailyQuestType.UpgradeItem, questStatus: DailyQuestStatus.Doing, currentValue: 0 }) is not { } last || last.questType == type) return;
        (last.questType, last.requestValue) = (type, type == DailyQuestType.IdleKM ? Kilometres : Upgrades);
        SaveQuestData(last);
    }

    /// <summary>Brings the quests in line with what was counted in battles.</summary>
    public void CopyCounters()
    {
        CheckQuestKillDevuri();
        CheckQuestKillBossDevuri();
        CheckQuestKmIdle();
        CheckQuestCampaign();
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
