using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Home;

/// <summary>
/// Goes through a stage that is won with all stars once more, without a battle: for a ticket it brings half the coins of a win
/// and one of the materials that lie there.
/// </summary>
public static class StageSweep
{
    const double CoinShare = 0.5;
    public const int MaxTimes = 10;

    /// <summary>What one of them pays.</summary>
    public static double Coins(StageId place) => BattlePayout.AddCoinBonus(place.Coins * CoinShare);

    /// <summary>It also finds one of these.</summary>
    public static IReadOnlyList<int> Materials(StageId place) => place.Level?.GetListMaterialID() ?? [];

    public static bool CanSweep(StageId place) =>
        StageResult.Get(place) is { IsOpen: true, Stars: StageResult.MaxStars };

    /// <summary>How often it can be done at once.</summary>
    public static int AvailableTimes => Math.Min(Player.raidTicket, MaxTimes);

    /// <summary>Takes the tickets and gives everything. Returns what there is to see; nothing when it can't be done.</summary>
    public static IReadOnlyList<RewardView> Sweep(StageId place, int times)
    {
        if (times < 1 || Player.raidTicket < times || !CanSweep(place))
            return [];
        Player.DecreaseRaidTicket(times);
        return Reward.Give(DrawRewards(place, times), CurrencySource.EndCampaign);
    }

    static IEnumerable<Reward> DrawRewards(StageId place, int times)
    {
        yield return new(Kind.Coins, Coins(place) * times);
        if (Materials(place) is not { Count: > 0 } here)
            yield break;
        foreach (var found in Enumerable.Range(0, times).Select(_ => GameRandom.Pick(here)).GroupBy(static id => id))
            yield return new(Kind.Material, found.Count(), found.Key);
    }
}
