using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The player's one row: currencies, campaign position, counters of the day. Whoever changes it saves it.</summary>
public sealed partial class PlayerDataModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public double money { get; set; }
    public int diamond { get; set; }
    public int stamina { get; set; }
    public int level { get; set; }
    public int vipLevel { get; set; }
    public int mainHero { get; set; }
    public string? name { get; set; }
    public int stageID { get; set; }
    public int raidTicket { get; set; }
    public int zoneID { get; set; }
    public string? lastTimePlay { get; set; }
    public int loginDay { get; set; }
    public string? Quest { get; set; }
    public string? DailyQuest { get; set; }
    public int Tutorial { get; set; }
    public int coinLootBox { get; set; }
    public int gemLootBox { get; set; }
    public string? timeCoinLootBoxOpen { get; set; }
    public string? timeGemLootBoxOpen { get; set; }
    public int starBonus { get; set; }
    public int fixBug { get; set; }
    public int gift7day { get; set; }
    public int removeAds { get; set; }
    public int bossHunterDaily { get; set; }
    public int numbAdsBossHunter { get; set; }
    public double reSearchPoint { get; set; }
    public double scrap { get; set; }
    public int readyTutorial { get; set; }
    public double token { get; set; }
    public int goldenStar { get; set; }
    public int pvpEnergy { get; set; }
    public int pvpPoint { get; set; }

    /// <summary>How many stages of the campaign are won.</summary>
    internal int StagesWon => new StageId(zoneID, stageID).Number;

    /// <summary>The last stage of a city is won. Cities count from 1.</summary>
    internal bool HasWonCity(int city) => StagesWon >= city * StageId.StagesPerCity;

    /// <summary>How many times more the player gets for gems and videos than at the beginning.</summary>
    internal int RewardFactor =>
        zoneID switch
        {
            <= 1 => 1,
            <= 5 => zoneID + 1,
            _ => 2 * zoneID - 5,
        };

    internal const int MinVipLevel = 2;

    /// <summary>Holds the pass, which doubles what others double by a video.</summary>
    internal bool IsVip => vipLevel >= MinVipLevel;

    /// <summary>Wooden and silver boxes that open free on each day.</summary>
    public void ResetFreeBoxes()
    {
        coinLootBox = 5;
        gemLootBox = 1;
    }

    /// <summary>None before the first play; a date that cannot be read counts as now.</summary>
    internal DateTime? GetLastPlayed(DateTime now) =>
        string.IsNullOrEmpty(lastTimePlay) ? null : SavedDate.Parse(lastTimePlay) ?? now;
}
