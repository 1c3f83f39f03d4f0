using System.Globalization;

namespace Tolvane.QV.Shop;

/// <summary>
/// The daily sale, which offers one pack at a lower price. The pack is selected by what the player needs most.
/// </summary>
public sealed class SaleOffManager
{
    const int FewGems = 100;
    const int CoinsPerZone = 20000;
    const int FewWins = 5;
    const int MaxGemShortages = 10;

    /// <summary>The sales of all days so far.</summary>
    public readonly List<PackSaleOffDBModel> listSaleOffDBModel = PlayerManager
        .GetInstance()
        .ds.connection.Table<PackSaleOffDBModel>()
        .ToList();
    static string Today => Now.ToString(PlayerManager.DATE_FORMAT, CultureInfo.InvariantCulture);

    /// <summary>Today's sale, or null if no pack has been selected yet.</summary>
    public PackSaleOffDBModel? curSaleOffDBModel => listSaleOffDBModel.Find(static sale => sale.dateCreate == Today);

    /// <summary>
    /// Returns the pack of today's sale, which is selected by the first call of the day. Returns null if the player has
    /// already bought the pack, if its items have been removed, or if the operators have switched off the sales.
    /// </summary>
    public Offer? GetCurrentOffer()
    {
        if (!RemoteSettingSaveGame.GetInstance().saleOff)
            return null;
        var sale = curSaleOffDBModel ?? CreateSaleOffPack(Today);
        var pack = ListIAPManager.GetInstance().GetInAppModelWithPackID(sale.packID);
        return sale.buy == 0 && pack is { iapType: IAPType.Resource } or { listBonusItems.Count: > 0 }
            ? new(pack, Now.Date.AddDays(1))
            : null;
    }

    public static SaleOffManager GetInstance() => Singletons.Get<SaleOffManager>();

    public void SaveSaleOffDBModel(PackSaleOffDBModel sale) => PlayerManager.GetInstance().SaveRow(sale);

    /// <summary>Called when the player has bought a pack. Ends today's sale if it offered that pack.</summary>
    public void OnPackSold(int packID)
    {
        if (curSaleOffDBModel is not { } sale || sale.packID != packID)
            return;
        sale.buy = sale.finish = 1;
        SaveSaleOffDBModel(sale);
    }

    PackSaleOffDBModel CreateSaleOffPack(string today)
    {
        var (pack, need) = SaleChoice.SelectPack(
            Player.zoneID,
            Player.mainHero,
            Lacks,
            listSaleOffDBModel.LastOrDefault()
        );
        var lastId = listSaleOffDBModel.Select(other => other.id).DefaultIfEmpty().Max();
        var sale = new PackSaleOffDBModel
        {
            id = lastId + 1,
            packID = pack,
            userType = (int)need,
            dateCreate = today,
        };
        listSaleOffDBModel.Add(sale);
        SaveSaleOffDBModel(sale);
        return sale;
    }

    static bool Lacks(SaleNeed need) =>
        need switch
        {
            SaleNeed.Gems => Player.diamond < FewGems || UserDetailManager.GemShortages.Value > MaxGemShortages,
            SaleNeed.Coins => Player.money < CurrencyValue.GetCoinsForWins(Player.zoneID * CoinsPerZone, FewWins),
            SaleNeed.Allies => Player.zoneID >= 3 && PlayerManager.GetInstance().GetNumbAlliesEpic() < 2,
            _ => Owned.GetNumbEpicItem() < Player.zoneID,
        };
}
