using System.Globalization;

namespace Tolvane.QV.Platform;

/// <summary>A stand-in for the leaderboards of a platform.</summary>
public sealed class GameServices
{
    readonly Dictionary<string, long> bestScores = [];

    /// <summary>Whether there are leaderboards on this platform. If not, the game doesn't offer them.</summary>
    public static bool IsAvailable { get; set; }
    public static GameServices Instance => Singletons.Get<GameServices>();

    public bool IsSignedIn { get; private set; }

    /// <summary>
    /// Asks the player to sign in to the leaderboards. Then calls <paramref name="onAnswered"/> with true if the player
    /// has signed in, or with false if not.
    /// </summary>
    public void SignIn(Action<bool>? onAnswered = null) =>
        ServicePrompts.Ask(
            new("game_services", "", "sign_in", "cancel")
            {
                Answered = choice => onAnswered?.Invoke(IsSignedIn = choice == "sign_in"),
            }
        );

    /// <summary>
    /// Records a score on the leaderboard with the given ID if it is the player's best so far. Does nothing if the
    /// player isn't signed in.
    /// </summary>
    public void ReportScore(string leaderboardId, long score)
    {
        if (IsSignedIn)
            bestScores[leaderboardId] = Math.Max(score, bestScores.GetValueOrDefault(leaderboardId, long.MinValue));
    }

    /// <summary>Shows the player's best score on the leaderboard with the given ID.</summary>
    public void Show(string leaderboardId) =>
        ServicePrompts.Ask(
            new(
                "leaderboard",
                bestScores.TryGetValue(leaderboardId, out var score)
                    ? score.ToString(CultureInfo.InvariantCulture)
                    : "-",
                "close"
            )
            {
                Answered = _ => { },
            }
        );
}
