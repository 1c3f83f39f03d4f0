using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Tests;

public sealed class PurchaseTests : TestHost
{
    public PurchaseTests() => OpenStore();

    static IAPMoneyController Purchases => IAPMoneyController.Instance();

    /// <summary>Loads the player's data and opens the store, as the game does at its start.</summary>
    static void OpenStore()
    {
        Ringwall.Register();
        Player.Tutorial = 1;
        DevuriSaveGameManager.instance.InitAllData();
        Purchases.InitializePurchasing();
        Engine.Play(0.1);
    }

    static void RestartAndOpenStore()
    {
        RestartGame();
        OpenStore();
    }

    /// <summary>Lets the computer sleep for the given number of days.</summary>
    static void SleepDays(int days)
    {
        Device.FixedTime = Device.Now.AddDays(days);
        AntiCheatManager.AddSleepTime(days * 86400);
    }

    /// <summary>
    /// Buys a pack. The payment ends with <paramref name="answer"/>, for example "buy", "fail" or "later". If that is
    /// null, it doesn't end.
    /// </summary>
    static void Buy(int pack, string? answer = "buy", string choice = "")
    {
        ServicePrompts.AutoAnswer = _ => answer;
        Purchases.Buy(pack, choice);
        Engine.Play(0.2);
    }

    [Theory]
    [InlineData("buy", 1)]
    [InlineData("twice", 1)]
    [InlineData("fail", 0)]
    [InlineData("later", 0)]
    public void PurchaseIsDeliveredOnceForAnyStoreReport(string answer, int deliveries)
    {
        var gems = Player.diamond;
        var reportedPackIds = 0;
        Purchases.OnIapSuccess += tariff => reportedPackIds += tariff.Pack.packID;
        Buy(3, answer);
        Assert.Equal(
            (gems + deliveries * 2500, deliveries * 3, deliveries > 0, deliveries),
            (Player.diamond, reportedPackIds, IAPMoneyController.IsBought(3), Player.removeAds)
        );
        // No popup may remain open, and the player must be able to buy something else.
        Engine.Play(1);
        PopupManager.Top?.Close();
        Assert.Null(PopupManager.Top);
        Buy(1);
        // Only the first purchase of gems is doubled. A purchase whose payment is still pending counts, too.
        Assert.Equal(gems + deliveries * 2500 + (answer == "fail" ? 200 : 100), Player.diamond);
    }

    /// <summary>Checks the VIP pass, double speed and a subscription. Each has an effect only once.</summary>
    [Theory, InlineData(5000), InlineData(1000), InlineData(10000)]
    public void PermanentPackCannotBeOrderedAgainWhilePaymentIsPending(int pack)
    {
        Buy(pack, "later");
        Buy(pack);
        Assert.False(IAPMoneyController.IsBought(pack));
        Engine.Play(32);
        Assert.True(IAPMoneyController.IsBought(pack));
        Assert.Single(IAPStoreManager.GetInstance().listIapStoreDBModel);
    }

    /// <summary>
    /// Checks a product that was bought on this computer, and a subscription that was bought on another one. The store
    /// delivers the earlier order instead of a new one.
    /// </summary>
    [Theory, InlineData(5000, true), InlineData(10000, false)]
    public void GameContinuesIfPlayerAlreadyOwnsProduct(int pack, bool wasBoughtHere)
    {
        var product = Purchases.GetTarrifWithID(pack).Pack.storePackName;
        var order = new StoreOrder("GPA.1", product, LastDay: wasBoughtHere ? null : Device.Now.Date.AddDays(7));
        IPurchaseHandler handler = Purchases;
        if (wasBoughtHere)
            handler.DeliverOrder(order);
        Buy(pack, answer: null);
        Assert.Equal(0, Time.Scale);
        handler.DeliverOrder(order with { Restored = true });
        Engine.Play(0.5);
        Assert.Equal((1, null, true), (Time.Scale, PopupManager.Top, IAPMoneyController.IsBought(pack)));
        Assert.Single(IAPStoreManager.GetInstance().listIapStoreDBModel);
    }

