using System.Globalization;

namespace Tolvane.QV.Rewards;

// Five times the tax for money. The order names the cities, since the store may answer late, even at the next start.
public sealed partial class CityTaxManager
{
    public const int TaxPack = 600;
    public const int GiftPack = 601;
    public const int AllPack = 602;
    public const int Bought = 5;

    /// <summary>For the order of who pays for them.</summary>
    public static string Name(params IEnumerable<CityTaxModel> cities) =>
        string.Join(',', cities.Select(static city => city.id));

    static List<CityTaxModel> Named(string cities) =>
        Design.FindAll(city => cities.Split(',').Contains(city.id.ToString(CultureInfo.InvariantCulture)));

    public IEnumerable<Reward> BoughtTax(int pack, string cities) => Sold(Owed(Named(cities)), pack).Rewards;

    public static IEnumerable<Reward> BoughtGift(string city) =>
        Named(city)
            .SelectMany(static city => GiftOf(city, Bought))
            .Select(static gift => gift.Kind == BonusItems.BonusItemType.Coins ? gift.AtLeast(Wins(GiftPack)) : gift);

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
    public void EndBoughtTax(string cities)
    {
        foreach (var city in Named(cities))
            Take(city);
    }

    public void EndBoughtGift(string cities)
    {
        foreach (var row in Named(cities).Select(city => GetCityTaxSaveModel(city.id)))
        {
            row.dailyBonus = 0;
            SaveCityTaxDBData(row);
        }
    }
}
