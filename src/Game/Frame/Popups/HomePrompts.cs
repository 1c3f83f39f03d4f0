namespace Tolvane.QV.Frame;

/// <summary>
/// The kinds of prompts that open automatically on the home screen, from the most to the least urgent.
/// </summary>
public enum HomePromptPriority
{
    /// <summary>The question with which of two saves to continue.</summary>
    Account,

    /// <summary>The page of the game mode from which the player returns.</summary>
    Return,

    /// <summary>A tutorial, or the next battle if a tutorial leads to it.</summary>
    Lesson,
    CityTax,

    /// <summary>The presentation of a new feature by the repair drone.</summary>
    Introduction,
    DailyGift,
    Letter,

    /// <summary>The coins that the heroes have earned while the game was closed.</summary>
    Earnings,

    /// <summary>The question whether the player likes the game.</summary>
    Rating,
}

/// <summary>A prompt that opens automatically on the home screen.</summary>
/// <param name="IsPending">Returns whether there is something to show now.</param>
/// <param name="Open">Opens the prompt. The next prompt waits until all popups and tutorials are closed.</param>
public sealed record HomePrompt(HomePromptPriority Priority, Func<bool> IsPending, Action Open);

/// <summary>
/// The list of prompts that open automatically on the home screen. Register every such prompt here, so that only a few
/// of them open at each visit.
/// </summary>
public static class HomePrompts
{
    static readonly List<HomePrompt> all = [];

    /// <summary>
    /// Registers a popup or page that opens automatically on the home screen. If <paramref name="isPending"/> returns
    /// true, the home screen calls <paramref name="open"/>. Prompts with a higher priority open first.
    /// </summary>
    public static void Register(HomePromptPriority priority, Func<bool> isPending, Action open) =>
        all.Add(new(priority, isPending, open));

    /// <summary>
    /// Registers an action that opens a page when the player returns to the home screen from a battle of the type
    /// <typeparamref name="T"/>.
    /// </summary>
    public static void RegisterAfterBattle<T>(Action open)
        where T : ChosenBattle =>
        Register(
            HomePromptPriority.Return,
            static () => Game.Battle is T,
            () =>
            {
                open();
                Game.Battle = null;
            }
        );

    public static void Clear() => all.Clear();

    /// <summary>
    /// The popups and pages that are registered to open automatically on the home screen, with the most urgent ones
    /// first.
    /// </summary>
    public static IEnumerable<HomePrompt> ByPriority => all.OrderBy(static prompt => prompt.Priority);
}
