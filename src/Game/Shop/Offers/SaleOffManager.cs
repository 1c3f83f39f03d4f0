using System.Globalization;

namespace Tolvane.QV.Shop;

/// <summary>One pack a day is sold for less: the one that the player needs most.</summary>
public sealed class SaleOffManager
{
    const int FewGems = 100, CoinsOfZone = 20000, FewWins = 5, OftenWithoutGems = 10;

    public readonly List<PackSaleOffDBModel> listSaleOffDBModel = PlayerManager.GetInstance().ds.connection.Table<PackSaleOffDBModel>().ToList();
    /// <summary>Today's sale; none while sales are switched off.</summary>
    public PackSaleOffDBModel? curSaleOffDBModel
    {
        get
        {
            var today = Offer.Now.ToString(PlayerManager.DATE_FORMAT, CultureInfo.InvariantCulture);
            return RemoteSettingSaveGame.GetInstance().saleOff ? listSaleOffDBModel.Find(sale => sale.dateCreate == today) ?? CreateSaleOffPack(today) : null;
        }
    }
    /// <summary>The same while it can be bought.</summary>
    public Offer? Today => curSaleOffDBModel is { buy: 0 } sale ? new(ListIAPManager.GetInstance().GetInAppModelWithPackID(sale.packID)!, Offer.Now.Date.AddDays(1)) : null;

    public static SaleOffManager GetInstance() => Singletons.Get<SaleOffManager>();

    public void SaveSaleOffDBModel(PackSaleOffDBModel sale) => PlayerManager.GetInstance().SaveRow(sale);

    /// <summary>To be told of every pack that was bought; ends the sale when it was today's.</summary>
    public void Sold(int packID)
    {
        if (curSaleOffDBModel is not { } sale || sale.packID != packID) return;
        sale.buy = sale.finish = 1;
        SaveSaleOffDBModel(sale);
    }

    PackSaleOffDBModel CreateSaleOffPack(string today)
    {
        var (pack, need) = SaleChoice.Choose(Player.zoneID, Player.mainHero, Lacks, listSaleOffDBModel.LastOrDefault());
        var last = listSaleOffDBModel.Select(other => other.id).DefaultIfEmpty().Max();
        var sale = new PackSaleOffDBModel { id = last + 1, packID = pack, userType = (int)need, dateCreate = today };
        listSaleOffDBModel.Add(sale);
        SaveSaleOffDBModel(sale);
        return sale;
    }

    static bool Lacks(SaleNeed need) => need switch
    {
        SaleNeed.Gems => Player.diamond < FewGems || UserDetailManager.WithoutGems.Value > OftenWithoutGems,
        SaleNeed.Coins => Player.money < Worth.Coins(Player.zoneID * CoinsOfZone, FewWins),
        SaleNeed.Allies => Player.zoneID >= 3 && PlayerManager.GetInstance().GetNumbAlliesEpic() < 2,
        _ => Owned.GetNumbEpicItem() < Player.zoneID,
    };
}
