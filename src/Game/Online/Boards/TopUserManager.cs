using System.Globalization;

namespace Tolvane.QV.Online;

public enum TopUserType
{
    Star = 1,
    Level,
    CombatPower,
}

/// <summary>One place on a board.</summary>
public sealed class TopUserModel
{
    public long rank;
    public long point;
    public string userName = "";
    public string date = "";
    public string country = "";

    /// <summary>The number of the hero whose portrait stands for the player.</summary>
    public string fbToken = "";
}

/// <param name="YourRank">As text: who has no score is "UnRank".</param>
public sealed record TopUsers(IReadOnlyList<TopUserModel> List, string YourRank);

/// <summary>The boards on the game server: sends the player's best values there and brings the lists.</summary>
public sealed class TopUserManager
{
    static readonly Stored<int> topLevel = Stored.Computer("topLevel", 0);
    static readonly Stored<int> topStar = Stored.Computer("topStar", 0);
    static readonly Stored<long> topCombatPower = Stored.Computer("topCombatPower", 0L);

    readonly Dictionary<TopUserType, HttpCall> sending = [];

    /// <summary>A value of the player is still on its way: boards that are asked for now would not know it.</summary>
    public bool IsSending => sending.Values.Any(static call => !call.IsDone);

    public static TopUserManager GetInstance() => Singletons.Get<TopUserManager>();

    /// <summary>For each opening of the boards, before they are asked for.</summary>
    public void CheckTopLevelAndStar()
    {
        SendIfHigher(TopUserType.Level, Player.StagesWon, topLevel);
        SendIfHigher(TopUserType.Star, GameStageManager.GetInstance().GetTotalStar(), topStar);
        CheckTopCP(CombatPower.CastleTotal);
    }

    public void CheckTopCP(long combatpower) => SendIfHigher(TopUserType.CombatPower, combatpower, topCombatPower);

    /// <summary>What was sent counts for one account only.</summary>
    public void ForgetSentValues()
    {
        topLevel.Value = 0;
        topStar.Value = 0;
        topCombatPower.Value = 0;
    }

    /// <param name="answered">Gets null when no list came.</param>
    public void GetTopUser(TopUserType board, Action<TopUsers?> answered) =>
        Request
            .GetTopUser(SaveGameTolvaneManager.UserId, (int)board)
            .Send()
            .Then(call =>
            {
                var reply = ServerReply.Parse(call) is { Succeeded: true } read ? read : null;
                // The server went back to a copy: what it has lost is sent with the next opening.
                if (
                    long.TryParse(reply?.GetString("yourPoint"), CultureInfo.InvariantCulture, out var known)
                    && known < GetSentValue(board)
                )
                    ForgetSentValues();
                answered(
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

    /// <summary>A value counts as sent when the server says so; until then each check sends it again.</summary>
    static void SendIfHigher<T>(TopUserType board, T value, Stored<T> sent)
        where T : System.Numerics.INumber<T>
    {
        LeaderBoardControl.Post(board, long.CreateSaturating(value));
        if (!SaveGameTolvaneManager.IsLoggedIn || value <= sent.Value)
            return;
        GetInstance().sending[board] = Request
            .SendTopUser(SaveGameTolvaneManager.UserId, (int)board, long.CreateSaturating(value))
            .Send()
            .Then(call =>
            {
                if (ServerReply.Parse(call) is { Succeeded: true } && value > sent.Value)
                    sent.Value = value;
            });
    }
}
