using System.Globalization;

namespace Tolvane.QV.Platform;

/// <summary>A stand-in for the leaderboards of a platform.</summary>
public sealed class GameServices
{
    readonly Dictionary<string, long> bestScores = [];

    /// <summary>Whether the platform has leaderboards. If not, the game doesn't offer them.</summary>
    public static bool IsAvailable { get; set; }
    public static GameServices Instance => Singletons.Get<GameServices>();

    public bool IsSignedIn { get; private set; }

    /// <summary>Asks the player to sign in.</summary>
    /// <param name="answered">Called with the result, which is true if the player has signed in.</param>
    public void SignIn(Action<bool>? answered = null) =>
        ServicePrompts.Ask(
            new("game_services", "", "sign_in", "cancel")
            {
                Answered = choice => answered?.Invoke(IsSignedIn = choice == "sign_in"),
            }
        );

    /// <summary>Records a score on a leaderboard if it is the best so far and the player is signed in.</summary>
    public void ReportScore(string board, long score)
    {
        if (IsSignedIn)
            bestScores[board] = Math.Max(score, bestScores.GetValueOrDefault(board, long.MinValue));
    }

    /// <summary>Shows the player's best score on a leaderboard.</summary>
    public void Show(string board) =>
        ServicePrompts.Ask(
            new(
                "leaderboard",
                bestScores.TryGetValue(board, out var score) ? score.ToString(CultureInfo.InvariantCulture) : "-",
                "close"
            )
            {
                Answered = _ => { },
            }
        );
}
