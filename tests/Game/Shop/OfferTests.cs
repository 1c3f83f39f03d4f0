using System.Net;

namespace Tolvane.QV.Tests;

public sealed class OfferTests : TestHost
{
    public OfferTests()
    {
        Ringwall.Register();
        Player.Tutorial = 9;
        DevuriSaveGameManager.instance.InitAllData();
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
    }

    static int[] OfferedPackIds =>
        [.. BonusPackManager.GetInstance().GetCurrentOffers().Select(static offer => offer.Pack.packID)];

    static void MarkAsBought(params int[] packs)
    {
        foreach (var pack in packs)
            IAPStoreManager.GetInstance().NewIAPTransaction($"{pack}", pack, "");
    }

    static void SkipTime(double hours)
    {
        PlayerManager.GetInstance().FlushRows();
        Device.FixedTime = Device.Now.AddHours(hours);
        RestartGame();
    }

    [Fact]
    public void BonusPacksReplaceWelcomePacks()
    {
        Assert.Equal([20, 21], OfferedPackIds);
        Assert.Equal(72, Math.Round(BonusPackManager.GetInstance().GetCurrentOffers()[0].SecondsLeft / 3600));
        MarkAsBought(20);
        Assert.Equal([30, 21], OfferedPackIds);
        SkipTime(73);
        Assert.Equal(2, OfferedPackIds.Length);
        Assert.DoesNotContain(21, OfferedPackIds);
        var now = OfferedPackIds;
        Assert.Equal(now, OfferedPackIds);
        SkipTime(1);
        Assert.NotEqual(now, OfferedPackIds);
        MarkAsBought([.. Enumerable.Range(30, 9)]);
        Assert.Equal([39], OfferedPackIds);
        MarkAsBought(39);
        Assert.Empty(OfferedPackIds);
    }

    [Fact]
    public void OtherBonusPackStaysAfterPurchase()
    {
        Assert.Equal([20, 21], OfferedPackIds);
        SkipTime(73);
        // Let each pack have its turn, so that the first ones are offered again.
        for (var turn = 0; turn < 12; turn++)
        {
            Assert.Equal(2, OfferedPackIds.Length);
            SkipTime(1);
        }
        var offered = OfferedPackIds;
        MarkAsBought(offered[0]);
        Assert.Equal(offered[1], OfferedPackIds[0]);
        SkipTime(1);
        Assert.DoesNotContain(offered[1], OfferedPackIds);
    }

    [Fact]
    public void BonusPacksStayWhenNewHeroMakesOthersUseful()
    {
        MarkAsBought(20, 21);
        Assert.Equal([30, 31], OfferedPackIds);
        SkipTime(1);
        Assert.Equal([31, 34], OfferedPackIds);
        SkipTime(1);
        Assert.Equal([34, 35], OfferedPackIds);
        // This hero can carry the weapons of the packs 32 and 33, whose turns were skipped.
        GameItemManager.GetInstance().UnlockMainHero(2, 1, 0);
        Assert.Equal([34, 35], OfferedPackIds);
    }

    [Fact]
    public void PacksOfOwnedHeroesAreNotOffered()
    {
        var offers = IAPOfferManager.GetInstance();
        Player.zoneID = 5;
        Player.stageID = 1;
        GameItemManager.GetInstance().UnlockMainHero(5, 1, 0);
        MarkAsBought(20, 21, 3003);
        Assert.Equal([3006, 3011], offers.GetHeroOrWeaponPackIds());
        var heroPacks = HomeEntries.Find(Feature.HeroPacks)!;
        Assert.True(heroPacks.IsAvailable);
        MarkAsBought(3006, 3011);
        Assert.Equal([3007, 3008, 3009, 3010], offers.GetHeroOrWeaponPackIds());
        // The card "Hero Packs" must not lead to weapons.
        Assert.False(heroPacks.IsAvailable);
    }

    /// <summary>Designers end an offer by removing its items. Players would pay for a hero who doesn't come.</summary>
    [Fact]
    public void HeroPackWithoutItemsIsNotOffered()
    {
        Player.zoneID = 5;
        Player.stageID = 1;
        ListIAPManager.GetInstance().GetInAppModelWithPackID(3002)!.listBonusItems = [];
        Assert.Equal([3003, 3006, 3011], IAPOfferManager.GetInstance().GetHeroPackIds());
        Assert.Null(IAPOfferManager.FindCityPack(1));
    }

