using System.Globalization;

namespace Tolvane.QV.Pvp;

/// <summary>The season as the server describes it.</summary>
public sealed class SeasonInfoModel
{
    const string DateFormat = "yyyyMMdd";

    readonly DateTime receivedAt = Now;

    public string startDate = "";
    public string endDate = "";
    public string name = "";

    /// <summary>Seconds until its end, wherever the player's clock stands; early servers only name the day.</summary>
    public double left;
    public int id;
    public int energyLose;
    public int energyWin;
    public int pvpPunchLose;
    public int pvpPunchWin;

    /// <summary>How many heroes may fight.</summary>
    public int maxHeroPVP;

    /// <summary>On the player's clock; none when it isn't known.</summary>
    public DateTime? End =>
        left > 0 ? receivedAt.AddSeconds(left)
        : DateTime.TryParseExact(endDate, DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var end)
            ? end
        : null;
}

/// <summary>Where the player stands in the arena.</summary>
public sealed class PvpUserModel
{
    public int id;
    public int league;
    public int rank;
    public int win;
    public int lose;
    public int point;
    public string name = "";
    public string locale = "";

    /// <summary>The number of the hero whose portrait stands for the player.</summary>
    public string avatar = "";
}

/// <summary>What the server made of a match.</summary>
public sealed class EndMatchResultModel
{
    /// <summary>Leagues up or down.</summary>
    public int increaseLeague;
    public int currLeague;
    public int winPoint;
    public List<LevelBonusItemModel>? listbonusItem;
}

/// <param name="pvpUserModel">How the player stands after it.</param>
/// <param name="Counts">False when the server wants to know nothing of it.</param>
public sealed record EndMatchData(
    EndMatchResultModel endMatchResultModel,
    PvpUserModel pvpUserModel,
    bool Counts = true
)
{
    const int Won = 30,
        Lost = -10;

    public static EndMatchData Refused(PvpUserModel before) =>
        new(new() { currLeague = before.league }, before, Counts: false);

    /// <summary>What is most likely, for as long as the server says nothing.</summary>
    public static EndMatchData Estimate(PvpUserModel before, bool won)
    {
        var points = won ? Won : Math.Max(Lost, -before.point);
        return new(
            new() { currLeague = before.league, winPoint = points },
            new()
            {
                id = before.id,
                league = before.league,
                rank = before.rank,
                win = before.win + (won ? 1 : 0),
                lose = before.lose + (won ? 0 : 1),
                point = before.point + points,
                name = before.name,
                avatar = before.avatar,
                locale = before.locale,
            }
        );
    }
}
