using SQLite;

namespace Tolvane.QV.Data;

/// <summary>Counters of what the player has done, in all and today.</summary>
public sealed class GameStatsDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public int enemyKill { get; set; }
    public int bossKill { get; set; }
    public string? totalCP { get; set; }
    public int todayenemyKill { get; set; }
    public int todayBossKill { get; set; }
    public int todayLevelPass { get; set; }
    public int todayLevelHardPass { get; set; }
    public int dayActive { get; set; }
    public int userSubGroup { get; set; }
    public int todayAdsReward { get; set; }
    public int totalAdsReward { get; set; }
    public int totalIdleKm { get; set; }
    public int todayIdleKm { get; set; }
}
