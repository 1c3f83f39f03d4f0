namespace Tolvane.QV.Campaign;

/// <summary>What the days bring besides the stages to somebody who comes back each day and does what is asked of him.</summary>
static class Calendar
{
    const int TaxesADay = 2;

    static int today;

    public static int StagesADay { get; set; } = 10;

    static CityTaxManager Cities => CityTaxManager.GetInstance();

    public static void Live()
    {
        for (; today <= (StagePlace.Next.Number - 1) / StagesADay; today++)
        {
            EndDay();
            Spend();
            Outings.Go(today);
        }
        // These open in the middle of the first day.
        DailyGifts.Take();
        Present();
        while (Opens.IsOpen(Feature.Quests) && QuestBook.Story.FirstOrDefault() is { IsReady: true } quest)
            GameItemManager.TakeQuestReward(isDaily: false, quest.Step, quest.Quest.id);
        Boxes.OpenAll();
    }

    /// <summary>The events of the day pay for what was done in its battles.</summary>
    static void EndDay()
    {
        if (Opens.IsOpen(Feature.DailyEvents))
        {
            DailyEventManager.GetInstance().CheckDailyEvent();
            foreach (var goal in DailyEventManager.GetInstance().listDailyEventModel)
                DailyEventManager.GetInstance().Claim(goal);
        }
        Boxes.OpenFree(patient: true);
        Player.BeginFreeBoxes();
        LoginDBAccess.SetLoginClaim(true);
        PlayerValues.Instance.EndDay();
        PlayerManager.GetInstance().ResetDailyQuest();
    }

    /// <summary>What the repair drone hands over with a new place, and in the workshop's first lesson.</summary>
    static void Present()
    {
        foreach (
            var opening in Opens.All.Where(static one =>
                one.Gift is not null && Opens.IsOpen(one.Feature) && !SeenFeatures.IsIntroduced(one.Feature)
            )
        )
        {
            SeenFeatures.Introduce(opening.Feature);
            Reward.Give([Reward.Of(opening.Gift!)], CurrencySource.Other);
        }
        if (Opens.IsOpen(Feature.Workshop))
            TutorialCraftControl.GiveFirst();
    }

    static void Spend()
    {
        if (Opens.IsOpen(Feature.Quests))
            Reward.Give(
                QuestBook
                    .Daily.SelectMany(static quest => quest.Quest.listQuestType)
                    .Where(static step => !NeedsVideos(step))
                    .SelectMany(static step => step.Rewards)
                    .Concat(DailyChests.All.Select(static chest => chest.Gift)),
                CurrencySource.DailyQuest
            );
        if (!Opens.IsOpen(Feature.CityTax))
            return;
        foreach (var city in Cities.Open)
            Collect(city);
    }

    /// <summary>More than one turn of the wheel, and so also all quests of a day.</summary>
    static bool NeedsVideos(QuestTypeModel step) =>
        step is { questType: QuestType.CompleteAllDaily } or { questType: QuestType.LuckySpin, RequestValue1: > 1 };

    static void Collect(CityTaxModel city)
    {
        var row = Cities.ReloadCityData(city);
        row.dailyBonus = 1;
        row.todayBonusTime = 0;
        Cities.ClaimDaily(city, 1);
        for (var time = 0; time < TaxesADay; time++)
        {
            row.lastTimeClaimBonus = SavedDate.Text(Now.AddMinutes(-CityTaxManager.LongestTax));
            Cities.ClaimTax(1, city);
        }
    }
}
