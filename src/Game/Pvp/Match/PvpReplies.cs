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

    /// <summary>The end of the season in the player's local time, or null if it is unknown.</summary>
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
    const int WinPoints = 30,
        LossPoints = -10;

    /// <summary>
    /// Returns the result of a match that the server has rejected. The player keeps the league and the points in
    /// <paramref name="standing"/>.
    /// </summary>
    public static EndMatchData CreateRejected(PvpUserModel standing) =>
        new(new() { currLeague = standing.league }, standing, Counts: false);

    /// <summary>
    /// Returns the expected result of a match, to be shown if the server doesn't respond in time. It is calculated from
    /// <paramref name="previousStanding"/>, which contains the player's league and points before the match.
    /// </summary>
    public static EndMatchData Estimate(PvpUserModel previousStanding, bool hasWon)
    {
        var points = hasWon ? WinPoints : Math.Max(LossPoints, -previousStanding.point);
        return new(
            new() { currLeague = previousStanding.league, winPoint = points },
            new()
            {
                id = previousStanding.id,
                league = previousStanding.league,
                rank = previousStanding.rank,
                win = previousStanding.win + (hasWon ? 1 : 0),
                lose = previousStanding.lose + (hasWon ? 0 : 1),
                point = previousStanding.point + points,
                name = previousStanding.name,
                avatar = previousStanding.avatar,
                locale = previousStanding.locale,
            }
        );
    }
}
