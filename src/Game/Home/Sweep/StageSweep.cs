using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Home;

/// <summary>
/// Goes through a stage that is won with all stars once more, without a battle: for a ticket it brings half the coins of a win
/// and one of the materials that lie there.
/// </summary>
public static class StageSweep
{
    const double CoinShare = 0.5;
    public const int Most = 10;

    /// <summary>What one of them pays.</summary>
    public static double Coins(StagePlace place) => BattlePay.Raised(place.Coins * CoinShare);

    /// <summary>It also finds one of these.</summary>
    public static IReadOnlyList<int> Materials(StagePlace place) => place.Level?.GetListMaterialID() ?? [];

    public static bool IsOpen(StagePlace place) =>
        StageResult.Of(place) is { IsOpen: true, Stars: StageResult.Complete };

    /// <summary>How often it can be done at once.</summary>
    public static int Times => Math.Min(Player.raidTicket, Most);

    /// <summary>Takes the tickets and gives everything. Returns what there is to see; nothing when it can't be done.</summary>
    public static IReadOnlyList<RewardView> Do(StagePlace place, int times)
    {
        if (times < 1 || Player.raidTicket < times || !IsOpen(place))
            return [];
        Player.DecreaseRaidTicket(times);
        return Reward.Give(Find(place, times), CurrencySource.EndCampaign);
    }

    static IEnumerable<Reward> Find(StagePlace place, int times)
    {
        yield return new(Kind.Coins, Coins(place) * times);
        if (Materials(place) is not { Count: > 0 } here)
            yield break;
        foreach (var found in Enumerable.Range(0, times).Select(_ => Chance.Pick(here)).GroupBy(static id => id))
            yield return new(Kind.Material, found.Count(), found.Key);
    }
}
