using System.Globalization;

namespace Tolvane.QV.Platform;

/// <summary>Stand-in for the platform's leaderboards.</summary>
public sealed class GameServices
{
    readonly Dictionary<string, long> bestScores = [];

    /// <summary>A build for a system that has such a service says so; nobody else is shown a way to it.</summary>
    public static bool IsAvailable { get; set; }
    public static GameServices Instance => Singletons.Get<GameServices>();

    public bool IsSignedIn { get; private set; }

    public void SignIn(Action<bool>? answered = null) =>
        ServicePrompts.Ask(
            new("game_services", "", "sign_in", "cancel")
            {
                Answered = choice => answered?.Invoke(IsSignedIn = choice == "sign_in"),
            }
        );

    public void ReportScore(string board, long score)
    {
        if (IsSignedIn)
            bestScores[board] = Math.Max(score, bestScores.GetValueOrDefault(board, long.MinValue));
    }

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
