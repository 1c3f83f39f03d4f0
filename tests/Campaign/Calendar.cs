namespace Tolvane.QV.Campaign;

/// <summary>What the days bring besides the stages to somebody who comes back each day and does what is asked of him.</summary>
static class Calendar
{
    const int WoodenBox = 1, SilverBox = 2, TaxesADay = 2;

    static int today;

    public static int StagesADay { get; set; } = 10;

    static CityTaxManager Cities => CityTaxManager.GetInstance();

    public static void Live()
    {
        for (; today <= (StagePlace.Next.Number - 1) / StagesADay; today++) Spend();
        Boxes.OpenAll();
    }

    static void Spend()
    {
        LoginDBAccess.SetLoginClaim(true);
        DailyGifts.Take();
        Reward.Give([new(BonusItems.BonusItemType.Treasure, Player.coinLootBox, WoodenBox), new(BonusItems.BonusItemType.Treasure, Player.gemLootBox, SilverBox)], CurrencySource.Treasuare);
        if (Opens.IsOpen(Feature.Quests))
            Reward.Give(QuestBook.Daily.SelectMany(static quest => quest.Quest.listQuestType).SelectMany(static step => step.Rewards).Concat(DailyChests.All.Select(static chest => chest.Gift)), CurrencySource.DailyQuest);
        if (!Opens.IsOpen(Feature.CityTax)) return;
        foreach (var city in Cities.Open) Collect(city);
    }

    static void Collect(CityTaxModel city)
    {
        var row = Cities.ReloadCityData(city);
        (row.dailyBonus, row.todayBonusTime) = (1, 0);
        Cities.ClaimDaily(city, 1);
        for (var time = 0; time < TaxesADay; time++)
        {
            row.lastTimeClaimBonus = SavedDate.Text(AntiCheatManager.GetInstance().Exact.AddMinutes(-CityTaxManager.LongestTax));
            Cities.ClaimTax(1, city);
        }
    }
}
