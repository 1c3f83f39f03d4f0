using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

// Claims pay at once and return what there is to show.
public sealed partial class CityTaxManager
{
    public const int MaxTaxMinutes = 120;
    public const int DoubleFactor = 2;

    /// <summary>Of the player's stage: a city that was won long ago is still worth a visit.</summary>
    const double MinWinsPerMinute = 0.001,
        MinWinsPerGift = 0.3;
    const int MaxMinutesPerDay = 360;
    const int FirstTaxMinutes = 20;
    const int BasePercent = 100;
    const int MaxVideosPerDay = 3;

    static readonly Stored<int> videosToday = Stored.Daily("ADS_CITY_TAX");

    /// <summary>Brings the city's row in line with the campaign, as its screen opens.</summary>
    public CityTaxDBModel ReloadCityData(CityTaxModel city)
    {
        var row = GetCityTaxSaveModel(city.id);
        var stages = GameStageManager.GetInstance();
        var won = Player.HasWonCity(city.id);
        if (won && row.isUnlock == 0)
        {
            row.dailyBonus = 1;
            row.lastTimeClaimBonus = SavedDate.Format(Now.AddMinutes(-FirstTaxMinutes));
        } // A clock that went wrong has dated the last claim.
        if (!SavedDate.TryParsePast(row.lastTimeClaimBonus, Now, out _))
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

    /// <summary>How many times the tax can be taken: as it is, twice for a video, or more for money. Who has the pass gets it twice anyway.</summary>
    public static IEnumerable<int> Factors
    {
        get
        {
            var remote = RemoteSettingSaveGame.GetInstance();
            yield return Player.IsVip ? DoubleFactor : 1;
            if (!Player.IsVip && remote.adsX2CityTaxTax && videosToday.Value < MaxVideosPerDay)
                yield return DoubleFactor;
            if (remote.x5CityTaxIAP && MainController.CreatePackButton is not null)
                yield return PurchaseFactor;
        }
    }

    /// <summary>The tax of a city for a video that was watched.</summary>
    public IReadOnlyList<RewardView> ClaimForVideo(CityTaxModel city)
    {
        videosToday.Value++;
        return ClaimTax(DoubleFactor, city);
    }

    /// <summary>Minutes that can still be claimed today.</summary>
    public static int GetMinutesLeftToday(CityTaxDBModel row) => MaxMinutesPerDay - row.todayBonusTime;

    /// <summary>The whole minutes that the city owes. Nothing is paid before the first.</summary>
    public int GetMinutes(CityTaxDBModel row) => (int)GetElapsedMinutes(row);

    double GetElapsedMinutes(CityTaxDBModel row)
    {
        if (row.isUnlock == 0 || row.todayBonusTime >= MaxMinutesPerDay)
            return 0;
        return SavedDate.TryParsePast(row.lastTimeClaimBonus, Now, out var last)
            ? Math.Clamp((Now - last).TotalMinutes, 0, MaxTaxMinutes)
            : 0;
    }

    /// <summary>What the city owes. It grows before the player's eyes.</summary>
    public CityTax GetTax(CityTaxModel city, CityTaxDBModel row)
    {
        var factor = GetElapsedMinutes(row) * row.bonusPercent / 100;
        var (coins, scrap, research) = GetTaxPerMinute(city);
        return new(factor * coins, factor * scrap, factor * research);
    }

    /// <summary>Never less than a minute away earns.</summary>
    public static CityTax GetTaxPerMinute(CityTaxModel city) =>
        new(
            Math.Max(ApplyMinimum(Kind.Coins, city.bonusCoinsPerMinutes), OfflineCoinManager.CoinsPerMinute),
            ApplyMinimum(Kind.Scrap, city.bonusScrapPerMinutes),
            ApplyMinimum(Kind.ResearchPoint, city.bonusResearchPoinPerMinutes)
        );

    static double ApplyMinimum(Kind kind, int designed) =>
        new Reward(kind, designed).AtLeastWins(MinWinsPerMinute).Amount;

    public CityTax GetTotalTax(IEnumerable<CityTaxModel> cities) =>
        cities
            .Select(city => GetTax(city, GetCityTaxSaveModel(city.id)))
            .Aggregate(default(CityTax), static (sum, tax) => sum + tax);

    /// <summary>Takes the tax of one city, or of several together.</summary>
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

    /// <summary>Takes the city's gift of the day.</summary>
    public IReadOnlyList<RewardView> ClaimDaily(CityTaxModel city, int factor)
    {
        var row = GetCityTaxSaveModel(city.id);
        if (row is not { isUnlock: 1, dailyBonus: 1 })
            return [];
        row.dailyBonus = 0;
        SaveCityTaxDBData(row);
        return Reward.Give(GetGifts(city, factor), CurrencySource.CityTax);
    }

    public static IEnumerable<Reward> GetGifts(CityTaxModel city, int factor = 1) =>
        city.listbonusItem.Select(line => Reward.From(line).AtLeastWins(MinWinsPerGift).MultiplyBy(factor));

    CityTax CollectTax(CityTaxModel city)
    {
        var row = ReloadCityData(city);
        var minutes = GetMinutes(row);
        var tax = GetTax(city, row);
        if (minutes == 0)
            return default;
        row.todayBonusTime = Math.Min(row.todayBonusTime + minutes, MaxMinutesPerDay);
        row.lastTimeClaimBonus = SavedDate.Format(Now);
        SaveCityTaxDBData(row);
        return tax;
    }
}
