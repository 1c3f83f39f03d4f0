using System.Globalization;

namespace Tolvane.QV.Pvp;

/// <summary>A season of the arena, as the server describes it.</summary>
public sealed class SeasonInfoModel
{
    const string DateFormat = "yyyyMMdd";

    readonly DateTime receivedAt = Now;

    public string startDate = "";
    public string endDate = "";
    public string name = "";

    /// <summary>
    /// The time until the end of the season in seconds, or 0 if the server is an old version.
    /// </summary>
    public double left;
    public int id;

    /// <summary>The energy that the player receives for a defeat.</summary>
    public int energyLose;

    /// <summary>The energy that the player receives for a victory.</summary>
    public int energyWin;

    /// <summary>
    /// The arena points that the player receives for a defeat. They are a currency, for example for pets.
    /// </summary>
    public int pvpPunchLose;

    /// <summary>
    /// The arena points that the player receives for a victory. They are a currency, for example for pets.
    /// </summary>
    public int pvpPunchWin;

    /// <summary>The maximum number of heroes in a team, without the bonus from pets.</summary>
    public int maxHeroPVP;

    /// <summary>The end of the season by the player's clock, or null if unknown.</summary>
    public DateTime? End =>
        left > 0 ? receivedAt.AddSeconds(left)
        : DateTime.TryParseExact(endDate, DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var end)
            ? end
        : null;
}

/// <summary>The player's standing in the arena.</summary>
public sealed class PvpUserModel
{
    public int id;
    public int league;

    /// <summary>The player's place among all players.</summary>
    public int rank;

    /// <summary>The number of victories.</summary>
    public int win;

    /// <summary>The number of defeats.</summary>
    public int lose;

    /// <summary>The points that determine the player's league.</summary>
    public int point;
    public string name = "";
    public string locale = "";

    /// <summary>The ID of the hero whose portrait represents the player.</summary>
    public string avatar = "";
}

/// <summary>The server's evaluation of a match.</summary>
public sealed class EndMatchResultModel
{
    /// <summary>The number of leagues that the player has moved up, or a negative number for down.</summary>
    public int increaseLeague;

    /// <summary>The number of the player's league after the match.</summary>
    public int currLeague;

    /// <summary>The points that the player has won, or a negative number if the player has lost points.</summary>
    public int winPoint;

    /// <summary>The rewards for a new league, or null.</summary>
    public List<LevelBonusItemModel>? listbonusItem;
}

/// <summary>The result of a match with its effect on the player's standing.</summary>
/// <param name="endMatchResultModel">The points and rewards.</param>
/// <param name="pvpUserModel">The player's standing after the match.</param>
/// <param name="Counts">Whether the server has accepted the match. If not, the standing is unchanged.</param>
public sealed record EndMatchData(
    EndMatchResultModel endMatchResultModel,
    PvpUserModel pvpUserModel,
    bool Counts = true
)
{
    const int Won = 30,
        Lost = -10;

    /// <summary>Returns the result of a match that the server has rejected.</summary>
    public static EndMatchData Refused(PvpUserModel standing) =>
        new(new() { currLeague = standing.league }, standing, Counts: false);

    /// <summary>Returns the expected result of a match, to show until the server has answered.</summary>
    public static EndMatchData Estimate(PvpUserModel standing, bool won)
    {
        var points = won ? Won : Math.Max(Lost, -standing.point);
        return new(
            new() { currLeague = standing.league, winPoint = points },
            new()
            {
                id = standing.id,
                league = standing.league,
                rank = standing.rank,
                win = standing.win + (won ? 1 : 0),
                lose = standing.lose + (won ? 0 : 1),
                point = standing.point + points,
                name = standing.name,
                avatar = standing.avatar,
                locale = standing.locale,
            }
        );
    }
}
