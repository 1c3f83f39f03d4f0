using SQLite;

namespace Tolvane.QV.Data;

/// <summary>
/// The saved state of the endless mode, in which the player travels kilometre by kilometre. A run starts at kilometre 0
/// and ends when the player gives it up, at the latest with the round. A round lasts the same three days for all
/// players and ends with prizes. There is only one row.
/// </summary>
public sealed class EndlessDBModel
{
    [PrimaryKey, Unique]
    public int endlessID { get; set; }

    /// <summary>The current kilometre of the run.</summary>
    public int numbKm { get; set; }

    /// <summary>The index of the wave at which the battle continues.</summary>
    public int levelWave { get; set; }

    /// <summary>The tokens from the running battle that the player hasn't received yet.</summary>
    public double levelToken { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public int numbReset { get; set; }

    /// <summary>The time in seconds that the player has played in the current round.</summary>
    public int timePlay { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public long totalTimePlay { get; set; }

    /// <summary>The highest kilometre that the player has reached in the current round.</summary>
    public int lastKmGo { get; set; }

    /// <summary>The number of the current round.</summary>
    public int endlessCounter { get; set; }

    /// <summary>The number of tokens that the player has earned since the start of the run.</summary>
    public double totalToken { get; set; }

    /// <summary>The time at which the endless mode was last saved.</summary>
    public string? lastTimePlayEndless { get; set; }

    /// <summary>The balance in endless points, which the player spends during the battle.</summary>
    public int endlessPoint { get; set; }
}