    /// <summary>The store repeats an order until it is saved. The player may already be paying for the next one.</summary>
    [Fact]
    public void RepeatedOrderDoesNotEndPaymentForSamePack()
    {
        var order = new StoreOrder("GPA.1", Purchases.GetTarrifWithID(1).Pack.storePackName);
        IPurchaseHandler handler = Purchases;
        handler.DeliverOrder(order);
        Buy(1, answer: null);
        handler.DeliverOrder(order);
        Assert.Equal(0, Time.Scale);
        handler.DeliverOrder(order with { Id = "GPA.2" });
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void LateReportAboutEarlierPaymentDoesNotEndCurrentOne()
    {
        string GetProduct(int pack) => Purchases.GetTarrifWithID(pack).Pack.storePackName;
        Buy(1, answer: null);
        IPurchaseHandler handler = Purchases;
        handler.OnPurchaseFailed(GetProduct(2), "expired");
        handler.OnPaymentDeferred(GetProduct(2));
        Engine.Play(0.5);
        Assert.Equal(0, Time.Scale);
        Assert.NotNull(PopupManager.Top);
        handler.OnPurchaseFailed(GetProduct(1), "declined");
        Engine.Play(0.5);
        Assert.Equal((1, null), (Time.Scale, PopupManager.Top));
    }

    [Fact]
    public void StoreNamesPacksInCurrentLanguage()
    {
        Texts.SetLanguage("en");
        var offer = "";
        ServicePrompts.AutoAnswer = card =>
        {
            offer = card.Text;
            return "fail";
        };
        Purchases.Buy(600);
        Engine.Play(0.2);
        Assert.StartsWith(Texts.Localize("pack_tax_1"), offer);
    }

    [Fact]
    public void PendingPurchaseIsDeliveredAtNextStart()
    {
        var gems = Player.diamond;
        Buy(1, "later");
        RestartAndOpenStore();
        Assert.Equal(gems + 200, Player.diamond);
        RestartAndOpenStore();
        Engine.Play(40);
        Assert.Equal(gems + 200, Player.diamond);
        Assert.Empty(Store.Instance.Pending);
    }

    /// <summary>
    /// The cases: a description, the purchase that is paid late, what the player does before the payment, the value to
    /// check and its expected result.
    /// </summary>
    public static TheoryData<string, Action, Action, Func<double>, double> LatePayments =>
        new()
        {
            {
                "33,000 gems, twice as many at the first purchase",
                static () => Buy(6, "later"),
                static () => Buy(1),
                static () => Player.diamond,
                100 + 33_000 + 100
            },
            {
                "twice as many for the first of two",
                static () => Buy(6, "later"),
                static () => Buy(6, "later"),
                static () => Player.diamond,
                100 + 33_000 + 18_000
            },
            {
                "research points for a newcomer",
                static () => Buy(500, "later"),
                static () => Buy(500),
                static () => Player.reSearchPoint,
                2 * 5000
            },
            {
                "a perk",
                static () => Buy(501, "later", "2"),
                static () => Buy(501, "fail", "3"),
                static () => PerkUpgrade.Learned.Sum(static perk => perk.skillID),
                2
            },
            {
                "the gift of a city",
                static () => Buy(601, "later", "3"),
                static () => Buy(601, "fail", "1"),
                static () => CityTaxManager.GetInstance().listCityTaxSave.Sum(static row => row.cityID),
                3
            },
            {
                "the 100 gems for a hand that was also bought for gems",
                static () => Buy(1100, "later"),
                static () =>
                {
                    AutoTapHands.BuyForGems();
                    ConfirmQuestion();
                },
                static () => Player.diamond,
                100 - 100 + 100
            },
            {
                "the 300 gems for a trainer who was also hired for gems",
                static () => Buy(6000, "later"),
                static () => AutoUpgradeHeroManager.TryHireTrainer(0),
                static () => Player.diamond,
                100 + 300
            },
            {
                "a shortcut",
                static () => Buy(706, "later", "62"),
                static () => { },
                static () => EndlessRun.SavedRun.numbKm,
                62
            },
        };

    [Theory, MemberData(nameof(LatePayments))]
    public void LatePaymentGivesAtLeastTheChosenContents(
        string description,
        Action purchase,
        Action meanwhile,
        Func<double> getValue,
        double expected
    )
    {
        Player.diamond = 100;
        purchase();
        meanwhile();
        RestartAndOpenStore();
        Engine.Play(32);
        Assert.True(getValue() == expected, $"{description}: expected {expected}, but was {getValue()}");
    }

    [Fact]
    public void OrderWithoutNoteIsDeliveredInFull()
    {
        var gems = Player.diamond;
        ServicePrompts.AutoAnswer = static _ => "later";
        Store.Instance.Buy(Purchases.GetTarrifWithID(6).Pack.storePackName);
        Engine.Play(0.1);
        RestartAndOpenStore();
        Assert.Equal(gems + 33_000, Player.diamond);
    }

    /// <summary>
    /// Checks the packs with the tax and the gifts of cities. An order that the game server reports as lost doesn't
    /// name the city.
    /// </summary>
    [Theory]
    [InlineData(CityTaxManager.TaxPack)]
    [InlineData(CityTaxManager.GiftPack)]
    [InlineData(CityTaxManager.AllCitiesPack)]
    public void LostCityPackContainsGuaranteedCoins(int pack)
    {
        Player.zoneID = 12;
        var coins = Player.money;
        Purchases.GiveLostPurchase("GPA.1", Purchases.GetTarrifWithID(pack).Pack.storePackName);
        Assert.True(Player.money - coins >= CityTaxManager.GetMinPackCoins(pack));
    }

    [Fact]
    public void LateDeliveryIsShownOnHomeScreen()
    {
        Player.Tutorial = 9;
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        Buy(1, "later");
        Engine.Play(32);
        Assert.Null(PopupManager.Top);
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(8);
        Assert.IsType<ClaimBonusItemUI>(PopupManager.Top);
    }

    [Fact]
    public void FailedPackServiceIsRetriedAtNextStart()
    {
        var energy = Player.pvpEnergy;
        var fails = true;
        Register();
        Buy(6000);
        Assert.Equal((energy, false), (Player.pvpEnergy, IAPMoneyController.IsBought(6000)));
        fails = false;
        RestartGame();
        Ringwall.Register();
        Register();
        Purchases.InitializePurchasing();
        Assert.Equal((energy + 10, true), (Player.pvpEnergy, IAPMoneyController.IsBought(6000)));

        void Register()
        {
            PackServices.Clear();
            PackServices.Register(
                new(6000)
                {
                    GetRewards = static _ => [new(Kind.PVPEnergy, 10)],
                    Apply = _ =>
                    {
                        if (fails)
                            throw new InvalidOperationException("not now");
                    },
                }
            );
        }
    }

    [Fact]
    public void UndeliveredPurchaseSurvivesNewGame()
    {
        IAPStoreManager.GetInstance().AddUndeliveredOrder("GPA.1", 1, "");
        PlayerManager.GetInstance().ScheduleReset();
        RestartAndOpenStore();
        var gems = Player.diamond;
        RestartAndOpenStore();
        Assert.Equal((300, 300), (gems, Player.diamond));
    }

    [Fact]
    public void RestoredBackupGetsLaterPurchasesButNoExpiredSubscription()
    {
        RestartAndOpenStore();
        var gems = Player.diamond;
        foreach (var pack in (int[])[1, 5000, 10000])
            Buy(pack);
        SleepDays(days: 8);
        PlayerManager.GetInstance().RestoreBackup();
        RestartGame();
        ServicePrompts.AutoAnswer = static _ => "end";
        OpenStore();
        Assert.Equal(
            (gems + 200, 2, 0),
            (Player.diamond, Player.vipLevel, DevuriSubscriptionManager.GetInstance().GetBossTicketBonus())
        );
    }

    [Fact]
    public void PermanentPurchasesSurviveLostSave()
    {
        foreach (var pack in (int[])[1, 5000])
            Buy(pack);
        // The first change after a start creates the backup.
        RestartAndOpenStore();
        PlayerValues.Instance.Set("seen", "1");
        RestartGame();
        File.Delete(Path.Combine(Device.DataFolder, "gamedata2.sqlite"));
        PlayerManager.GetInstance().ds.AcceptRepair();
        RestartAndOpenStore();
        Assert.Equal((100, 2, 1), (Player.diamond, Player.vipLevel, Player.removeAds));
    }

    [Fact]
    public void PermanentPurchasesSurviveNewGame()
    {
        Buy(5000);
        PlayerManager.GetInstance().ScheduleReset();
        RestartAndOpenStore();
        Assert.Equal((2, 1), (Player.vipLevel, Player.removeAds));
    }

    [Fact]
    public void RestoreReturnsPermanentPurchasesAfterSaveIsLost()
    {
        foreach (var pack in (int[])[1, 7, 1000, 4001, 5000])
            Buy(pack);
        PlayerManager.GetInstance().ds.connection.DeleteAll<IAPStoreDBModel>();
        PlayerManager.GetInstance().ScheduleReset();
        RestartAndOpenStore();
        Assert.Equal((1, 0, false), (Player.vipLevel, Player.removeAds, XmasEventDBAssetData.HasCatcher));
        Purchases.RestorePurchases(static _ => { });
        Engine.Play(1);
        Assert.Equal(
            (2, 1, true, true, false),
            (
                Player.vipLevel,
                Player.removeAds,
                XmasEventDBAssetData.HasCatcher,
                IAPMoneyController.IsBought(1000),
                IAPMoneyController.IsBought(1)
            )
        );
    }

    [Theory]
    [InlineData(29, 2)]
    [InlineData(31, 31)]
    public void RestoredSubscriptionKeepsDaysButNotFirstGift(int daysLater, int daysLeft)
    {
        Buy(10001);
        Device.FixedTime = Device.Now.AddDays(daysLater);
        PlayerManager.GetInstance().ds.connection.DeleteAll<IAPStoreDBModel>();
        PlayerManager.GetInstance().ds.connection.DeleteAll<SubscriptionDBModel>();
        PlayerManager.GetInstance().ScheduleReset();
        RestartGame();
        ServicePrompts.AutoAnswer = static _ => "renew";
        OpenStore();
        Purchases.RestorePurchases(static _ => { });
        Engine.Play(1);
        Assert.Equal(
            (0, 10, 1),
            (Player.goldenStar, DevuriSubscriptionManager.GetInstance().GetBossTicketBonus(), Player.removeAds)
        );
        SleepDays(daysLeft);
        Assert.Equal(0, DevuriSubscriptionManager.GetInstance().GetBossTicketBonus());
    }

    /// <summary>Starts the game once with a clock far in the future and once with one far in the past.</summary>
    [Fact]
    public void SubscriptionSurvivesWrongClock()
    {
        Buy(10001);
        foreach (var daysOff in (int[])[75 * 365, -400])
        {
            var now = Device.Now;
            Device.FixedTime = now.AddDays(daysOff);
            RestartGame();
            ServicePrompts.AutoAnswer = static _ => null;
            OpenStore();
            Device.FixedTime = now;
            RestartAndOpenStore();
            Assert.Equal(10, DevuriSubscriptionManager.GetInstance().GetBossTicketBonus());
        }
    }

    /// <summary>
    /// If the order was removed first and the game was killed before saving, the player would lose the purchase.
    /// </summary>
    [Fact]
    public void OrderIsRemovedOnlyAfterItsGoodsAreSaved()
    {
        string ReadOrders() => File.ReadAllText(Path.Combine(Device.DataFolder, "orders.json"));
        // Create the store before the save is loaded, because the result must not depend on their order.
        RestartGame();
        _ = Store.Instance;
        OpenStore();
        Buy(1, "later");
        var blocked = Directory.CreateDirectory(Path.Combine(Device.DataFolder, "gamedata2.sqlite.new"));
        Buy(2);
        Engine.Play(32);
        Assert.Contains("order-", ReadOrders(), StringComparison.Ordinal);
        // The orders must also remain if the game ends before it could save.
        RestartGame();
        Assert.Equal(2, ReadOrders().Split("order-").Length - 1);
        blocked.Delete();
        OpenStore();
        Engine.Play(2);
        Assert.DoesNotContain("order-", ReadOrders(), StringComparison.Ordinal);
    }

    [Fact]
    public void UnwritableOrderFileDoesNotBlockSave()
    {
        Directory.CreateDirectory(Path.Combine(Device.DataFolder, "orders.json.new"));
        var save = Path.Combine(Device.DataFolder, "gamedata2.sqlite");
        var before = File.ReadAllBytes(save);
        Buy(1);
        Engine.Play(2);
        Assert.NotEqual(before, File.ReadAllBytes(save));
    }

    [Fact]
    public void PartlyDeliveredPackIsCompletedWithoutDuplicates()
    {
        static void Register()
        {
            PackServices.Clear();
            PackServices.Register(
                new(6000)
                {
                    GetRewards = static _ => [new(Kind.Gem, 10), new(Kind.AllyHero, 1, 3), new(Kind.PVPEnergy, 10)],
                }
            );
        }
        Register();
        var gems = Player.diamond;
        var energy = Player.pvpEnergy;
        Owned.listAllyHeroesDB = null!;
        Buy(6000);
        Assert.Equal(
            (gems + 10, energy + 10, false),
            (Player.diamond, Player.pvpEnergy, IAPMoneyController.IsBought(6000))
        );
        RestartGame();
        Ringwall.Register();
        Register();
        DevuriSaveGameManager.instance.InitAllData();
        Purchases.InitializePurchasing();
        Assert.Equal(
            (gems + 10, energy + 10, true),
            (Player.diamond, Player.pvpEnergy, IAPMoneyController.IsBought(6000))
        );
        Assert.Contains(Owned.listAllyHeroesDB.Values, static ally => ally.charID == 3);
    }

    [Theory]
    [InlineData("renew", true)]
    [InlineData("end", false)]
    public void SubscriptionLastsWhileItIsRenewed(string answer, bool isRenewed)
    {
        Buy(10001);
        for (var month = 0; month < 2; month++)
        {
            Device.FixedTime = Device.Now.AddDays(30);
            RestartAndOpenStore();
            Assert.Equal(10, DevuriSubscriptionManager.GetInstance().GetBossTicketBonus());
            SleepDays(days: 1);
            Assert.Equal(0, DevuriSubscriptionManager.GetInstance().GetBossTicketBonus());
            RestartGame();
            ServicePrompts.AutoAnswer = _ => answer;
            OpenStore();
            Assert.Equal(isRenewed ? 10 : 0, DevuriSubscriptionManager.GetInstance().GetBossTicketBonus());
            if (!isRenewed)
                break;
        }
    }

    /// <summary>Checks a newcomer and a player who has learned all perks at the end of the campaign.</summary>
    [Theory, InlineData(1, 0), InlineData(33, 18)]
    public void FirstResearchPackContainsTwiceAsMuch(int zone, int perks)
    {
        Player.zoneID = zone;
        Player.stageID = 1;
        for (var perk = 0; perk < perks; perk++)
            PerkUpgrade.AddPurchasedPerk("");
        Buy(500);
        var first = Player.reSearchPoint;
        Buy(500);
        Assert.Equal(1.5 * first, Player.reSearchPoint);
    }

    [Fact]
    public void PriceComesFromStoreOnceAvailable()
    {
        var pack = new Tariff(new() { priceUSD = 2 });
        Assert.Equal(("$2", "$2.50"), (pack.Price, pack.GetPriceBeforeDiscount(20)));
        Assert.Equal(
            ("1.99 USD", "3.98 USD"),
            (Purchases.GetTarrifWithID(30).Price, Purchases.GetTarrifWithID(30).GetPriceBeforeDiscount(50))
        );
        Texts.SetLanguage("de");
        Assert.Equal("1,99 USD", Purchases.GetTarrifWithID(30).Price);
        ((IPurchaseHandler)Purchases).OnStoreReady([
            new(Purchases.GetTarrifWithID(30).Pack.storePackName, ProductKind.Consumable, 1_299_000, "VND"),
        ]);
        Assert.Equal("1.299.000 VND", Purchases.GetTarrifWithID(30).Price);
        Assert.Equal("1.855.714 VND", Purchases.GetTarrifWithID(30).GetPriceBeforeDiscount(30));
    }

    [Fact]
    public void MoreExpensiveSuppliesContainMore()
    {
        for (var zone = 1; zone <= GameConstant.maxZone; zone += 4)
        {
            Player.zoneID = zone;
            foreach (var kind in (Kind[])[Kind.Coins, Kind.Scrap])
            {
                var amounts = IAPOfferManager
                    .GetInstance()
                    .listBonusPackResource.Select(id =>
                        ListIAPManager
                            .GetInstance()
                            .GetInAppModelWithPackID(id)!
                            .Contents.First(reward => reward.Kind == kind)
                            .Amount
                    )
                    .ToArray();
                Assert.Equal(amounts.Order(), amounts);
            }
        }
    }

    [Theory]
    [InlineData(1, 1, 20000, 2000)]
    [InlineData(9, 10, 1344000, 36000)]
    public void SupplyPacksGrowWithProgress(int zone, int stage, double coins, double scrap)
    {
        Player.zoneID = zone;
        Player.stageID = stage;
        var pack = ListIAPManager.GetInstance().GetInAppModelWithPackID(40)!;
        double GetAmount(Kind kind) => pack.Contents.Single(reward => reward.Kind == kind).Amount;
        Assert.Equal(
            (coins, scrap),
            (Math.Round(GetAmount(Kind.Coins) / 1000) * 1000, Math.Round(GetAmount(Kind.Scrap) / 1000) * 1000)
        );
        Assert.Equal((20000, 2000), (pack.coins, pack.scrap));
    }
}
