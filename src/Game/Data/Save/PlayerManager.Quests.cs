using System.Globalization;

namespace Tolvane.QV.Data;

public sealed partial class PlayerManager
{
    List<PlayerQuestData> _questData = [];
    List<string> _questClaimedData = [];
    List<string> _dailyQuestClaimedData = [];

    /// <summary>Reloads the claimed quest steps from the player's row.</summary>
    public void UpdateQuestClaimList() => _questClaimedData = ParseClaims(playerdata?.Quest);

    /// <summary>Reloads the claimed steps of daily quests from the player's row.</summary>
    public void UpdateDailyQuestClaimList() => _dailyQuestClaimedData = ParseClaims(playerdata?.DailyQuest);

    /// <summary>Returns whether the player has claimed the reward of a quest step.</summary>
    public bool CheckQuestClaimState(bool isDaily, int questId, int childQuestId) =>
        (isDaily ? _dailyQuestClaimedData : _questClaimedData).Contains(FormatClaim(questId, childQuestId));

    /// <summary>Marks the reward of a quest step as claimed.</summary>
    public void AddQuestClaimList(int questId, int questChildId)
    {
        if (playerdata != null && TryAddClaim(_questClaimedData, questId, questChildId))
            playerdata.Quest = string.Join('_', _questClaimedData);
    }

    /// <summary>Marks the reward of a daily quest step as claimed.</summary>
    public void AddDailyQuestClaimList(int questId, int questChildId)
    {
        if (playerdata != null && TryAddClaim(_dailyQuestClaimedData, questId, questChildId))
            playerdata.DailyQuest = string.Join('_', _dailyQuestClaimedData);
    }

    /// <summary>Loads the counts for quest steps from the database.</summary>
    public void UpdateQuestDatabase() => _questData = ds.connection.Table<PlayerQuestData>().ToList();

    public void SaveQuestData(PlayerQuestData quest)
    {
        if (quest != null)
            SaveRow(quest);
    }

    /// <summary>Deletes all counts for quest steps and forgets which rewards were claimed.</summary>
    public void ResetQuestAsNew()
    {
        ds.connection.DeleteAll<PlayerQuestData>();
        _questData = [];
        _questClaimedData = [];
        _dailyQuestClaimedData = [];
    }

    /// <summary>Resets the daily quests and all counters of the day.</summary>
    public void ResetDailyQuest()
    {
        _dailyQuestClaimedData = [];
        foreach (var quest in _questData)
            ResetDailyCount(quest);
        var stats = gameStatsDBModel;
        stats.todayBossKill =
            stats.todayenemyKill =
            stats.todayLevelPass =
            stats.todayLevelHardPass =
            stats.todayAdsReward =
            stats.todayIdleKm =
                0;
        SaveGameStats();
    }

    static string FormatClaim(int quest, int step) => string.Create(CultureInfo.InvariantCulture, $"{quest}.{step}");

    static List<string> ParseClaims(string? text) =>
        [.. (text ?? "").Split('_', StringSplitOptions.RemoveEmptyEntries)];

    static bool TryAddClaim(List<string> claims, int quest, int step)
    {
        var claim = FormatClaim(quest, step);
        if (claims.Contains(claim))
            return false;
        claims.Add(claim);
        return true;
    }

    void ResetDailyCount(PlayerQuestData quest)
    {
        quest.ResetDaily(TodayText);
        SaveQuestData(quest);
    }
}
