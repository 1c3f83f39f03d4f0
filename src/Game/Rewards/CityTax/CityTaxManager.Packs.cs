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

    /// <summary>
    /// Returns the IDs of the cities as text, separated by commas. The text is stored with the order when the player
    /// buys a pack.
    /// </summary>
    public static string FormatCityIds(params IEnumerable<CityTaxModel> cities) =>
        string.Join(',', cities.Select(static city => city.id));

    static List<CityTaxModel> ParseCities(string cityIds) =>
        AllCities.FindAll(city => cityIds.Split(',').Contains(city.id.ToString(CultureInfo.InvariantCulture)));

    /// <summary>
    /// Returns the contents of a pack that sells the tax of cities, multiplied by five. <paramref name="packId"/> is
    /// <see cref="TaxPack"/> or <see cref="AllCitiesPack"/>. <paramref name="cityIds"/> contains the IDs of the cities,
    /// separated by commas.
    /// </summary>
    public IEnumerable<Reward> GetTaxPackContents(int packId, string cityIds) =>
        MultiplyForPack(GetTotalTax(ParseCities(cityIds)), packId).Rewards;

    /// <summary>Returns the contents of a pack that sells the daily gift of a city, multiplied by five.</summary>
    /// <param name="cityId">
    /// The ID of the city as text, as stored with the order. If it was lost, the pack contains the gift of the first
    /// city.
    /// </param>
    public static IEnumerable<Reward> GetGiftPackContents(string cityId) =>
        ParseCities(cityId)
            .DefaultIfEmpty(AllCities[0])
            .SelectMany(static city => GetDailyGift(city, PurchaseFactor))
            .Select(static gift =>
                gift.Kind == BonusItems.BonusItemType.Coins ? gift.WorthAtLeast(GetMinPackValueInWins(GiftPack)) : gift
            );

    /// <summary>
    /// Returns the tax in a purchased pack, which is five times <paramref name="tax"/>. It contains at least as many
    /// coins as <see cref="GetMinPackCoins"/> returns for the pack.
    /// </summary>
    public static CityTax MultiplyForPack(CityTax tax, int packId)
    {
        var multiplied = tax * PurchaseFactor;
        return multiplied with { Coins = Math.Max(multiplied.Coins, GetMinPackCoins(packId)) };
    }

    /// <summary>
    /// Returns the minimum number of coins in a pack that sells the tax or the daily gift of cities.
    /// <paramref name="packId"/> is <see cref="TaxPack"/>, <see cref="GiftPack"/> or <see cref="AllCitiesPack"/>.
    /// </summary>
    public static double GetMinPackCoins(int packId) => CurrencyValue.GetCoinsForWins(0, GetMinPackValueInWins(packId));

    /// <summary>
    /// Returns the minimum value of a pack with the tax or the daily gift of cities, measured in wins. For example, 5
    /// stands for the coins that the player earns with five wins.
    /// </summary>
    static double GetMinPackValueInWins(int packId) =>
        GameConstant.resourceFactor[0] / (packId == AllCitiesPack ? 1 : 2);

    /// <summary>
    /// Marks the tax of cities as collected, without giving it to the player. Called when the player has bought the tax
    /// in a pack. <paramref name="cityIds"/> contains the IDs of the cities, separated by commas.
    /// </summary>
    public void MarkTaxAsCollected(string cityIds)
    {
        foreach (var city in ParseCities(cityIds))
            CollectTax(city);
    }

    /// <summary>
    /// Marks the daily gifts of cities as claimed, without giving them to the player. Called when the player has bought
    /// the gifts in a pack. <paramref name="cityIds"/> contains the IDs of the cities, separated by commas.
    /// </summary>
    public void MarkGiftsAsClaimed(string cityIds)
    {
        foreach (var row in ParseCities(cityIds).Select(city => GetCityTaxSaveModel(city.id)))
        {
            row.dailyBonus = 0;
            SaveCityTaxDBData(row);
        }
    }
}
