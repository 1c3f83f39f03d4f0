using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Home;

/// <summary>
/// Sweeps stages, which means to repeat them without a battle. The player must have won the stage with all stars. Each
/// sweep costs a ticket, and it pays half the coins of a win and one of the stage's materials.
/// </summary>
public static class StageSweep
{
    const double CoinFraction = 0.5;
    public const int MaxSweeps = 10;

    /// <summary>Returns the number of coins that the player gets for repeating a stage once without a battle.</summary>
    public static double GetCoins(StageId stage) => BattlePayout.AddCoinBonus(stage.Coins * CoinFraction);

    /// <summary>
    /// Returns the IDs of the crafting materials that the player can get in a stage. Each time the stage is repeated
    /// without a battle, the player gets one of them at random.
    /// </summary>
    public static IReadOnlyList<int> GetMaterialIds(StageId stage) => stage.Level?.GetListMaterialID() ?? [];

    /// <summary>
    /// Returns whether the player can repeat a stage without a battle, which requires an earlier win with all stars.
    /// Doesn't check whether the player has tickets for it.
    /// </summary>
    public static bool CanSweep(StageId stage) =>
        StageResult.From(stage) is { IsOpen: true, Stars: StageResult.MaxStars };

    /// <summary>
    /// The number of times that the player can currently repeat a stage without a battle. This is the number of the
    /// player's tickets, but at most <see cref="MaxSweeps"/>.
    /// </summary>
    public static int AvailableSweeps => Math.Min(Player.raidTicket, MaxSweeps);

    /// <summary>
    /// Repeats a stage the given number of times without a battle, for one ticket each. Returns the rewards that the
    /// player has received, or an empty list if the player has too few tickets or stars.
    /// </summary>
    public static IReadOnlyList<RewardView> Sweep(StageId stage, int times)
    {
        if (times < 1 || Player.raidTicket < times || !CanSweep(stage))
            return [];
        Player.DecreaseRaidTicket(times);
        return Reward.Give(DrawRewards(stage, times), CurrencySource.EndCampaign);
    }

    static IEnumerable<Reward> DrawRewards(StageId stage, int times)
    {
        yield return new(Kind.Coins, GetCoins(stage) * times);
        if (GetMaterialIds(stage) is not { Count: > 0 } materials)
            yield break;
        foreach (
            var group in Enumerable.Range(0, times).Select(_ => GameRandom.Pick(materials)).GroupBy(static id => id)
        )
            yield return new(Kind.Material, group.Count(), group.Key);
    }
}
