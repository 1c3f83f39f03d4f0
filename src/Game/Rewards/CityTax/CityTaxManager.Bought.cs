using System.Globalization;

namespace Tolvane.QV.Rewards;

// Five times the tax for money. The order names the cities, since the store may answer late, even at the next start.
public sealed partial class CityTaxManager
{
    public const int TaxPack = 600;
    public const int GiftPack = 601;
    public const int AllCitiesPack = 602;
    public const int PurchaseFactor = 5;

    /// <summary>For the order of who pays for them.</summary>
    public static string Name(params IEnumerable<CityTaxModel> cities) =>
        string.Join(',', cities.Select(static city => city.id));

    static List<CityTaxModel> ParseCities(string cities) =>
        AllCities.FindAll(city => cities.Split(',').Contains(city.id.ToString(CultureInfo.InvariantCulture)));

    public IEnumerable<Reward> GetPurchasedTax(int pack, string cities) =>
        MultiplyForPack(GetTotalTax(ParseCities(cities)), pack).Rewards;

    public static IEnumerable<Reward> GetPurchasedGift(string city) =>
        ParseCities(city)
            .SelectMany(static city => GetGifts(city, PurchaseFactor))
            .Select(static gift =>
                gift.Kind == BonusItems.BonusItemType.Coins ? gift.AtLeastWins(GetPackWorthInWins(GiftPack)) : gift
            );

    /// <summary>Five times the tax, and never fewer coins than supplies at that price bring.</summary>
    public static CityTax MultiplyForPack(CityTax tax, int pack)
    {
        var all = tax * PurchaseFactor;
        return all with { Coins = Math.Max(all.Coins, GetMinCoins(pack)) };
    }

    public static double GetMinCoins(int pack) => CurrencyValue.Coins(0, GetPackWorthInWins(pack));

    /// <summary>The smallest supplies cost as much as the tax of all cities; that of one costs half.</summary>
    static double GetPackWorthInWins(int pack) => GameConstant.resourceFactor[0] / (pack == AllCitiesPack ? 1 : 2);

    /// <summary>It is paid and given.</summary>
    public void FinishTaxPurchase(string cities)
    {
        foreach (var city in ParseCities(cities))
            CollectTax(city);
    }

    public void FinishGiftPurchase(string cities)
    {
        foreach (var row in ParseCities(cities).Select(city => GetCityTaxSaveModel(city.id)))
        {
            row.dailyBonus = 0;
            SaveCityTaxDBData(row);
        }
    }
}
