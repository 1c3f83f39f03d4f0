namespace Tolvane.QV.Campaign;

/// <summary>The daily rewards of a player that returns every day and completes the quests.</summary>
static class DailyRewards
{
    const int TaxesPerDay = 2;
    const int PerkDrawsPerDay = 6;

    static int today;

    /// <summary>The number of campaign stages that the player wins per day.</summary>
    public static int StagesPerDay { get; set; } = 10;

    static CityTaxManager Cities => CityTaxManager.GetInstance();

    /// <summary>Claims the rewards of all days that have passed since the last call.</summary>
    public static void ClaimPassedDays()
    {
        for (; today <= (StageId.NextToPlay.Number - 1) / StagesPerDay; today++)
        {
            EndDay();
            ClaimQuestsAndTaxes();
            OtherModes.ClaimDay(today);
        }
        // These features are unlocked during the first day, so check them after every stage.
        DailyGifts.Claim();
        ClaimFeatureGifts();
        while (
            Features.IsUnlocked(Feature.Quests) && QuestBook.StoryQuests.FirstOrDefault() is { CanClaim: true } quest
        )
            quest.GiveReward();
        LootBoxOpening.OpenAll();
    }

    /// <summary>Claims the rewards of the daily events and free loot boxes, and starts the next day.</summary>
    static void EndDay()
    {
        if (Features.IsUnlocked(Feature.DailyEvents))
        {
            DailyEventManager.GetInstance().CheckDailyEvent();
            foreach (var goal in DailyEventManager.GetInstance().listDailyEventModel)
                DailyEventManager.GetInstance().Claim(goal);
        }
        LootBoxOpening.OpenFree(patient: true);
        Player.ResetFreeBoxes();
        LoginDBAccess.SetLoginClaim(true);
        PlayerValues.Instance.ClearDaily();
        PlayerManager.GetInstance().ResetDailyQuest();
        ReRollPerkDBAssetData.SetReRollPerk(PerkDrawsPerDay);
    }

    /// <summary>Claims the gifts for newly unlocked features, and the recipe from the workshop's tutorial.</summary>
    static void ClaimFeatureGifts()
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

    static void ClaimQuestsAndTaxes()
    {
        if (Features.IsUnlocked(Feature.Quests))
            Reward.Give(
                QuestBook
                    .DailyQuests.SelectMany(static quest => quest.Quest.listQuestType)
                    .Where(static step => !NeedsVideos(step))
                    .SelectMany(static step => step.Rewards)
                    .Concat(DailyChests.All.Select(static chest => chest.Gift)),
                CurrencySource.DailyQuest
            );
        if (!Features.IsUnlocked(Feature.CityTax))
            return;
        foreach (var city in Cities.PayingCities)
            ClaimTaxes(city);
    }

    /// <summary>
    /// Returns whether a daily quest requires watching videos. Only the first spin of the wheel is free, so the quest
    /// to complete all others requires them too.
    /// </summary>
    static bool NeedsVideos(QuestTypeModel step) =>
        step is { questType: QuestType.CompleteAllDaily } or { questType: QuestType.LuckySpin, RequestValue1: > 1 };

    static void ClaimTaxes(CityTaxModel city)
    {
        var row = Cities.ReloadCityData(city);
        row.dailyBonus = 1;
        row.todayBonusTime = 0;
        Cities.ClaimDaily(city, 1);
        for (var time = 0; time < TaxesPerDay; time++)
        {
            row.lastTimeClaimBonus = SavedDate.Format(Now.AddMinutes(-CityTaxManager.MaxTaxMinutes));
            Cities.ClaimTax(1, city);
        }
    }
}
