namespace Tolvane.QV.Rewards;

/// <summary>How one kind of reward looks and how the player gets it.</summary>
/// <param name="Look">Null when there is no such thing; then nobody gets it.</param>
/// <param name="Most">At once; no feature gives more on purpose.</param>
sealed record RewardKind(Func<Reward, RewardView?> Look, Action<Reward, CurrencySource> Give, double Most)
{
    /// <summary>A currency is only an amount; of anything else an id tells which one it is.</summary>
    public bool IsMoney { get; init; }

    /// <summary>For what holds other rewards, which are given in its place.</summary>
    public Func<Reward, IEnumerable<Reward>>? Contents { get; init; }

    public RewardView? View(Reward reward) => Look(reward) is { } view ? view with { Reward = reward } : null;
}
