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
        for (; today <= (StageId.NextToPlay.Number - 1) / StagesADay; today++)
        {
            EndDay();
            Spend();
            Outings.Go(today);
        }
        // These open in the middle of the first day.
        DailyGifts.Claim();
        Present();
        while (Features.IsUnlocked(Feature.Quests) && QuestBook.Story.FirstOrDefault() is { IsReady: true } quest)
            GameItemManager.GiveQuestReward(isDaily: false, quest.Step, quest.Quest.id);
        Boxes.OpenAll();
    }

    /// <summary>The events of the day pay for what was done in its battles.</summary>
    static void EndDay()
    {
        if (Features.IsUnlocked(Feature.DailyEvents))
        {
            DailyEventManager.GetInstance().CheckDailyEvent();
            foreach (var goal in DailyEventManager.GetInstance().listDailyEventModel)
                DailyEventManager.GetInstance().Claim(goal);
        }
        Boxes.OpenFree(patient: true);
        Player.ResetFreeBoxes();
        LoginDBAccess.SetLoginClaim(true);
        PlayerValues.Instance.ClearDaily();
        PlayerManager.GetInstance().ResetDailyQuest();
    }

    /// <summary>What the repair drone hands over with a new place, and in the workshop's first lesson.</summary>
    static void Present()
    {
        foreach (
            var opening in Features.All.Where(static one =>
                one.Gift is not null && Features.IsUnlocked(one.Feature) && !SeenFeatures.IsIntroduced(one.Feature)
            )
        )
        {
            SeenFeatures.MarkIntroduced(opening.Feature);
            Reward.Give([Reward.From(opening.Gift!)], CurrencySource.Other);
        }
        if (Features.IsUnlocked(Feature.Workshop))
            TutorialCraftControl.GiveFirstRecipe();
    }

    static void Spend()
    {
        if (Features.IsUnlocked(Feature.Quests))
            Reward.Give(
                QuestBook
                    .Daily.SelectMany(static quest => quest.Quest.listQuestType)
                    .Where(static step => !NeedsVideos(step))
                    .SelectMany(static step => step.Rewards)
                    .Concat(DailyChests.All.Select(static chest => chest.Gift)),
                CurrencySource.DailyQuest
            );
        if (!Features.IsUnlocked(Feature.CityTax))
            return;
        foreach (var city in Cities.PayingCities)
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
            row.lastTimeClaimBonus = SavedDate.Format(Now.AddMinutes(-CityTaxManager.MaxTaxMinutes));
            Cities.ClaimTax(1, city);
        }
    }
}
