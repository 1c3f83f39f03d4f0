using SQLite;

namespace Tolvane.QV.Data;

/// <summary>
/// The player's result on one stage of the campaign. The row exists as soon as the stage is unlocked.
/// </summary>
public sealed class GameStageDBModel
{
    [PrimaryKey, AutoIncrement, Unique]
    public int id { get; set; }

    /// <summary>The number of the stage in its zone, from 1.</summary>
    public int stageID { get; set; }
    public int zoneID { get; set; }

    /// <summary>The number of stars, up to 3. 0 if the player hasn't won the stage yet.</summary>
    public int numbStar { get; set; }

    /// <summary>
    /// The number of battles on this stage today, which reduces the coins. Currently always 0, because the game doesn't
    /// count them.
    /// </summary>
    public int dailyPlay { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public int easyMode { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public int normalMode { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public int hardMode { get; set; }

    /// <summary>
    /// The number of defeats, plus the wins that brought additional stars. A battle also counts as a defeat if the player
    /// gives up after the castle has lost half of its health.
    /// </summary>
    public int totalPlay { get; set; }
}
