using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The player's statistics, in total and for the current day. There is only one row.</summary>
public sealed class GameStatsDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public int enemyKill { get; set; }
    public int bossKill { get; set; }

    /// <summary>The combat power of the castle as displayed text.</summary>
    public string? totalCP { get; set; }
    public int todayenemyKill { get; set; }
    public int todayBossKill { get; set; }

    /// <summary>The number of campaign stages won today.</summary>
    public int todayLevelPass { get; set; }

    /// <summary>The number of wins today on the last stage of a zone.</summary>
    public int todayLevelHardPass { get; set; }

    /// <summary>The number of days on which the player has played.</summary>
    public int dayActive { get; set; }

    /// <summary>
    /// The group of a player who has neither spent money nor watched ads, see <see cref="UserDetailManager"/>.
    /// Currently always 0, because the game doesn't set it.
    /// </summary>
    public int userSubGroup { get; set; }

    /// <summary>The number of videos that the player has watched for rewards today.</summary>
    public int todayAdsReward { get; set; }

    /// <summary>The total number of videos that the player has watched for rewards.</summary>
    public int totalAdsReward { get; set; }

    /// <summary>The total number of kilometres in the endless mode.</summary>
    public int totalIdleKm { get; set; }

    /// <summary>The number of kilometres in the endless mode today.</summary>
    public int todayIdleKm { get; set; }
}
