using SQLite;

namespace Tolvane.QV.Data;

/// <summary>
/// The number of times a box was opened since its last better prizes. The chance of such a prize grows with it.
/// </summary>
public sealed class LootBoxDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }

    /// <summary>The number of times the box was opened.</summary>
    public int numbOpen { get; set; }

    /// <summary>The number of times the box was opened since the last prize of the second tier.</summary>
    public int numbMediumOpen { get; set; }

    /// <summary>The number of times the box was opened since the last prize of the third tier.</summary>
    public int numbHardOpen { get; set; }

    /// <summary>The number of times the box was opened since the last prize of the fourth tier.</summary>
    public int numbSuperHardOpen { get; set; }
}