    /// <summary>Pack 302 only contains gems, but pack 305 is named after its ally.</summary>
    [Theory, InlineData(302, true), InlineData(305, false)]
    public void SaleWithoutItemsIsOfferedOnlyForCurrencies(int packId, bool isOffered)
    {
        RemoteSettingSaveGame.GetInstance().saleOff = true;
        var sales = SaleOffManager.GetInstance();
        Assert.NotNull(sales.GetCurrentOffer());
        sales.curSaleOffDBModel!.packID = packId;
        ListIAPManager.GetInstance().GetInAppModelWithPackID(packId)!.listBonusItems = [];
        Assert.Equal(isOffered, sales.GetCurrentOffer() is not null);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void PackAnnouncesOnlyNewHero(bool isOwned)
    {
        if (isOwned)
            GameItemManager.GetInstance().UnlockMainHero(5, 1, 0);
        MainController.GetInstance().ShowPopupIAPDetail(IAPOfferManager.FindCityPack(1)!);
        Assert.Equal(
            !isOwned,
            PopupManager
                .Top!.Node.FindAll<Label>()
                .Any(static label => label.Text == "pack_hero_des" && label.ActiveInHierarchy)
        );
    }

    /// <summary>Any purchase removes the ads. Pack 7 is sold for this, so its description already says so.</summary>
    [Theory, InlineData(20, true), InlineData(7, true), InlineData(21, false)]
    public void PackAnnouncesEndOfAdsOnceUntilFirstPurchase(int pack, bool hasAds)
    {
        if (!hasAds)
            MarkAsBought(20);
        MainController.GetInstance().ShowOfferIAPPopup([pack]);
        Assert.Equal(
            hasAds ? 1 : 0,
            PopupManager
                .Top!.Node.FindAll<Label>()
                .Count(static label => label.Text == "pack_no_ads_des" && label.ActiveInHierarchy)
        );
    }

    [Fact]
    public void FestivalPacksDependOnZoneAndPurchases()
    {
        var offers = IAPOfferManager.GetInstance();
        Player.zoneID = 5;
        Player.stageID = 1;
        Assert.Equal([20, 21, 4000], offers.GetFestivalPackIds(isChristmas: false));
        Assert.Equal([3013], offers.GetFestivalPackIds(isChristmas: true));
        MarkAsBought(20, 21, 4000, 35);
        // Pack 3004 isn't offered, because the player has no hero who can carry its gun.
        Assert.Equal([36, 37, 38, 39, 3005], offers.GetFestivalPackIds(isChristmas: false));
        Player.zoneID = 12;
        Assert.Equal([3011, 3006], offers.GetFestivalPackIds(isChristmas: false));
        Assert.Equal([3015], offers.GetFestivalPackIds(isChristmas: true));
        MarkAsBought(3015, 3011, 3006, 3007);
        Assert.Equal([3008, 3009, 3010, 3012], offers.GetFestivalPackIds(isChristmas: false));
    }

    [Fact]
    public void SpecialOffersChangeAfterTwelveHours()
    {
        static int[] GetOfferIds() =>
            [.. SpecialOfferManager.GetInstance().GetCurrentOffers().Select(static offer => offer.id)];
        var first = GetOfferIds();
        Assert.Equal(5, first.Length);
        SkipTime(11.9);
        Assert.Equal(first, GetOfferIds());
        SkipTime(0.2);
        Assert.NotEqual(first, GetOfferIds());
    }

    [Fact]
    public void OwnedAllyIsNotOfferedAgain()
    {
        foreach (var ally in Game.listSupportCharacter.listCharacters)
            Reward.Give([new(BonusItems.BonusItemType.AllyHero, Id: ally.charID)], CurrencySource.Other);
        for (var period = 0; period < 5; period++)
        {
            Assert.DoesNotContain(
                SpecialOfferManager.GetInstance().GetCurrentOffers(),
                static offer => offer.items.bonusItemTypes == BonusItems.BonusItemType.AllyHero
            );
            SkipTime(12.1);
        }
    }

    /// <summary>A hero who has all stars can't use cards.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void CardsAreOfferedUntilHeroHasAllStars(bool hasAllStars)
    {
        var offeredCards = 0;
        for (var period = 0; period < 12; period++)
        {
            var hero = Owned.GetMainHeroWithId(1)!;
            if (hasAllStars)
                hero.evolutionLevel = hero.evolutionList.Count;
            offeredCards += SpecialOfferManager
                .GetInstance()
                .GetCurrentOffers()
                .Count(static offer => offer.items.bonusItemTypes == BonusItems.BonusItemType.MainHero);
            SkipTime(12.1);
        }
        Assert.Equal(hasAllStars, offeredCards == 0);
    }

    [Fact]
    public void SpecialOfferReducesRegularPriceOfBoxesAndItems()
    {
        var box = new SpecialOfferModel
        {
            items = new()
            {
                bonusItemTypes = BonusItems.BonusItemType.LootBox,
                itemID = 2,
                numbItems = 3,
                sale = 20,
            },
        };
        var gun = new SpecialOfferModel
        {
            items = new()
            {
                bonusItemTypes = BonusItems.BonusItemType.BlackMarketItem,
                itemID = 13,
                numbItems = 1,
                sale = 20,
            },
        };
        Assert.Equal((72, 80, true), (box.Price, gun.Price, box.CostsGems && gun.CostsGems));
        gun.Deliver();
        Assert.NotNull(Owned.GetItemModelWithID(13));
        box.Deliver();
        Assert.Equal(3, LootBoxManager.GetInstance().GetTreaSureModelWithID(2)!._lootBoxDBModel.numbOpen);
    }

    [Theory]
    [InlineData(50, 20, 40)]
    [InlineData(7, 20, 6)]
    public void ReducedPriceIsRounded(int gems, float sale, int price) =>
        Assert.Equal(
            price,
            new SpecialOfferModel
            {
                items = new()
                {
                    gemBuy = gems,
                    coinBuy = 9,
                    sale = sale,
                },
            }.Price
        );

    [Fact]
    public void VipGemsAreClaimedOncePerDay()
    {
        var gems = Player.diamond;
        VipGifts.Claim();
        Assert.Equal(gems, Player.diamond);
        Player.vipLevel = 2;
        VipGifts.Claim();
        VipGifts.Claim();
        Assert.Equal((gems + 100, 0), (Player.diamond, VipGifts.ClaimableCount));
        PlayerValues.Instance.ClearDaily();
        Assert.Equal(1, VipGifts.ClaimableCount);
        // The gift is available from the first stage, because a VIP player may have started a new game.
        Assert.Contains(HomeEntries.GetAvailable(HomeSection.Gifts), static entry => entry.NameKey == "home_vip");
    }

    sealed class FakeServer(string reply) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop) =>
            Task.FromResult(new HttpResponseMessage(HttpStatusCode.OK) { Content = new StringContent(reply) });
    }

    [Theory]
    [InlineData("""{"status":0,"data":"tolvane.hollowbracer.pack302"}""", 800, "shop_restored")]
    [InlineData("""{"status":0,"data":"tolvane.hollowbracer.pack302","orderId":"GPA.1"}""", 400, "shop_restored")]
    [InlineData("""{"status":0,"data":"unknown"}""", 0, "shop_restore_none")]
    [InlineData("""{"status":1}""", 0, "shop_restore_none")]
    [InlineData("""{"status":7}""", 0, "shop_restore_none")]
    [InlineData("""{"status":99}""", 0, "shop_closed")]
    [InlineData("""{"message":"Bad gateway"}""", 0, "shop_closed")]
    [InlineData("<html>", 0, "shop_closed")]
    public void RestoreDeliversLostPurchases(string reply, int gems, string expectedMessage)
    {
        Http.BaseAddress = "https://game.test";
        Http.Handler = new FakeServer(reply);
        IAPMoneyController.Instance().InitializePurchasing();
        var before = Player.diamond;
        Restore();
        Assert.Contains(Engine.FindAll<Label>(), label => label.Text == expectedMessage);
        Restore();
        Assert.Equal(before + gems, Player.diamond);

        static void Restore()
        {
            RestorePurchaseControl.RestoreAction();
            Http.WaitForResponses();
            Engine.Play(1);
        }
    }
}
