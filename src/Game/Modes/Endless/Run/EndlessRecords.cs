namespace Tolvane.QV.Modes;

/// <summary>The prizes of a round, as the game server sends them.</summary>
public sealed class EndlessConfig
{
    public int round;
    public string startDate = "";

    /// <summary>By the kilometres that they need.</summary>
    public List<StarRewardModel> list = [];
}

/// <summary>The last <see cref="EndlessConfig"/> that arrived, for runs without the server.</summary>
public static class EndlessPrizeDBAsset
{
    static readonly Stored<string> prize = Stored.Player("endless.prize", "");

    public static string GetEndlessPrize() => prize.Value;

    public static void SetEndlessPrize(string endlessPrize) => prize.Value = endlessPrize;
}

/// <summary>The heroes of the last endless battle, who go on while the player is away: ids joined by "#".</summary>
public static class EndlessSquadDBModel
{
    static readonly Stored<string> squad = Stored.Player("endless.squad", "");

    public static string GetEndlessSquad() => squad.Value;

    public static void SetEndlessSquad(string endlessSquad) => squad.Value = endlessSquad;
}
