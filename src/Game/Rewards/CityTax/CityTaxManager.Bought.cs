using System.Globalization;

namespace Tolvane.QV.Rewards;

// Five times the tax for money. The store may answer late, even at the next start, so what the player pressed for is written down.
public sealed partial class CityTaxManager
{
    public const int TaxPack = 600, GiftPack = 601, AllPack = 602;
    public const int Bought = 5;

    /// <summary>The cities that the player wants to pay for, and what they owed him then.</summary>
    sealed class Order(string name)
    {
        public readonly Stored<string> Cities = Stored.Player(name, "");
        public readonly Stored<double> Coins = Stored.Player($"{name}Coins", 0d), Scrap = Stored.Player($"{name}Scrap", 0d), Research = Stored.Player($"{name}Research", 0d);
    }
    static readonly Order one = new("citytax.wantedOne"), every = new("citytax.wanted");
    static Order OrderOf(int pack) => pack == AllPack ? every : one;
    static readonly Stored<int> wantedGift = Stored.Player("citytax.wantedGift", 1);

    static CityTaxModel GiftCity => DesignAsset.Get<CityTaxAssetData>().GetCityWithID(wantedGift.Value)!;
    IReadOnlyList<CityTaxModel> Wanted(int pack) => [.. Open.Where(city => OrderOf(pack).Cities.Value.Split(',').Contains(city.id.ToString(CultureInfo.InvariantCulture)))];

    /// <summary>The player is about to pay for the tax of these cities.</summary>
    public void Want(IReadOnlyList<CityTaxModel> cities, int pack)
    {
        var order = OrderOf(pack);
        order.Cities.Value = string.Join(',', cities.Select(static city => city.id));
        (order.Coins.Value, order.Scrap.Value, order.Research.Value) = Owed(cities);
    }
    public static void WantGift(CityTaxModel city) => wantedGift.Value = city.id;

    /// <summary>At least what was seen when the player pressed, though time went on or the tax was taken meanwhile.</summary>
    public IEnumerable<Reward> BoughtTax(int pack)
    {
        var (coins, scrap, research) = Owed(Wanted(pack));
        var order = OrderOf(pack);
        return Sold(new(Math.Max(coins, order.Coins.Value), Math.Max(scrap, order.Scrap.Value), Math.Max(research, order.Research.Value)), pack).Rewards;
    }
    public static IEnumerable<Reward> BoughtGift => GiftOf(GiftCity, Bought).Select(static gift => gift.Kind == BonusItems.BonusItemType.Coins ? gift.AtLeast(Wins(GiftPack)) : gift);

    /// <summary>Five times the tax, and never fewer coins than supplies at that price bring.</summary>
    public static CityTax Sold(CityTax tax, int pack)
    {
        var all = tax * Bought;
        return all with { Coins = Math.Max(all.Coins, LeastCoins(pack)) };
    }
    public static double LeastCoins(int pack) => Worth.Coins(0, Wins(pack));
    /// <summary>The smallest supplies cost as much as the tax of all cities; that of one costs half.</summary>
    static double Wins(int pack) => GameConstant.resourceFactor[0] / (pack == AllPack ? 1 : 2);

    /// <summary>It is paid and given.</summary>
    public void EndBoughtTax(int pack) { foreach (var city in Wanted(pack)) Take(city); }
    public void EndBoughtGift()
    {
        var row = GetCityTaxSaveModel(GiftCity.id);
        row.dailyBonus = 0;
        SaveCityTaxDBData(row);
    }
}
