namespace Tolvane.QV.Tests;

public sealed class MarketTests : TestHost
{
    const int Hours = 4;
    const int Shelves = 6;

    public MarketTests() => GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);

    static BlackMarketManager Market => BlackMarketManager.GetInstance();
    static List<int> Ids => [.. Market.GetCurrentOffers().Select(static offer => offer.Item.itemID)];

    static void Wait(double hours)
    {
        PlayerManager.GetInstance().FlushRows();
        Device.FixedTime = Device.Now.AddHours(hours);
        Restart();
    }

    [Fact]
    public void OthersComeWithEachPeriodAndAtOnceForMoreAndMoreGems()
    {
        var first = Ids;
        Assert.Equal(Shelves, first.Distinct().Count());
        Wait(Hours - 0.1);
        Assert.Equal(first, Ids);
        foreach (var gems in (int[])[10, 20, 40])
        {
            Assert.Equal(gems, Market.ResetCost);
            var before = Ids;
            Market.Reset(Market.GetCurrentOffers());
            Assert.NotEqual(before, Ids);
        }
        var last = Ids;
        Wait(0.2);
        Assert.NotEqual(last, Ids);
        Assert.Equal(10, Market.ResetCost);
    }

    [Fact]
    public void WhatIsBoughtIsReplacedAlsoAfterARestart()
    {
        static List<(int, double)> Shown() =>
            [.. Market.GetCurrentOffers().Select(static offer => (offer.Item.itemID, offer.Price))];
        var before = Shown();
        Wait(0);
        Assert.Equal(before, Shown());
        var bought = Market.GetCurrentOffers()[2];
        Market.ResetItemAfterBuy(bought);
        // The second call must do nothing, because the offer is already sold.
        Market.ResetItemAfterBuy(bought);
        Assert.Equal([2], Enumerable.Range(0, Shelves).Where(i => Shown()[i] != before[i]));
        for (var i = 0; i < 20; i++)
        {
            Market.Reset(Market.GetCurrentOffers());
            Assert.DoesNotContain(bought.Item.itemID, Ids);
        }
    }

    [Fact]
    public void ShelvesAreAddedUntilTheWallIsFull()
    {
        for (var shelves = Shelves + 1; Market.NextSlot is { } slot; shelves++)
        {
            Assert.Equal(shelves, slot.slotID);
            Market.UnlockNewSlot(slot);
            Assert.Equal(shelves, Market.GetCurrentOffers().Count);
        }
        Wait(Hours);
        Assert.Equal(10, Market.GetCurrentOffers().Count);
    }

    [Fact]
    public void EveryShelfCanBeScrolledTo()
    {
        do
        {
            var page = (ScrollView)BlackMarket.Create();
            page.Height = 1200;
            Scenes.Current.Add(new Canvas { Children = [page] });
            Engine.Play(0.1);
            var last = page.FindAll<ShopCell>().Last();
            page.ScrollIntoView(last);
            Assert.True(Bottom(last) <= Bottom(page), $"{page.FindAll<ShopCell>().Count()} shelves");
            page.Destroy();
        } while (Market.NextSlot is { } slot && Market.UnlockNewSlot(slot));

        static float Bottom(Widget widget) => Vector2.Transform(widget.Size, widget.WorldTransform).Y;
    }

    [Theory]
    [InlineData(1, 100, 10, 90)]
    [InlineData(2, 100, 10, 70)]
    [InlineData(2, 47, 0, 38)]
    public void VipsPayAFifthLess(int vip, int gems, int off, int price)
    {
        Player.vipLevel = vip;
        Assert.Equal(price, new MarketOffer(new() { gem = gems, gemSale = off }, CostsCoins: false).Price);
        Assert.Equal(price, new MarketOffer(new() { coins = gems, coinSale = off }, CostsCoins: true).Price);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    public void ExactMoneySufficesAndTwoPressesBuyOnce(int more)
    {
        Ringwall.Register();
        static int Things() => Owned.listAllItemsDB.Values.Sum(static row => row.numb);
        var before = Things();
        var offer = Market.GetCurrentOffers()[0];
        Player.money = Player.diamond = (int)offer.Price + more;
        Scenes.Current.Add(
            new Canvas { Children = [new ItemBlackMarketUI(offer, offer.Reward.View!, static () => { })] }
        );
        Engine.Find<PriceButton>()!.Click();
        var question = (PopupConfirmController)PopupManager.Top!;
        question.YesAction();
        question.YesAction();
        Assert.Equal(
            (before + (more < 0 ? 0 : offer.Reward.Count), offer.Price + more),
            (Things(), Math.Min(Player.money, Player.diamond) + (more < 0 ? 0 : offer.Price))
        );
        Assert.Equal(more < 0, Ids.Contains(offer.Item.itemID));
    }
}
