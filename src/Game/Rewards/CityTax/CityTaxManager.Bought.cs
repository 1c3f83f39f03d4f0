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

    static List<CityTaxModel> ParseCities(string cityIds) =>
        AllCities.FindAll(city => cityIds.Split(',').Contains(city.id.ToString(CultureInfo.InvariantCulture)));

    /// <summary>Returns the rewards of a tax pack.</summary>
    /// <param name="cityIds">The IDs of the cities as text, as stored with the order.</param>
    public IEnumerable<Reward> GetPurchasedTax(int packId, string cityIds) =>
        MultiplyForPack(GetTotalTax(ParseCities(cityIds)), packId).Rewards;

    /// <summary>Returns the rewards of a gift pack.</summary>
    /// <param name="cityId">The ID of the city as text, as stored with the order.</param>
    public static IEnumerable<Reward> GetPurchasedGift(string cityId) =>
        ParseCities(cityId)
            .SelectMany(static city => GetGifts(city, PurchaseFactor))
            .Select(static gift =>
                gift.Kind == BonusItems.BonusItemType.Coins ? gift.AtLeastWins(GetPackWorthInWins(GiftPack)) : gift
            );

    /// <summary>
    /// Returns the tax that a pack gives. It is multiplied by five, with at least <see cref="GetMinCoins"/> coins.
    /// </summary>
    public static CityTax MultiplyForPack(CityTax tax, int packId)
    {
        var multiplied = tax * PurchaseFactor;
        return multiplied with { Coins = Math.Max(multiplied.Coins, GetMinCoins(packId)) };
    }

    /// <summary>Returns the minimum number of coins that a pack gives.</summary>
    public static double GetMinCoins(int packId) => CurrencyValue.GetScaledCoins(0, GetPackWorthInWins(packId));

    /// <summary>
    /// Returns the minimum contents of a pack, as the number of wins that pay the same. A supply pack of the same price
    /// contains as much.
    /// </summary>
    static double GetPackWorthInWins(int packId) => GameConstant.resourceFactor[0] / (packId == AllCitiesPack ? 1 : 2);

    /// <summary>Resets the tax of the cities. Called when the player has paid for it in a pack.</summary>
    public void FinishTaxPurchase(string cityIds)
    {
        foreach (var city in ParseCities(cityIds))
            CollectTax(city);
    }

    /// <summary>
    /// Marks the daily gifts of the cities as claimed. Called when the player has paid for them in a pack.
    /// </summary>
    public void FinishGiftPurchase(string cityIds)
    {
        foreach (var row in ParseCities(cityIds).Select(city => GetCityTaxSaveModel(city.id)))
        {
            row.dailyBonus = 0;
            SaveCityTaxDBData(row);
        }
    }
}
