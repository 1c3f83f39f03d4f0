using System.Globalization;

namespace Tolvane.QV.Online;

/// <summary>The leaderboards. The server identifies them by these numbers.</summary>
public enum TopUserType
{
    Star = 1,
    Level,
    CombatPower,
}

/// <summary>A player on a leaderboard.</summary>
public sealed class TopUserModel
{
    public long rank;

    /// <summary>The player's score.</summary>
    public long point;
    public string userName = "";
    public string date = "";

    /// <summary>The code of the player's country, or an empty string.</summary>
    public string country = "";

    /// <summary>The ID of the hero whose portrait represents the player.</summary>
    public string fbToken = "";
}

/// <summary>A leaderboard, as the server describes it.</summary>
/// <param name="List">The best players.</param>
/// <param name="YourRank">The player's rank as text, or "UnRank" if the player has no score.</param>
public sealed record TopUsers(IReadOnlyList<TopUserModel> List, string YourRank);

/// <summary>Sends the player's best scores to the game server, and requests its leaderboards.</summary>
public sealed class TopUserManager
{
    static readonly Stored<int> topLevel = Stored.ForComputer("topLevel", 0);
    static readonly Stored<int> topStar = Stored.ForComputer("topStar", 0);
    static readonly Stored<long> topCombatPower = Stored.ForComputer("topCombatPower", 0L);

    readonly Dictionary<TopUserType, HttpCall> pendingScores = [];

    /// <summary>
    /// Whether a score is still being sent to the server. A leaderboard that is requested now might not include it.
    /// </summary>
    public bool IsSending => pendingScores.Values.Any(static call => !call.IsDone);

    public static TopUserManager GetInstance() => Singletons.Get<TopUserManager>();

    /// <summary>
    /// Sends the scores that have improved to the leaderboards. Call it before you request a leaderboard.
    /// </summary>
    public void SendImprovedScores()
    {
        SendIfHigher(TopUserType.Level, Player.StagesWon, topLevel);
        SendIfHigher(TopUserType.Star, GameStageManager.GetInstance().GetTotalStar(), topStar);
        CheckTopCP(CombatPower.CastleTotal);
    }

    /// <summary>Sends the combat power if it has improved.</summary>
    public void CheckTopCP(long combatpower) => SendIfHigher(TopUserType.CombatPower, combatpower, topCombatPower);

    /// <summary>
    /// Forgets which scores were sent to the leaderboards, so that they are sent again. Call it when the player changes
    /// accounts.
    /// </summary>
    public void ForgetSentScores()
    {
        topLevel.Value = 0;
        topStar.Value = 0;
        topCombatPower.Value = 0;
    }

    /// <summary>Requests a leaderboard.</summary>
    /// <param name="onCompleted">Called with the leaderboard, or null if it can't be loaded.</param>
    public void GetTopUser(TopUserType board, Action<TopUsers?> onCompleted) =>
        Request
            .GetTopUser(SaveGameTolvaneManager.UserId, (int)board)
            .Send()
            .Then(call =>
            {
                var reply = ServerReply.Parse(call) is { Succeeded: true } success ? success : null;
                // If the server has a lower score than it was sent, it has restored a backup. Send all scores again the
                // next time.
                if (
                    long.TryParse(reply?.GetString("yourPoint"), CultureInfo.InvariantCulture, out var serverScore)
                    && serverScore < GetSentValue(board)
                )
                    ForgetSentScores();
                onCompleted(
                    reply?.GetRecord<List<TopUserModel>>("list") is { } list
                        ? new(list, reply.GetString("yourRank") ?? "")
                        : null
                );
            });

    static long GetSentValue(TopUserType board) =>
        board switch
        {
            TopUserType.Star => topStar.Value,
            TopUserType.Level => topLevel.Value,
            _ => topCombatPower.Value,
        };

    /// <summary>
    /// Sends a score to a leaderboard if it is higher than <paramref name="lastSent"/>, the last score that the server
    /// has confirmed. When the server confirms the new score, stores it in <paramref name="lastSent"/>.
    /// </summary>
    static void SendIfHigher<T>(TopUserType board, T score, Stored<T> lastSent)
        where T : System.Numerics.INumber<T>
    {
        LeaderBoardControl.Post(board, long.CreateSaturating(score));
        if (!SaveGameTolvaneManager.IsLoggedIn || score <= lastSent.Value)
            return;
        GetInstance().pendingScores[board] = Request
            .SendTopUser(SaveGameTolvaneManager.UserId, (int)board, long.CreateSaturating(score))
            .Send()
            .Then(call =>
            {
                if (ServerReply.Parse(call) is { Succeeded: true } && score > lastSent.Value)
                    lastSent.Value = score;
            });
    }
}
