using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

// The claim methods give the tax at once and return the rewards to show.
public sealed partial class CityTaxManager
{
    /// <summary>The number of minutes after which a city stops collecting tax until the player claims it.</summary>
    public const int MaxTaxMinutes = 120;
    public const int DoubleFactor = 2;

    /// <summary>
    /// The minimum tax per minute and the minimum daily gift, as the number of wins that pay the same. They keep cities
    /// worthwhile that were won long ago.
    /// </summary>
    const double MinWinsPerMinute = 0.001,
        MinWinsPerGift = 0.3;
    const int MaxMinutesPerDay = 360;
    const int FirstTaxMinutes = 20;
    const int BasePercent = 100;
    const int MaxVideosPerDay = 3;

    static readonly Stored<int> videosToday = Stored.ForDay("ADS_CITY_TAX");

    /// <summary>Updates the saved state of a city to the player's progress in the campaign, and returns it.</summary>
    public CityTaxDBModel ReloadCityData(CityTaxModel city)
    {
        var row = GetCityTaxSaveModel(city.id);
        var stages = GameStageManager.GetInstance();
        var won = Player.HasWonCity(city.id);
        if (won && row.isUnlock == 0)
        {
            row.dailyBonus = 1;
            row.lastTimeClaimBonus = SavedDate.Format(Now.AddMinutes(-FirstTaxMinutes));
        }
        // The saved date is in the future if the computer's clock was wrong.
        if (!SavedDate.TryParsePastDate(row.lastTimeClaimBonus, Now, out _))
            row.lastTimeClaimBonus = SavedDate.Format(Now);
        row.isUnlock = won ? 1 : 0;
        if (won && row.bonus2Star == 0)
            row.bonus2Star = stages.CheckLevelPassStar(city.id, 2) ? 1 : 0;
        if (won && row.bonus3Star == 0)
            row.bonus3Star = stages.CheckLevelPassStar(city.id, 3) ? 1 : 0;
        var stars =
            row.bonus3Star == 1 ? city._3starBonus
            : row.bonus2Star == 1 ? city._2starBonus
            : BasePercent;
        row.bonusPercent = stars + ReSearchSkillManager.GetInstance().GetPercentCityTax();
        SaveCityTaxDBData(row);
        return row;
    }

    /// <summary>
    /// The factors by which the player can currently multiply the tax of a city, such as 2 for watching a video and 5
    /// for a purchase. VIPs always get at least twice the tax.
    /// </summary>
    public static IEnumerable<int> AvailableTaxFactors
    {
        get
        {
            yield return Player.IsVip ? DoubleFactor : 1;
            if (!Player.IsVip && videosToday.Value < MaxVideosPerDay)
                yield return DoubleFactor;
            if (RemoteSettingSaveGame.GetInstance().x5CityTaxIAP && MainController.CreatePackButton is not null)
                yield return PurchaseFactor;
        }
    }

    /// <summary>
    /// Gives the player twice the tax that a city owes and returns the rewards to show, or an empty list if the city
    /// owes no tax. Call this method after the player has watched the video for it.
    /// </summary>
    public IReadOnlyList<RewardView> ClaimDoubleTax(CityTaxModel city)
    {
        videosToday.Value++;
        return ClaimTax(DoubleFactor, city);
    }

    /// <summary>
    /// Returns the number of minutes for which a city can still pay tax today. <paramref name="savedCity"/> is the
    /// saved state of the city.
    /// </summary>
    public static int GetMinutesLeftToday(CityTaxDBModel savedCity) => MaxMinutesPerDay - savedCity.todayBonusTime;

    /// <summary>
    /// Returns the number of whole minutes for which a city currently owes tax to the player.
    /// <paramref name="savedCity"/> is the saved state of the city.
    /// </summary>
    public int GetTaxMinutes(CityTaxDBModel savedCity) => (int)GetElapsedMinutes(savedCity);

    double GetElapsedMinutes(CityTaxDBModel row)
    {
        if (row.isUnlock == 0 || row.todayBonusTime >= MaxMinutesPerDay)
            return 0;
        return SavedDate.TryParsePastDate(row.lastTimeClaimBonus, Now, out var lastClaim)
            ? Math.Clamp((Now - lastClaim).TotalMinutes, 0, MaxTaxMinutes)
            : 0;
    }

