namespace Tolvane.QV.Rewards;

/// <summary>Counts the six quests of the day; claimed ones give the active points that open the day's chests.</summary>
public sealed class DailyQuestManager
{
    readonly Dictionary<int, DailyQuestDBModel> rows;

    public DailyQuestManager()
    {
        rows = ds.connection.Table<DailyQuestDBModel>().ToDictionary(static row => row.questID);
        listDailyQuestModels = SelectQuests();
    }

    public static void Register()
    {
        NewDay.AddStep(
            "quests",
            static () =>
            {
                Player.DailyQuest = "";
                PlayerManager.GetInstance().ResetDailyQuest();
                GetInstance().CheckDailyQuest();
            }
        );
        HeroUpgrade.LevelsGained = static levels => GetInstance().CheckQuest(DailyQuestType.UpgradeHero, levels);
        UnclaimedPrizes.GiveBeforeNewDay(
            Feature.Quests,
            static () => [.. GetInstance().ClaimChests(), .. QuestBook.ClaimDaily()]
        );
        HomeEntries.Register(
            new(HomeSection.Quests, Feature.Quests, static () => MainController.GetInstance().ShowPopupDailyQuest())
            {
                Ready = QuestPanel.Ready,
            }
        );
    }

    public static DailyQuestManager GetInstance() => Singletons.Get<DailyQuestManager>();

    public DataService ds => PlayerManager.GetInstance().ds;

    public List<DailyQuestModel> listDailyQuestModels { get; private set; }

    /// <summary>Begins a new day of quests.</summary>
    public void CheckDailyQuest()
    {
        foreach (var row in rows.Values)
        {
            row.currentValue = 0;
            row.status = (int)DailyQuestStatus.Doing;
            PlayerManager.GetInstance().SaveRow(row);
        }
        listDailyQuestModels = SelectQuests();
    }

    /// <summary>All chests can be won from the first day on. What was begun stays until the next day, also when something better opens.</summary>
    List<DailyQuestModel> SelectQuests() =>
        [
            .. DailyQuestDesign
                .All.Select(design =>
                    design.Substitute is var (feature, instead)
                    && (!QuestGoal.IsReachable(feature) || rows.GetValueOrDefault(instead.Id) is { currentValue: > 0 })
                        ? instead
                        : design
                )
                .Select(Load),
        ];

    DailyQuestModel Load(DailyQuestDesign design)
    {
        if (!rows.TryGetValue(design.Id, out var row))
            rows[design.Id] = row = new() { questID = design.Id };
        // Whoever sees the quests has logged in.
        if (design.Type == DailyQuestType.Login)
            row.currentValue = design.Goal;
        return new(design, row);
    }

    /// <summary>Takes the points of a quest that is done.</summary>
    public bool Claim(DailyQuestModel quest)
    {
        if (quest.questStatus != DailyQuestStatus.Finished)
            return false;
        quest.questStatus = DailyQuestStatus.Claimed;
        SaveQuestData(quest);
        PlayerEvents.Instance.RaiseQuestProgressed(QuestType.CompleteAllDaily);
        return true;
    }

    IEnumerable<RewardView> ClaimChests()
    {
        UpdateFromCounters();
        foreach (var quest in listDailyQuestModels)
            Claim(quest);
        return DailyChests.ClaimAll();
    }

    /// <summary>Brings the quests in line with what was counted in battles.</summary>
    public void UpdateFromCounters()
    {
        foreach (var quest in listDailyQuestModels)
            if (quest.Counter.GetValue is { } value)
                UpdateProgress(quest, value());
    }

    public void CheckQuest(DailyQuestType questType, int increaseValue)
    {
        foreach (var quest in listDailyQuestModels)
            if (quest.questType == questType)
                UpdateProgress(quest, quest.currentValue + increaseValue);
    }

    void UpdateProgress(DailyQuestModel quest, int value)
    {
        if (quest.questStatus != DailyQuestStatus.Doing || value == quest.currentValue)
            return;
        quest.currentValue = value;
        SaveQuestData(quest);
    }

    public void SaveQuestData(DailyQuestModel questData) => PlayerManager.GetInstance().SaveRow(questData.Row);

    public int GetActivePoint() =>
        listDailyQuestModels
            .Where(static quest => quest.questStatus == DailyQuestStatus.Claimed)
            .Sum(static quest => quest.activePoint);

    public int GetNumMissionFinish() =>
        listDailyQuestModels.Count(static quest => quest.questStatus == DailyQuestStatus.Finished);
}
