using System.Globalization;

namespace Tolvane.QV.Shop;

/// <summary>One pack a day is sold for less: the one that the player needs most.</summary>
public sealed class SaleOffManager
{
    const int FewGems = 100;
    const int CoinsPerZone = 20000;
    const int FewWins = 5;
    const int OftenWithoutGems = 10;

    public readonly List<PackSaleOffDBModel> listSaleOffDBModel = PlayerManager
        .GetInstance()
        .ds.connection.Table<PackSaleOffDBModel>()
        .ToList();
    static string Today => Now.ToString(PlayerManager.DATE_FORMAT, CultureInfo.InvariantCulture);

    /// <summary>Today's sale, once it is chosen.</summary>
    public PackSaleOffDBModel? curSaleOffDBModel => listSaleOffDBModel.Find(static sale => sale.dateCreate == Today);

    /// <summary>Chooses one on each day, and offers it while it can be bought; none while sales are switched off.</summary>
    public Offer? GetCurrentOffer()
    {
        if (!RemoteSettingSaveGame.GetInstance().saleOff)
            return null;
        return (curSaleOffDBModel ?? CreateSaleOffPack(Today)) is { buy: 0 } sale
            ? new(ListIAPManager.GetInstance().GetInAppModelWithPackID(sale.packID)!, Now.Date.AddDays(1))
            : null;
    }

    public static SaleOffManager GetInstance() => Singletons.Get<SaleOffManager>();

    public void SaveSaleOffDBModel(PackSaleOffDBModel sale) => PlayerManager.GetInstance().SaveRow(sale);

    /// <summary>To be told of every pack that was bought; ends the sale when it was today's.</summary>
    public void OnPackSold(int packID)
    {
        if (curSaleOffDBModel is not { } sale || sale.packID != packID)
            return;
        sale.buy = sale.finish = 1;
        SaveSaleOffDBModel(sale);
    }

    PackSaleOffDBModel CreateSaleOffPack(string today)
    {
        var (pack, need) = SaleChoice.Choose(Player.zoneID, Player.mainHero, Lacks, listSaleOffDBModel.LastOrDefault());
        var last = listSaleOffDBModel.Select(other => other.id).DefaultIfEmpty().Max();
        var sale = new PackSaleOffDBModel
        {
            id = last + 1,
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
            SaleNeed.Gems => Player.diamond < FewGems || UserDetailManager.GemShortages.Value > OftenWithoutGems,
            SaleNeed.Coins => Player.money < CurrencyValue.Coins(Player.zoneID * CoinsPerZone, FewWins),
            SaleNeed.Allies => Player.zoneID >= 3 && PlayerManager.GetInstance().GetNumbAlliesEpic() < 2,
            _ => Owned.GetNumbEpicItem() < Player.zoneID,
        };
}
