using System.Reflection;

namespace Tolvane.QV.Tests;

public sealed class BlackMarketTests : TestHost
{
    const int PeriodHours = 4;
    const int InitialSlots = 6;

    public BlackMarketTests() => GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);

    static BlackMarketManager Market => BlackMarketManager.GetInstance();
    static List<int> OfferedItemIds => [.. Market.GetCurrentOffers().Select(static offer => offer.Item.itemID)];

    static void SkipTime(double hours)
    {
        PlayerManager.GetInstance().FlushRows();
        Device.FixedTime = Device.Now.AddHours(hours);
        RestartGame();
    }

    [Fact]
    public void MarketOffersChangeEachPeriodOrForGems()
    {
        var first = OfferedItemIds;
        Assert.Equal(InitialSlots, first.Distinct().Count());
        SkipTime(PeriodHours - 0.1);
        Assert.Equal(first, OfferedItemIds);
        foreach (var gems in (int[])[10, 20, 40])
        {
            Assert.Equal(gems, Market.ResetCost);
            var before = OfferedItemIds;
            Market.Reset(Market.GetCurrentOffers());
            Assert.NotEqual(before, OfferedItemIds);
        }
        var last = OfferedItemIds;
        SkipTime(0.2);
        Assert.NotEqual(last, OfferedItemIds);
        Assert.Equal(10, Market.ResetCost);
    }

    [Fact]
    public void BoughtMarketOfferIsReplacedOnce()
    {
        static List<(int, double)> GetOffers() =>
            [.. Market.GetCurrentOffers().Select(static offer => (offer.Item.itemID, offer.Price))];
        var before = GetOffers();
        SkipTime(0);
        Assert.Equal(before, GetOffers());
        var bought = Market.GetCurrentOffers()[2];
        Market.ResetItemAfterBuy(bought);
        // The second call must do nothing, because the offer is already sold.
        Market.ResetItemAfterBuy(bought);
        Assert.Equal([2], Enumerable.Range(0, InitialSlots).Where(i => GetOffers()[i] != before[i]));
        for (var i = 0; i < 20; i++)
        {
            Market.Reset(Market.GetCurrentOffers());
            Assert.DoesNotContain(bought.Item.itemID, OfferedItemIds);
        }
    }

    [Fact]
    public void MarketSlotsCanBeUnlockedUpToLimit()
    {
        for (var shelves = InitialSlots + 1; Market.NextSlot is { } slot; shelves++)
        {
            Assert.Equal(shelves, slot.slotID);
            Market.UnlockNewSlot(slot);
            Assert.Equal(shelves, Market.GetCurrentOffers().Count);
        }
        SkipTime(PeriodHours);
        Assert.Equal(10, Market.GetCurrentOffers().Count);
    }

    [Fact]
    public void EveryMarketSlotCanBeScrolledIntoView()
    {
        do
        {
            var page = (ScrollView)BlackMarket.Create();
            page.Height = 1200;
            Scenes.Current.Add(new Canvas { Children = [page] });
            Engine.Play(0.1);
            var last = page.FindAll<ShopCell>().Last();
            page.ScrollIntoView(last);
            Assert.True(
                GetBottom(last) <= GetBottom(page),
                $"Cannot scroll to the last of {page.FindAll<ShopCell>().Count()} slots"
            );
            page.Destroy();
        } while (Market.NextSlot is { } slot && Market.UnlockNewSlot(slot));

        static float GetBottom(Widget widget) => Vector2.Transform(widget.Size, widget.WorldTransform).Y;
    }

    [Theory]
    [InlineData(1, 100, 10, 90)]
    [InlineData(2, 100, 10, 70)]
    [InlineData(2, 47, 0, 38)]
    public void SecondVipLevelReducesMarketPrices(int vip, int gems, int reduction, int price)
    {
        Player.vipLevel = vip;
        Assert.Equal(price, new MarketOffer(new() { gem = gems, gemSale = reduction }, CostsCoins: false).Price);
        Assert.Equal(price, new MarketOffer(new() { coins = gems, coinSale = reduction }, CostsCoins: true).Price);
    }

    [Theory]
    [InlineData(1, 50, 500)]
    [InlineData(2, 50, 300)]
    public void MarketSaleReducesPriceInBothCurrencies(int vip, float sale, int price)
    {
        Player.vipLevel = vip;
        BlackMarketItemModel item = new()
        {
            coins = 1000,
            gem = 1000,
            sale = sale,
        };
        // The price in coins grows with the player's progress, and the discount with it.
        var coinPrice = MarketOffer.GetCoinPrice(item);
        Assert.Equal(price, new MarketOffer(item, CostsCoins: false).Price);
        Assert.Equal(coinPrice * price / 1000, new MarketOffer(item, CostsCoins: true).Price, 1d);
    }

    /// <summary>VIPs get another discount, so a large sale could cost them less than they get for the item.</summary>
    [Fact]
    public void VipsCannotProfitFromLargestMarketSale()
    {
        Player.vipLevel = 2;
        var maxSale = typeof(BlackMarketItemModel).GetField("sale")!.GetCustomAttribute<WithinAttribute>()!.Max;
        Assert.All(
            FileUtils.LoadJsonFile<BlackMarketModel>("BlackMarket").listItems,
            item =>
            {
                item.sale = (float)maxSale;
                var resale = ItemSale.GetPrice(Game.GetItemWithId(item.items.itemID)!) * (int)item.items.numbItems;
                Assert.True(new MarketOffer(item, CostsCoins: false).Price >= resale.Gems);
                Assert.True(item.coins == 0 || new MarketOffer(item, CostsCoins: true).Price >= resale.Coins);
            }
        );
    }

    [Theory, InlineData(1, 0, null), InlineData(2, 0, "−20%"), InlineData(2, 10, "−30%")]
    public void MarketOfferShowsItsDiscount(int vip, float sale, string? badge)
    {
        Player.vipLevel = vip;
        var offer = Market.GetCurrentOffers()[0];
        offer.Item.sale = sale;
        var cell = new ItemBlackMarketUI(offer, offer.Reward.View!, static () => { });
        Assert.Equal(badge, cell.Find<Badge>()?.Text);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    public void MarketPurchaseNeedsFullPriceAndHappensOnce(int extraMoney)
    {
        Ringwall.Register();
        static int CountItems() => Owned.listAllItemsDB.Values.Sum(static row => row.numb);
        var before = CountItems();
        var offer = Market.GetCurrentOffers()[0];
        Player.money = Player.diamond = (int)offer.Price + extraMoney;
        Scenes.Current.Add(
            new Canvas { Children = [new ItemBlackMarketUI(offer, offer.Reward.View!, static () => { })] }
        );
        Engine.Find<PriceButton>()!.Click();
        var question = (PopupConfirmController)PopupManager.Top!;
        question.YesAction();
        question.YesAction();
        Assert.Equal(
            (before + (extraMoney < 0 ? 0 : offer.Reward.Count), offer.Price + extraMoney),
            (CountItems(), Math.Min(Player.money, Player.diamond) + (extraMoney < 0 ? 0 : offer.Price))
        );
        Assert.Equal(extraMoney < 0, OfferedItemIds.Contains(offer.Item.itemID));
    }

    [Fact]
    public void SoldMarketOfferCannotBeBoughtAgain()
    {
        Ringwall.Register();
        Player.money = Player.diamond = int.MaxValue;
        var offer = Market.GetCurrentOffers()[0];
        var cell = new ItemBlackMarketUI(offer, offer.Reward.View!, static () => { });
        Scenes.Current.Add(new Canvas { Children = [cell] });
        Input.Tap(cell);
        PopupManager.Top!.Node.FindAll<PriceButton>().Single(static button => button.Active).Click();
        ConfirmQuestion();
        PopupManager.CloseAll();
        Engine.Play(0.5);
        Input.Tap(cell);
        Assert.Null(PopupManager.Top);
    }
}
