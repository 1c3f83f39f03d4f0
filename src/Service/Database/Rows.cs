using SQLite;

namespace Tolvane.QV.Service;

/// <summary>
/// A player's account. The secrets that open it are stored only as digests, so a stolen database gives no access.
/// </summary>
sealed class Account
{
    [PrimaryKey, AutoIncrement]
    public int Id { get; set; }

    /// <summary>The public ID of the player's device, see <see cref="Identity.GetPublicId"/>.</summary>
    [Unique]
    public string Device { get; set; } = "";

    /// <summary>The hash of the secret user ID, see <see cref="Identity.HashUserId"/>.</summary>
    [Unique]
    public string User { get; set; } = "";
    public string Name { get; set; } = "";

    /// <summary>The ID of the player's main hero, whose portrait is shown to others.</summary>
    public string Avatar { get; set; } = "1";

    /// <summary>The day of the last login, or null if it was before the server recorded it.</summary>
    public DateTime? Seen { get; set; }

    /// <summary>
    /// The boss points in the gifts that will be sent with the next <see cref="Letter"/>. The following columns contain
    /// the other currencies.
    /// </summary>
    public long Boss { get; set; }
    public long Coin { get; set; }
    public long Gem { get; set; }
    public long Research { get; set; }
    public long Scrap { get; set; }

    /// <summary>
    /// The number of the arena season for which the waiting gifts are a prize, or 0 if they aren't a prize.
    /// </summary>
    public int PaidSeason { get; set; }

    /// <summary>The league that the player reached in the season <see cref="PaidSeason"/>, or 0.</summary>
    public int PaidLeague { get; set; }
}

/// <summary>
/// Gifts that have been sent to a player. They are kept, and sent again, until the client confirms them.
/// </summary>
sealed class Letter
{
    [PrimaryKey]
    public int Account { get; set; }
    public string Id { get; set; } = "";

    /// <summary>The complete JSON reply that delivers the gifts to the client.</summary>
    public string Content { get; set; } = "";
}

/// <summary>A table of a player's save, as it was uploaded.</summary>
sealed class Entry
{
    [Indexed("OneEntry", 1, Unique = true)]
    public int Account { get; set; }

    [Indexed("OneEntry", 2, Unique = true)]
    public string Table { get; set; } = "";

    /// <summary>The packed rows, see <see cref="PackedRows"/>.</summary>
    public string Data { get; set; } = "";
    public DateTime Written { get; set; }

    /// <summary>
    /// The number of the player's current campaign level, or null if this table doesn't contain it. Also null in rows
    /// from old versions.
    /// </summary>
    public int? Stage { get; set; }
}

/// <summary>
/// A table of a save whose upload isn't complete yet. Its columns are like those of <see cref="Entry"/>.
/// </summary>
sealed class Waiting
{
    [Indexed("OneWaiting", 1, Unique = true)]
    public int Account { get; set; }

    [Indexed("OneWaiting", 2, Unique = true)]
    public string Table { get; set; } = "";
    public string Data { get; set; } = "";
    public DateTime Written { get; set; }
    public int? Stage { get; set; }

    /// <summary>The ID of the upload to which the table belongs.</summary>
    public string Upload { get; set; } = "";
}

/// <summary>A player's best result on a leaderboard.</summary>
sealed class Score
{
    [Indexed("OneScore", 1, Unique = true)]
    public int Account { get; set; }

    /// <summary>The number of the leaderboard, see <see cref="Scores"/>.</summary>
    [Indexed("OneScore", 2, Unique = true), Indexed("ByPoint", 1)]
    public int Type { get; set; }

    [Indexed("ByPoint", 2)]
    public long Point { get; set; }
    public DateTime Reached { get; set; }
}

/// <summary>The damage that a player has done to the bosses in one round of the boss event.</summary>
sealed class BossDamage
{
    [Indexed("OneRound", 2, Unique = true), Indexed("ByPlayer", 1)]
    public int Account { get; set; }

    [Indexed("OneRound", 1, Unique = true), Indexed("ByDamage", 1), Indexed("ByPlayer", 3)]
    public int Round { get; set; }

    [Indexed("ByDamage", 2), Indexed("ByPlayer", 2)]
    public double Damage { get; set; }
    public double TotalDps { get; set; }
}

/// <summary>A player's results in the arena season <see cref="Season"/>, which may be over.</summary>
sealed class Standing
{
    [PrimaryKey]
    public int Account { get; set; }

    [Indexed("BySeason", 1)]
    public int Season { get; set; }

    [Indexed("BySeason", 2)]
    public int Point { get; set; }

    /// <summary>The number of the player's victories in the season.</summary>
    public int Win { get; set; }
    public int Lose { get; set; }

    /// <summary>The highest arena league for which the player has received a prize.</summary>
    public int BestLeague { get; set; }
}

/// <summary>A player's last team in the arena, against which other players fight.</summary>
sealed class LineUp
{
    [PrimaryKey]
    public int Account { get; set; }

    /// <summary>
    /// The combat power of the team, calculated by the server. 0 in rows from old versions, which are ignored until the
    /// player searches for an opponent again.
    /// </summary>
    [Indexed]
    public double Power { get; set; }

    /// <summary>The team as JSON.</summary>
    public string Team { get; set; } = "";

    /// <summary>
    /// The time at which the player last sent a team. A save that was uploaded later contains a newer one.
    /// </summary>
    public DateTime Sent { get; set; }
}

/// <summary>An arena match of a player.</summary>
sealed class Match
{
    [PrimaryKey]
    public string Id { get; set; } = "";

    [Indexed]
    public int Account { get; set; }

    /// <summary>The arena ID of the opponent.</summary>
    public int Opponent { get; set; }
    public DateTime Made { get; set; }

    /// <summary>
    /// The reply that the client received when it reported the result of the match, or null if it hasn't reported one.
    /// The client receives the same reply again if it repeats the report.
    /// </summary>
    public string? Result { get; set; }
}

/// <summary>An invitation to the game. Only the first one that a new player accepts is stored.</summary>
sealed class Invitation
{
    /// <summary>The public ID of the invited player's device.</summary>
    [PrimaryKey]
    public string Receiver { get; set; } = "";

    /// <summary>The public ID of the device of the player who sent the invitation.</summary>
    [Indexed]
    public string Referrer { get; set; } = "";
    public string Action { get; set; } = "";
}
