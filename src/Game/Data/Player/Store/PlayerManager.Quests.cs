using System.Globalization;

namespace Tolvane.QV.Data;

public sealed partial class PlayerManager
{
    List<PlayerQuestData> _questData = [];
    List<string> _questClaimedData = [];
    List<string> _dailyQuestClaimedData = [];

    public void UpdateQuestClaimList() => _questClaimedData = ParseClaims(playerdata?.Quest);

    public void UpdateDailyQuestClaimList() => _dailyQuestClaimedData = ParseClaims(playerdata?.DailyQuest);

    public bool CheckQuestClaimState(bool isDaily, int questId, int childQuestId) =>
        (isDaily ? _dailyQuestClaimedData : _questClaimedData).Contains(FormatClaim(questId, childQuestId));

    public void AddQuestClaimList(int questId, int questChildId)
    {
        if (playerdata != null && TryAddClaim(_questClaimedData, questId, questChildId))
            playerdata.Quest = string.Join('_', _questClaimedData);
        SavePlayerData();
    }

    public void AddDailyQuestClaimList(int questId, int questChildId)
    {
        if (playerdata != null && TryAddClaim(_dailyQuestClaimedData, questId, questChildId))
            playerdata.DailyQuest = string.Join('_', _dailyQuestClaimedData);
        SavePlayerData();
    }

    public void UpdateQuestDatabase() => _questData = ds.connection.Table<PlayerQuestData>().ToList();

    public void SaveQuestData(PlayerQuestData quest)
    {
        if (quest != null)
            SaveRow(quest);
    }

    public void ResetQuestAsNew()
    {
        ds.connection.DeleteAll<PlayerQuestData>();
        _questData = [];
        _questClaimedData = [];
        _dailyQuestClaimedData = [];
    }

    /// <summary>Starts a new day of quests and daily counters.</summary>
    public void ResetDailyQuest()
    {
        _dailyQuestClaimedData = [];
        foreach (var quest in _questData)
            ResetDay(quest);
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

    void ResetDay(PlayerQuestData quest)
    {
        quest.ResetDaily(TodayText);
        SaveQuestData(quest);
    }
}
