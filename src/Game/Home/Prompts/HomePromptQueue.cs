namespace Tolvane.QV.Home;

/// <summary>
/// Opens the popups that are registered in <see cref="HomePrompts"/> when the home screen appears. At most two open per
/// visit, the second after the first was closed. Anything up to <see cref="HomePromptPriority.Introduction"/> opens
/// alone.
/// </summary>
public sealed class HomePromptQueue : Component
{
    const double SettleSeconds = 1;
    const double BetweenSeconds = 0.4;
    const int MaxPrompts = 2;

    /// <summary>
    /// Whether the popups for the start of the game are still due. If a tutorial or an introduction takes their place,
    /// they open on the next visit.
    /// </summary>
    internal static readonly Stored<bool> HasStartPrompts = Stored.ForSession("GameStartOver", true);

    /// <summary>Whether popups for the start of the game can open on this visit.</summary>
    readonly bool isFirstVisit = HasStartPrompts.Value;

    /// <summary>
    /// Whether a popup can open without interrupting the player. True if the battle tab is open and there is no other
    /// popup, tutorial or change of scene.
    /// </summary>
    internal static bool IsPlayerIdle => HomeController.instance is { curHomeTab: HomeTab.Fight } && IsNothingOpen;

    /// <summary>
    /// Whether there is no popup, tutorial, prompt of an external service or change of scene. The tab doesn't matter.
    /// </summary>
    static bool IsNothingOpen =>
        !Game.onTutorial
        && PopupManager.Top is null
        && ServicePrompts.Pending.Count == 0
        && !MainController.GetInstance().IsChangingScene;

    protected override void OnStart()
    {
        Run(ShowPrompts());
        Run(WatchForOtherSave());
    }

    /// <summary>
    /// Waits for a different save from another computer, and asks the player which one to keep.
    /// </summary>
    static IEnumerator<Wait> WatchForOtherSave()
    {
        // The question can't wait until the player returns to the battle tab, because both saves would continue to
        // change.
        while (true)
        {
            yield return Wait.Until(static () => IsNothingOpen);
            yield return Wait.Seconds(SettleSeconds);
            if (
                IsNothingOpen
                && HomePrompts.ByPriority.FirstOrDefault(static prompt =>
                    prompt.Priority == HomePromptPriority.Account && prompt.IsPending()
                )
                    is { } question
            )
                question.Open();
        }
    }

    /// <summary>Opens the popups that are due when the home screen appears.</summary>
    IEnumerator<Wait> ShowPrompts()
    {
        yield return Wait.Until(static () => HomeController.instance is { curHomeTab: not HomeTab.Nothing });
        // Open the page of the mode that the player returns from, even from another tab. Later, it would interrupt the
        // player.
        if (
            HomeController.instance is { curHomeTab: not HomeTab.Fight }
            && HomePrompts.ByPriority.FirstOrDefault(static prompt =>
                prompt.Priority == HomePromptPriority.Return && prompt.IsPending()
            )
                is { } returnPrompt
        )
        {
            returnPrompt.Open();
            yield break;
        }
        // If the home screen opens on another tab or with a page, the popups wait until the player returns to the battle
        // tab.
        yield return Wait.Until(static () => IsPlayerIdle);
        yield return Wait.Seconds(SettleSeconds);
        var openedCount = 0;
        foreach (var prompt in HomePrompts.ByPriority)
        {
            if (!IsPlayerIdle || openedCount == MaxPrompts)
                yield break;
            if (!CanOpen(prompt.Priority, openedCount) || !prompt.IsPending())
                continue;
            prompt.Open();
            openedCount++;
            if (prompt.Priority <= HomePromptPriority.Introduction)
                yield break;
            HasStartPrompts.Value = false;
            yield return Wait.RealSeconds(BetweenSeconds);
            yield return Wait.Until(static () =>
                IsPlayerIdle || HomeController.instance is not { curHomeTab: HomeTab.Fight }
            );
            yield return Wait.RealSeconds(BetweenSeconds);
        }
        HasStartPrompts.Value = false;
    }

    bool CanOpen(HomePromptPriority priority, int openedCount) =>
        priority switch
        {
            <= HomePromptPriority.Introduction => openedCount == 0,
            HomePromptPriority.Rating => openedCount == 0,
            _ => isFirstVisit,
        };
}
