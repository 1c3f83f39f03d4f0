namespace Tolvane.QV.Home;

/// <summary>
/// Lets those speak up who wait in <see cref="HomePrompts"/>: at most two before the player does something, the second when
/// the first is closed. A lesson, the way back from a mode and a new place come alone.
/// </summary>
public sealed class HomePromptQueue : Component
{
    const double SettleSeconds = 1;
    const double BetweenSeconds = 0.4;
    const int MaxPrompts = 2;

    /// <summary>Until the night's gifts have spoken: a lesson or a new place that takes their turn only puts them off.</summary>
    internal static readonly Stored<bool> JustStarted = Stored.Run("GameStartOver", true);

    /// <summary>The other visits come from battles.</summary>
    readonly bool first = JustStarted.Value;

    /// <summary>The player looks at the home screen and nothing else.</summary>
    internal static bool IsPlayerIdle =>
        HomeController.instance is { curHomeTab: HomeTab.Fight }
        && !Game.onTutorial
        && PopupManager.Top is null
        && !MainController.GetInstance().IsChangingScene;

    protected override void OnStart() => Run(RunQueue());

    /// <summary>Another computer may send its save at any moment. That question can't wait for the next visit: until then both saves go on.</summary>
    IEnumerator<Wait> RunQueue()
    {
        yield return Wait.All(ShowPrompts());
        while (true)
        {
            yield return Wait.Until(static () => IsPlayerIdle);
            yield return Wait.Seconds(SettleSeconds);
            if (
                IsPlayerIdle
                && HomePrompts.ByPriority.FirstOrDefault(static one =>
                    one.Priority == HomePromptPriority.Account && one.IsPending()
                )
                    is { } question
            )
                question.Open();
        }
    }

    IEnumerator<Wait> ShowPrompts()
    {
        yield return Wait.Until(static () => HomeController.instance is { curHomeTab: not HomeTab.Nothing });
        // The way back leads on from any tab: later it would take the player away from what he has opened himself.
        if (
            HomeController.instance is { curHomeTab: not HomeTab.Fight }
            && HomePrompts.ByPriority.FirstOrDefault(static one =>
                one.Priority == HomePromptPriority.Return && one.IsPending()
            )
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
        foreach (var greeting in HomePrompts.ByPriority)
        {
            if (!IsPlayerIdle || said == MaxPrompts)
                yield break;
            if (!CanOpen(greeting.Priority, said) || !greeting.IsPending())
                continue;
            greeting.Open();
            said++;
            if (greeting.Priority <= HomePromptPriority.Introduction)
                yield break;
            JustStarted.Value = false;
            yield return Wait.RealSeconds(BetweenSeconds);
            yield return Wait.Until(static () =>
                IsPlayerIdle || HomeController.instance is not { curHomeTab: HomeTab.Fight }
            );
            yield return Wait.RealSeconds(BetweenSeconds);
        }
        JustStarted.Value = false;
    }

    bool CanOpen(HomePromptPriority rank, int said) =>
        rank switch
        {
            <= HomePromptPriority.Introduction => said == 0,
            HomePromptPriority.Rating => said == 0,
            _ => first,
        };
}
