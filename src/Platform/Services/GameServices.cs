using System.Globalization;

namespace Tolvane.QV.Platform;

/// <summary>Stand-in for the platform's leaderboards.</summary>
public sealed class GameServices
{
    readonly Dictionary<string, long> best = [];

    /// <summary>A build for a system that has such a service says so; nobody else is shown a way to it.</summary>
    public static bool IsThere { get; set; }
    public static GameServices Instance => Singletons.Get<GameServices>();

    public bool SignedIn { get; private set; }

    public void SignIn(Action<bool>? answered = null) =>
        Cards.Ask(
            new("game_services", "", "sign_in", "cancel")
            {
                Answered = choice => answered?.Invoke(SignedIn = choice == "sign_in"),
            }
        );

    public void Report(string board, long score)
    {
        if (SignedIn)
            best[board] = Math.Max(score, best.GetValueOrDefault(board, long.MinValue));
    }

    public void Show(string board) =>
        Cards.Ask(
            new(
                "leaderboard",
                best.TryGetValue(board, out var score) ? score.ToString(CultureInfo.InvariantCulture) : "-",
                "close"
            )
            {
                Answered = _ => { },
            }
        );
}
