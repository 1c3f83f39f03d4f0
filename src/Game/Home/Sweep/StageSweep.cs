using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Home;

/// <summary>
/// Sweeps stages, which means to repeat them without a battle. The player must have won the stage with all stars. Each
/// sweep costs a ticket, and it pays half the coins of a win and one of the stage's materials.
/// </summary>
public static class StageSweep
{
    const double CoinShare = 0.5;
    public const int MaxSweeps = 10;

    /// <summary>Returns the coins for one sweep.</summary>
    public static double GetCoins(StageId stage) => BattlePayout.AddCoinBonus(stage.Coins * CoinShare);

    /// <summary>Returns the IDs of the materials in a stage. Each sweep pays one of them at random.</summary>
    public static IReadOnlyList<int> GetMaterialIds(StageId stage) => stage.Level?.GetListMaterialID() ?? [];

    /// <summary>Returns whether the player has won the stage with all stars.</summary>
    public static bool CanSweep(StageId stage) =>
        StageResult.Get(stage) is { IsOpen: true, Stars: StageResult.MaxStars };

    /// <summary>The number of sweeps for which the player has tickets, but at most <see cref="MaxSweeps"/>.</summary>
    public static int AvailableSweeps => Math.Min(Player.raidTicket, MaxSweeps);

    /// <summary>
    /// Takes the tickets and adds the rewards. Returns the rewards for display, or an empty list if the player can't
    /// sweep the stage that often.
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
