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
    const string Key = "endless.prize";

    public static string GetEndlessPrize() => (GamePropertyDB.Find(Key) ?? "").Trim();
    public static void SetEndlessPrize(string endlessPrize) => GamePropertyDB.Set(Key, endlessPrize);
}

/// <summary>The heroes of the last endless battle, who go on while the player is away: ids joined by "#".</summary>
public static class EndlessSquadDBModel
{
    const string Key = "endless.squad";

    public static string GetEndlessSquad() => (GamePropertyDB.Find(Key) ?? "").Trim();
    public static void SetEndlessSquad(string endlessSquad) => GamePropertyDB.Set(Key, endlessSquad);
}
