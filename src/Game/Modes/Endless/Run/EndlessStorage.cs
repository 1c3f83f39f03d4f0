namespace Tolvane.QV.Modes;

/// <summary>The prizes of a round, in the format of the game server.</summary>
public sealed class EndlessConfig
{
    /// <summary>The number of the round. Not used, because the game calculates it from the date.</summary>
    public int round;

    /// <summary>The first day of the round, as month/day/year. Not used.</summary>
    public string startDate = "";

    /// <summary>The prizes. <see cref="StarRewardModel.star"/> is the number of required kilometres.</summary>
    public List<StarRewardModel> list = [];
}

/// <summary>
/// Stores the last <see cref="EndlessConfig"/> from the server, as JSON. It is used when the server is not available.
/// </summary>
public static class EndlessPrizeDBAsset
{
    static readonly Stored<string> prize = Stored.ForPlayer("endless.prize", "");

    /// <summary>Returns the stored JSON, or an empty string.</summary>
    public static string GetEndlessPrize() => prize.Value;

    public static void SetEndlessPrize(string endlessPrize) => prize.Value = endlessPrize;
}

/// <summary>
/// Stores the heroes of the last endless battle, as IDs separated by "#". They continue the run while the player is
/// away.
/// </summary>
public static class EndlessSquadDBModel
{
    static readonly Stored<string> squad = Stored.ForPlayer("endless.squad", "");

    /// <summary>Returns the stored IDs, or an empty string.</summary>
    public static string GetEndlessSquad() => squad.Value;

    public static void SetEndlessSquad(string endlessSquad) => squad.Value = endlessSquad;
}
