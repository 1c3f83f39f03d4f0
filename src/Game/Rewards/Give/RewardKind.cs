namespace Tolvane.QV.Rewards;

/// <summary>How one kind of reward looks and how the player gets it.</summary>
/// <param name="CreateView">Null when there is no such thing; then nobody gets it.</param>
/// <param name="MaxAmount">At once; no feature gives more on purpose.</param>
sealed record RewardKind(Func<Reward, RewardView?> CreateView, Action<Reward, CurrencySource> Give, double MaxAmount)
{
    /// <summary>A currency is only an amount; of anything else an id tells which one it is.</summary>
    public bool IsMoney { get; init; }

    /// <summary>For what holds other rewards, which are given in its place.</summary>
    public Func<Reward, IEnumerable<Reward>>? Contents { get; init; }

    public RewardView? GetView(Reward reward) => CreateView(reward) is { } view ? view with { Reward = reward } : null;
}
