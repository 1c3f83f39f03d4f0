namespace Tolvane.QV.Rewards;

/// <summary>
/// The six daily quests and the player's progress. Claimed quests give points, which open the daily chests.
/// </summary>
public sealed class DailyQuestManager
{
    readonly Dictionary<int, DailyQuestDBModel> rows;

    public DailyQuestManager()
    {
        rows = ds.connection.Table<DailyQuestDBModel>().ToDictionary(static row => row.questID);
        listDailyQuestModels = SelectTodaysQuests();
    }

    public static void Register()
    {
        NewDay.AddStartAction(
            "quests",
            static () =>
            {
                Player.DailyQuest = "";
                PlayerManager.GetInstance().ResetDailyQuest();
                GetInstance().CheckDailyQuest();
                // The quest page may be open, and the new quests change its badges.
                PlayerEvents.Instance.RaiseQuestProgressed(QuestType.CompleteAllDaily);
            }
        );
        HeroUpgrade.LevelsGained = static levels => GetInstance().CheckQuest(DailyQuestType.UpgradeHero, levels);
        UnclaimedRewards.RegisterClaim(
            Feature.Quests,
            static () => [.. GetInstance().ClaimChests(), .. QuestBook.ClaimDaily()]
        );
        HomeEntries.Register(
            new(HomeSection.Quests, Feature.Quests, static () => MainController.GetInstance().ShowPopupDailyQuest())
            {
                GetClaimableCount = QuestPanel.GetClaimableCount,
            }
        );
    }

    public static DailyQuestManager GetInstance() => Singletons.Get<DailyQuestManager>();

    public DataService ds => PlayerManager.GetInstance().ds;

    /// <summary>Today's daily quests, with the player's progress.</summary>
    public List<DailyQuestModel> listDailyQuestModels { get; private set; }

    /// <summary>Resets the progress of all daily quests for a new day.</summary>
    public void CheckDailyQuest()
    {
        foreach (var row in rows.Values)
        {
            row.currentValue = 0;
            row.status = (int)DailyQuestStatus.Doing;
            PlayerManager.GetInstance().SaveRow(row);
        }
        listDailyQuestModels = SelectTodaysQuests();
    }

    /// <summary>
    /// Selects today's daily quests. A quest whose feature is still locked is replaced by its substitute. If the player
    /// has begun the substitute, it stays until the next day.
    /// </summary>
    List<DailyQuestModel> SelectTodaysQuests() =>
        [
            .. DailyQuestDesign
                .All.Select(design =>
                    design.Substitute is var (feature, substitute)
                    && (
                        !QuestTask.CanOpenFeature(feature)
                        || rows.GetValueOrDefault(substitute.Id) is { currentValue: > 0 }
                    )
                        ? substitute
                        : design
                )
                .Select(Load),
        ];

    DailyQuestModel Load(DailyQuestDesign design)
    {
        if (!rows.TryGetValue(design.Id, out var row))
            rows[design.Id] = row = new() { questID = design.Id };
        // The player has logged in, so the quest for it is done.
        if (design.Type == DailyQuestType.Login)
            row.currentValue = design.Goal;
        return new(design, row);
    }

    /// <summary>
    /// Gives the player the points of a finished daily quest. Returns false if the quest isn't finished or was already
    /// claimed.
    /// </summary>
    public bool ClaimPoints(DailyQuestModel quest)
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
            ClaimPoints(quest);
        return DailyChests.ClaimAll();
    }

    /// <summary>
    /// Updates the progress of all daily quests from today's counters, such as the number of defeated enemies.
    /// </summary>
    public void UpdateFromCounters()
    {
        foreach (var quest in listDailyQuestModels)
            if (quest.Counter.GetValue is { } value)
                UpdateProgress(quest, value());
    }

    /// <summary>
    /// Adds <paramref name="increaseValue"/> to the progress of all daily quests of a type. Only needed for types that
    /// have no counter.
    /// </summary>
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

    /// <summary>Returns the number of points that the player has collected from daily quests today.</summary>
    public int GetActivePoint() =>
        listDailyQuestModels
            .Where(static quest => quest.questStatus == DailyQuestStatus.Claimed)
            .Sum(static quest => quest.activePoint);

    /// <summary>Returns the number of finished daily quests whose points the player can claim now.</summary>
    public int GetNumMissionFinish() =>
        listDailyQuestModels.Count(static quest => quest.questStatus == DailyQuestStatus.Finished);
}
