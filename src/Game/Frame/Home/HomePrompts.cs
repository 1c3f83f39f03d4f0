namespace Tolvane.QV.Frame;

/// <summary>What may speak up by itself as the home screen opens, the most urgent first.</summary>
public enum HomePromptPriority
{
    /// <summary>Which of two saves to go on with.</summary>
    Account,

    /// <summary>The page of the mode from which the player comes back.</summary>
    Return,

    /// <summary>A lesson, or the next battle where a lesson leads on to it.</summary>
    Lesson,
    CityTax,

    /// <summary>The drone presents a new place.</summary>
    Introduction,
    DailyGift,
    Letter,

    /// <summary>What was earned while the game was closed.</summary>
    Earnings,

    /// <summary>The question how the player likes the game.</summary>
    Rating,
}

/// <param name="IsPending">Whether there is something to say now.</param>
/// <param name="Open">Opens it. The next one may come once no popup and no lesson is open.</param>
public sealed record HomePrompt(HomePromptPriority Priority, Func<bool> IsPending, Action Open);

/// <summary>
/// Everybody who wants to speak up on the home screen stands in this one queue, which decides who may; no popup opens there
/// by itself in another way. What finds no turn waits as a bubble.
/// </summary>
public static class HomePrompts
{
    static readonly List<HomePrompt> all = [];

    public static void Register(HomePromptPriority rank, Func<bool> waits, Action open) =>
        all.Add(new(rank, waits, open));

    /// <summary>Whoever comes back from a mode finds its page open.</summary>
    public static void RegisterReturn<T>(Action open)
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

    public static IEnumerable<HomePrompt> ByPriority => all.OrderBy(static greeting => greeting.Priority);
}
