namespace Tolvane.QV.Home;

/// <summary>
/// Lets those speak up who wait in <see cref="Greetings"/>: at most two before the player does something, the second when
/// the first is closed. A lesson, the way back from a mode and a new place come alone.
/// </summary>
public sealed class GreetingQueue : Component
{
    const double SettleSeconds = 1;
    const double BetweenSeconds = 0.4;
    const int Most = 2;

    /// <summary>Until the night's gifts have spoken: a lesson or a new place that takes their turn only puts them off.</summary>
    internal static readonly Stored<bool> JustStarted = Stored.Run("GameStartOver", true);

    /// <summary>The other visits come from battles.</summary>
    readonly bool first = JustStarted.Value;

    /// <summary>The player looks at the home screen and nothing else.</summary>
    internal static bool IsQuiet =>
        HomeController.instance is { curHomeTab: HomeTab.Fight }
        && !Game.onTutorial
        && PopupManager.Top is null
        && !MainController.GetInstance().Changing;

    protected override void OnStart() => Run(Stay());

    /// <summary>Another computer may send its save at any moment. That question can't wait for the next visit: until then both saves go on.</summary>
    IEnumerator<Wait> Stay()
    {
        yield return Wait.All(Greet());
        while (true)
        {
            yield return Wait.Until(static () => IsQuiet);
            yield return Wait.Seconds(SettleSeconds);
            if (
                IsQuiet
                && Greetings.InOrder.FirstOrDefault(static one => one.Rank == GreetingRank.Account && one.Waits())
                    is { } question
            )
                question.Open();
        }
    }

    IEnumerator<Wait> Greet()
    {
        yield return Wait.Until(static () => HomeController.instance is { curHomeTab: not HomeTab.Nothing });
        // The way back leads on from any tab: later it would take the player away from what he has opened himself.
        if (
            HomeController.instance is { curHomeTab: not HomeTab.Fight }
            && Greetings.InOrder.FirstOrDefault(static one => one.Rank == GreetingRank.Return && one.Waits())
                is { } back
        )
        {
            back.Open();
            yield break;
        }
        // Whoever comes home to his heroes hears the others afterwards.
        yield return Wait.Until(static () => HomeController.instance is { curHomeTab: HomeTab.Fight });
        yield return Wait.Seconds(SettleSeconds);
        var said = 0;
        foreach (var greeting in Greetings.InOrder)
        {
            if (!IsQuiet || said == Most)
                yield break;
            if (!MaySpeak(greeting.Rank, said) || !greeting.Waits())
                continue;
            greeting.Open();
            said++;
            if (greeting.Rank <= GreetingRank.Introduction)
                yield break;
            JustStarted.Value = false;
            yield return Wait.Real(BetweenSeconds);
            yield return Wait.Until(static () =>
                IsQuiet || HomeController.instance is not { curHomeTab: HomeTab.Fight }
            );
            yield return Wait.Real(BetweenSeconds);
        }
        JustStarted.Value = false;
    }

    bool MaySpeak(GreetingRank rank, int said) =>
        rank switch
        {
            <= GreetingRank.Introduction => said == 0,
            GreetingRank.Rating => said == 0,
            _ => first,
        };
}