    /// <summary>
    /// Returns the tax that a city currently owes to the player, including fractions of a coin.
    /// <paramref name="savedCity"/> is the saved state of the same city.
    /// </summary>
    public CityTax GetTax(CityTaxModel city, CityTaxDBModel savedCity)
    {
        var factor = GetElapsedMinutes(savedCity) * savedCity.bonusPercent / 100;
        var (coins, scrap, research) = GetTaxPerMinute(city);
        return new(factor * coins, factor * scrap, factor * research);
    }

    /// <summary>
    /// Returns the coins, scrap and research points that a city pays per minute, without the bonuses for stars and
    /// research.
    /// </summary>
    public static CityTax GetTaxPerMinute(CityTaxModel city) =>
        new(
            Math.Max(ApplyMinimum(Kind.Coins, city.bonusCoinsPerMinutes), OfflineCoinManager.CoinsPerMinute),
            ApplyMinimum(Kind.Scrap, city.bonusScrapPerMinutes),
            ApplyMinimum(Kind.ResearchPoint, city.bonusResearchPoinPerMinutes)
        );

    static double ApplyMinimum(Kind kind, int amount) => new Reward(kind, amount).WorthAtLeast(MinWinsPerMinute).Amount;

    /// <summary>
    /// Returns the total tax that the player can currently claim from cities, with the bonuses that the player has now.
    /// </summary>
    public CityTax GetTotalTax(IEnumerable<CityTaxModel> cities) =>
        cities
            .Select(city => (City: city, Row: ReloadCityData(city)))
            .Where(entry => GetTaxMinutes(entry.Row) > 0)
            .Select(entry => GetTax(entry.City, entry.Row))
            .Aggregate(default(CityTax), static (sum, tax) => sum + tax);

    /// <summary>
    /// Gives the player the tax that one or more cities owe, multiplied by <paramref name="factor"/>, and returns the
    /// rewards to show. Returns an empty list if the cities owe nothing.
    /// </summary>
    public IReadOnlyList<RewardView> ClaimTax(int factor, params ReadOnlySpan<CityTaxModel> cities)
    {
        var total = default(CityTax);
        foreach (var city in cities)
            total += CollectTax(city);
        if (total == default)
            return [];
        DevuriNotificationManager.CreatePushCityTax();
        return Reward.Give((total * factor).Rewards, CurrencySource.CityTax);
    }

    /// <summary>
    /// Gives the player the daily gift of a city, multiplied by <paramref name="factor"/>, and returns the rewards to
    /// show. Returns an empty list if the gift can't be claimed.
    /// </summary>
    public IReadOnlyList<RewardView> ClaimDaily(CityTaxModel city, int factor)
    {
        var row = GetCityTaxSaveModel(city.id);
        if (row is not { isUnlock: 1, dailyBonus: 1 })
            return [];
        row.dailyBonus = 0;
        SaveCityTaxDBData(row);
        return Reward.Give(GetDailyGift(city, factor), CurrencySource.CityTax);
    }

    /// <summary>
    /// Returns the rewards in the daily gift of a city, with all amounts multiplied by <paramref name="factor"/>.
    /// Doesn't give them to the player.
    /// </summary>
    public static IEnumerable<Reward> GetDailyGift(CityTaxModel city, int factor = 1) =>
        city.listbonusItem.Select(line => Reward.From(line).WorthAtLeast(MinWinsPerGift).MultiplyBy(factor));

    CityTax CollectTax(CityTaxModel city)
    {
        var row = ReloadCityData(city);
        var minutes = GetTaxMinutes(row);
        var tax = GetTax(city, row);
        if (minutes == 0)
            return default;
        row.todayBonusTime = Math.Min(row.todayBonusTime + minutes, MaxMinutesPerDay);
        row.lastTimeClaimBonus = SavedDate.Format(Now);
        SaveCityTaxDBData(row);
        return tax;
    }
}
