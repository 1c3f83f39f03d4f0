using SQLite;

namespace Tolvane.QV.Service;

/// <summary>
/// A player. What opens his account is stored only as a digest, so the file alone opens none.
/// </summary>
sealed class Account
{
    [PrimaryKey, AutoIncrement]
    public int Id { get; set; }

    [Unique]
    public string Device { get; set; } = "";

    [Unique]
    public string User { get; set; } = "";
    public string Name { get; set; } = "";

    /// <summary>The main hero, whose portrait stands for the player: the first one until his save tells more.</summary>
    public string Avatar { get; set; } = "1";

    /// <summary>The day on which he last signed in.</summary>
    public DateTime? Seen { get; set; }

    /// <summary>Gifts that wait for the next letter.</summary>
    public int Boss { get; set; }
    public int Coin { get; set; }
    public int Gem { get; set; }
    public int Research { get; set; }
    public int Scrap { get; set; }

    /// <summary>The season whose prize is among them, and the league that it is for.</summary>
    public int PaidSeason { get; set; }
    public int PaidLeague { get; set; }
}

/// <summary>Gifts on their way, until the game says that the player has them.</summary>
sealed class Letter
{
    [PrimaryKey]
    public int Account { get; set; }
    public string Id { get; set; } = "";

    /// <summary>The whole reply.</summary>
    public string Content { get; set; } = "";
}

/// <summary>The cloud copy of one of the player's tables.</summary>
sealed class Entry
{
    [Indexed("OneEntry", 1, Unique = true)]
    public int Account { get; set; }

    [Indexed("OneEntry", 2, Unique = true)]
    public string Table { get; set; } = "";
    public string Data { get; set; } = "";
    public DateTime Written { get; set; }

    /// <summary>How far the player is, in the table that says so. Early versions worked it out with each login.</summary>
    public int? Stage { get; set; }
}

/// <summary>The same of an upload that has not come whole yet.</summary>
sealed class Waiting
{
    [Indexed("OneWaiting", 1, Unique = true)]
    public int Account { get; set; }

    [Indexed("OneWaiting", 2, Unique = true)]
    public string Table { get; set; } = "";
    public string Data { get; set; } = "";
    public DateTime Written { get; set; }
    public int? Stage { get; set; }
    public string Upload { get; set; } = "";
}

/// <summary>The best value of a player on one of the boards.</summary>
sealed class Score
{
    [Indexed("OneScore", 1, Unique = true)]
    public int Account { get; set; }

    [Indexed("OneScore", 2, Unique = true), Indexed("ByPoint", 1)]
    public int Type { get; set; }

    [Indexed("ByPoint", 2)]
    public long Point { get; set; }
    public DateTime Reached { get; set; }
}

/// <summary>What a player did to the bosses of one round.</summary>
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

/// <summary>Where a player stands in the arena.</summary>
sealed class Standing
{
    [PrimaryKey]
    public int Account { get; set; }

    [Indexed("BySeason", 1)]
    public int Season { get; set; }

    [Indexed("BySeason", 2)]
    public int Point { get; set; }
    public int Win { get; set; }
    public int Lose { get; set; }

    /// <summary>Prizes are paid for leagues above it.</summary>
    public int BestLeague { get; set; }
}

/// <summary>A player's team as others meet it in the arena.</summary>
sealed class LineUp
{
    [PrimaryKey]
    public int Account { get; set; }

    /// <summary>By the server's own measure. Early versions had another, and nobody meets those teams before they fight again.</summary>
    [Indexed]
    public double Power { get; set; }
    public string Team { get; set; } = "";
}

sealed class Match
{
    [PrimaryKey]
    public string Id { get; set; } = "";

    [Indexed]
    public int Account { get; set; }
    public int Opponent { get; set; }
    public DateTime Made { get; set; }

    /// <summary>What was answered to its result; the same again when the game asks again.</summary>
    public string? Result { get; set; }
}

/// <summary>Who brought a player here; the first invitation counts.</summary>
sealed class Invitation
{
    [PrimaryKey]
    public string Receiver { get; set; } = "";

    [Indexed]
    public string Referrer { get; set; } = "";
    public string Action { get; set; } = "";
}
