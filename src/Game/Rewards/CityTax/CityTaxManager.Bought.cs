using System.Globalization;

namespace Tolvane.QV.Rewards;

// Purchases of five times the tax. The order stores the IDs of the cities, because the store may confirm the payment
// only after a restart.
public sealed partial class CityTaxManager
{
    /// <summary>The ID of the pack with the multiplied tax of one city.</summary>
    public const int TaxPack = 600;

    /// <summary>The ID of the pack with the multiplied daily gift of one city.</summary>
    public const int GiftPack = 601;

    /// <summary>The ID of the pack with the multiplied tax of all cities.</summary>
    public const int AllCitiesPack = 602;

    /// <summary>The factor by which the packs multiply the tax or the gift.</summary>
    public const int PurchaseFactor = 5;

    /// <summary>Returns the IDs of the cities as text, to be stored with an order.</summary>
    public static string FormatCityIds(params IEnumerable<CityTaxModel> cities) =>
        string.Join(',', cities.Select(static city => city.id));

    static List<CityTaxModel> ParseCities(string cities) =>
        AllCities.FindAll(city => cities.Split(',').Contains(city.id.ToString(CultureInfo.InvariantCulture)));

    /// <summary>Returns the rewards of a tax pack.</summary>
    /// <param name="cities">The IDs of the cities as text, as stored with the order.</param>
    public IEnumerable<Reward> GetPurchasedTax(int pack, string cities) =>
        MultiplyForPack(GetTotalTax(ParseCities(cities)), pack).Rewards;

    /// <summary>Returns the rewards of a gift pack.</summary>
    /// <param name="city">The ID of the city as text, as stored with the order.</param>
    public static IEnumerable<Reward> GetPurchasedGift(string city) =>
        ParseCities(city)
            .SelectMany(static city => GetGifts(city, PurchaseFactor))
            .Select(static gift =>
                gift.Kind == BonusItems.BonusItemType.Coins ? gift.AtLeastWins(GetPackWorthInWins(GiftPack)) : gift
            );

    /// <summary>
    /// Returns the tax that a pack gives. It is multiplied by five, with at least <see cref="GetMinCoins"/> coins.
    /// </summary>
    public static CityTax MultiplyForPack(CityTax tax, int pack)
    {
        var all = tax * PurchaseFactor;
        return all with { Coins = Math.Max(all.Coins, GetMinCoins(pack)) };
    }

    /// <summary>Returns the minimum number of coins that a pack gives.</summary>
    public static double GetMinCoins(int pack) => CurrencyValue.GetScaledCoins(0, GetPackWorthInWins(pack));

    /// <summary>
    /// Returns the minimum contents of a pack, as the number of wins that pay the same. A supply pack of the same price
    /// contains as much.
    /// </summary>
    static double GetPackWorthInWins(int pack) => GameConstant.resourceFactor[0] / (pack == AllCitiesPack ? 1 : 2);

    /// <summary>Resets the tax of the cities. Called when the player has paid for it in a pack.</summary>
    public void FinishTaxPurchase(string cities)
    {
        foreach (var city in ParseCities(cities))
            CollectTax(city);
    }

    /// <summary>
    /// Marks the daily gifts of the cities as claimed. Called when the player has paid for them in a pack.
    /// </summary>
    public void FinishGiftPurchase(string cities)
    {
        foreach (var row in ParseCities(cities).Select(city => GetCityTaxSaveModel(city.id)))
        {
            row.dailyBonus = 0;
            SaveCityTaxDBData(row);
        }
    }
}
