namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of the features that offer something new every day.</summary>
sealed class DailySamples : ISamples
{
    const int CityTaxPerk = 11;

    static MainController Main => MainController.GetInstance();

    public void AddSamples()
    {
        AddHomeSample(
            "today",
            static () =>
            {
                AddQuestProgress();
                OpenQuests(0);
            }
        );
        AddHomeSample(
            "errands",
            static () =>
            {
                AddQuestProgress();
                OpenQuests(1);
            }
        );
        AddHomeSample(
            "story",
            static () =>
            {
                AddQuestProgress();
                OpenQuests(2);
            }
        );
        AddHomeSample(
            "chest",
            static () =>
                DoubleClaimUI.OfferRewards(
                    AdsSource.Daily_Quest,
                    "quest_chest",
                    [DailyChests.All[0].Gift],
                    static _ => []
                )
        );
        AddHomeSample("wheel", static () => Main.ShowPopupLuckySpin());
        AddHomeSample("golden-wheel", static () => Main.ShowPopupLuckySpinGold());
        AddHomeSample(
            "money",
            static () =>
                Main.ShowPopupRewards([
                    new Reward(BonusItems.BonusItemType.Coins, 12500).View!,
                    new Reward(BonusItems.BonusItemType.Gem, 50).View!,
                ]),
            1.8f
        );
        AddHomeSample(
            "city-tax",
            static () =>
            {
                SetTaxMinutes(63);
                DevuriSaveGameManager.instance.AddReSearchSkill(
                    GameAssetDataManager.GetInstance().GetReSearchSkillWithID(CityTaxPerk)!,
                    4
                );
                PopupManager.Open<CityTaxUIControl>();
            }
        );
        AddHomeSample(
            "city-closed",
            static () =>
            {
                PopupManager.Open<CityTaxUIControl>();
                Engine.FindAll<ArrowButton>().Last(static arrow => arrow.Active).Click();
            }
        );
        AddHomeSample(
            "city-gift",
            static () =>
            {
                PopupManager.Open<CityTaxUIControl>();
                Engine.FindAll<PrimaryButton>().First(static button => button.Text == "claim").Click();
            },
            4
        );
        AddHomeSample(
            "all-cities",
            static () =>
            {
                Player.zoneID = 20;
                SetTaxMinutes(63);
                Main.ShowPopupTotalTax();
            }
        );
        AddHomeSample(
            "free-stuff",
            static () =>
            {
                SetWatchedVideos(12);
                FreeStuffManager.GetInstance().GetFreeStuffDBModel(FreeStuffManager.All[0]).step = 1;
                Main.ShowPopupFreeStuff();
            }
        );
        AddHomeSample(
            "videos",
            static () =>
            {
                SetWatchedVideos(12);
                HomeEntries.Find(Feature.VideoRewards)!.Visit();
            }
        );
        AddHomeSample(
            "away",
            static () =>
            {
                Stored.ForPlayer("OflineMinutes").Value = 200;
                HomeEntries
                    .GetAvailable(HomeSection.Gifts)
                    .First(static entry => entry.NameKey == "away_title")
                    .Visit();
            }
        );
        AddHomeSample(
            "gifts",
            static () =>
            {
                SetTaxMinutes(63);
                SetWatchedVideos(12);
                HomeGroupUI.Open(HomeSection.Gifts, "home_gifts");
            }
        );
        AddHomeSample(
            "star-vault",
            static () =>
            {
                Player.starBonus = 8;
                PopupManager.Open<BonusStarUI>();
            }
        );
        AddGiftSample("seven-day-gift", 2);
        AddGiftSample("gift-list", 9);
        AddGiftSample("great-week", 31);
        AddGiftSample("gift-month", 70);
        AddHomeSample("rare-set", static () => PopupManager.Open<RareSetUI>());
    }

    static void SetWatchedVideos(int watched) => PlayerManager.GetInstance().gameStatsDBModel.totalAdsReward = watched;

    static void SetTaxMinutes(int minutes)
    {
        RemoteSettingSaveGame.GetInstance().x5CityTaxIAP = true;
        CityTaxManager.GetInstance().StartTaxOfWonCities();
        foreach (var city in CityTaxManager.GetInstance().PayingCities)
            CityTaxManager.GetInstance().GetCityTaxSaveModel(city.id).lastTimeClaimBonus = SavedDate.Format(
                AntiCheatManager.GetInstance()._timeNow.AddMinutes(-minutes)
            );
    }

    static void AddGiftSample(string name, int claimedCount) =>
        AddHomeSample(
            name,
            () =>
            {
                Player.gift7day = claimedCount;
                HomeEntries.Find(Feature.DailyGift)!.Visit();
            }
        );

    static void AddHomeSample(string name, Action open, float seconds = 2.5f) =>
        Gallery.Add("daily/" + name, () => HomeSamples.CreateHome(open), seconds);

    static void OpenQuests(int page)
    {
        Main.ShowPopupDailyQuest();
        Engine.FindAll<SegmentedControl>().Last().SelectedIndex = page;
    }

    static void AddQuestProgress()
    {
        var today = PlayerManager.GetInstance().gameStatsDBModel;
        var quests = DailyQuestManager.GetInstance();
        today.todayenemyKill = 640;
        today.todayBossKill = 7;
        today.todayLevelPass = 5;
        quests.UpdateFromCounters();
        quests.ClaimPoints(quests.listDailyQuestModels[0]);
        quests.ClaimPoints(quests.listDailyQuestModels[4]);
        DailyChests.Claim(0, 1);
        quests.CheckQuest(DailyQuestType.UpgradeHero, 10);
        var store = PlayerManager.GetInstance();
        store.SaveCurrentUpgradeQuest(QuestModel.UpgradeQuestTarget.Heroes, 5);
        store.SaveCurrentUpgradeQuest(QuestModel.UpgradeQuestTarget.Items, 2);
        store.AddDailyQuestClaimList(102, 1);
        store.AddDailyQuestClaimList(102, 2);
        store.AddQuestClaimList(1, 1);
    }
}
