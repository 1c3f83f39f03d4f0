using static Tolvane.QV.Data.SaleNeed;

namespace Tolvane.QV.Shop;

/// <summary>
/// The selection of the pack for the daily sale. It depends on what the player lacks most. If that is the same as in
/// the previous sale, the new one offers another kind of pack.
/// </summary>
static class SaleChoice
{
    const int CoinPack = 300;
    const int GemPack = 302;
    const int AllyPack = 304;
    const int EpicItem = 308;
    const int LegendaryItem = 311;

    /// <summary>
    /// Returns the ID of the pack for the daily sale, and what the player needs most, such as coins.
    /// <paramref name="zoneNumber"/> is the player's campaign zone. The pack contains what the player needs, unless
    /// <paramref name="previousSale"/> was for the same need.
    /// </summary>
    /// <param name="hasNeed">Returns whether the player has too little of something.</param>
    /// <param name="previousSale">The previous daily sale, or null if there was none.</param>
    public static (int PackId, SaleNeed Need) SelectPack(
        int zoneNumber,
        int mainHeroId,
        Predicate<SaleNeed> hasNeed,
        PackSaleOffDBModel? previousSale
    )
    {
        var tier = Array.Find(DesignAsset.Get<SaleAssetData>().tiers, tier => zoneNumber <= tier.upToZone)!;
        var order = tier.order;
        var cycle = tier.circle;
        var need = Array.Find(order, hasNeed);
        if (need == 0)
            need = GameRandom.Pick(order);
        var kind =
            previousSale?.userType == (int)need
                ? cycle[(Array.IndexOf(cycle, GetNeed(previousSale.packID)) + 1) % cycle.Length]
                : need;
        return (DrawPack(kind, zoneNumber, mainHeroId), need);
    }

    static SaleNeed GetNeed(int packId) =>
        packId switch
        {
            < GemPack => Coins,
            < AllyPack => Gems,
            < EpicItem => Allies,
            _ => Weapons,
        };

    static int DrawPack(SaleNeed kind, int zoneNumber, int mainHeroId) =>
        kind switch
        {
            Coins => GameRandom.Range(CoinPack, GemPack),
            Gems => GameRandom.Range(GemPack, AllyPack),
            Allies => GameRandom.Range(AllyPack, EpicItem),
            // Heroes 2 and 3 use different weapons from the other heroes.
            _ => (zoneNumber > 5 ? LegendaryItem : EpicItem) + (mainHeroId is 2 or 3 ? mainHeroId - 1 : 0),
        };
}
