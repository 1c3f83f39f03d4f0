using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The account that the save is linked to. There is only one row.</summary>
public sealed class PlayerSaveLoginDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }

    /// <summary>1 if the player is signed in, otherwise 0.</summary>
    public int login { get; set; }

    /// <summary>The key that authorises requests to the server.</summary>
    public string? sessionKey { get; set; }
    public string? userId { get; set; }

    /// <summary>The player's avatar in the account.</summary>
    public string? fbId { get; set; }
    public string? userName { get; set; }

    /// <summary>The time at which the save was last copied to or from the server.</summary>
    public string? lastimeSync { get; set; }

    /// <summary>
    /// The identifiers of all uploads whose data this save contains, separated by spaces. They show whether another
    /// computer has uploaded newer data.
    /// </summary>
    public string? copies { get; set; }
}
