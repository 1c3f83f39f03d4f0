namespace Tolvane.QV.Rewards;

/// <summary>Describes how a kind of reward is shown and given.</summary>
/// <param name="CreateView">
/// Returns the appearance of a reward. Returns null if the reward doesn't exist, in which case it isn't given.
/// </param>
/// <param name="Give">Adds a reward to the save.</param>
/// <param name="MaxAmount">
/// The maximum amount to give at once. It only limits the damage of errors, as no feature gives more.
/// </param>
sealed record RewardKind(Func<Reward, RewardView?> CreateView, Action<Reward, CurrencySource> Give, double MaxAmount)
{
    /// <summary>Whether this kind of reward is a currency, which has an amount but no ID.</summary>
    public bool IsCurrency { get; init; }

    /// <summary>
    /// A function that returns the rewards in a container, such as a pack. They are given instead of the container.
    /// Null for other kinds of rewards.
    /// </summary>
    public Func<Reward, IEnumerable<Reward>>? GetContents { get; init; }

    public RewardView? GetView(Reward reward) => CreateView(reward) is { } view ? view with { Reward = reward } : null;
}
