namespace Tolvane.QV.Shop;

/// <summary>
/// The page of the black market in the shop, with its offers and a cell that sells an additional slot.
/// </summary>
public sealed class BlackMarket : Component
{
    const int GreetingCount = 3;
    const double RestockSeconds = 0.8;

    readonly CountDown lblResetTime = new("market_new_in", Style.Soft);
    readonly MoneyButton btnReset = new(textKey: "market_renew") { Height = 110, Width = 250 };
    readonly Grid listItemBlackMarketUI = new()
    {
        Columns = Stall.Columns,
        Gap = Stall.Gap,
        StretchesCells = true,
    };

    BlackMarket()
    {
        btnReset.Clicked = ResetBlackMarketAction;
        lblResetTime.Ended = Fill;
    }

    static BlackMarketManager Market => BlackMarketManager.GetInstance();

    public static Widget Create()
    {
        var market = new BlackMarket();
        var greeting = new Column
        {
            Gap = 6,
            CrossAlign = 0,
            Grow = 1,
            Children =
            [
                new Label($"market_hello_{GameRandom.Cosmetic.Range(1, GreetingCount + 1)}", Style.Body) { Align = 0 },
                new Row { Gap = 8, Children = [new Image(Icons.Time, 44), market.lblResetTime] },
            ],
        };
        var dealer = new Panel
        {
            Margin = new(Stall.PostWidth, 0),
            Padding = new(36, 14, 32, 26),
            Children =
            [
                new Row
                {
                    Gap = 24,
                    Children =
                    [
                        new FigureView("enemies/18-gentleman-ghost") { FigureHeight = 160 },
                        greeting,
                        market.btnReset,
                    ],
                },
            ],
        };
        return new ScrollView
        {
            Components = [market],
            Padding = new(Style.PageMargin - Stall.PostWidth, 8),
            Content = new Column
            {
                Gap = 10,
                CrossAlign = null,
                Children = [dealer, new Stall(market.listItemBlackMarketUI)],
            },
        };
    }

    protected override void OnEnable() => Fill();

    void Fill()
    {
        listItemBlackMarketUI.DestroyChildrenNow();
        foreach (var offer in Market.GetCurrentOffers())
            if (offer.Reward.View is { } view)
                listItemBlackMarketUI.Add(new ItemBlackMarketUI(offer, view, ReloadOffersLater));
        if (Market.NextSlot is { } slot)
            listItemBlackMarketUI.Add(ItemBlackMarketUI.CreateSlotCell(slot, Fill));
        lblResetTime.SecondsLeft = Market.SecondsUntilNewOffers;
        btnReset.SetPrice(Market.ResetCost);
    }

    /// <summary>
    /// Waits until all popups are closed, then shows the current offers again. Called after a purchase.
    /// </summary>
    void ReloadOffersLater() => Run(RestockWhenUncovered());

    IEnumerator<Wait> RestockWhenUncovered()
    {
        yield return Wait.Until(static () => PopupManager.Top is null);
        yield return Wait.RealSeconds(RestockSeconds);
        Fill();
    }

    void ResetBlackMarketAction()
    {
        MarketOffer[] seenOffers = [.. Market.LastOffers];
        PurchaseConfirmation.AskToSpendGems(
            "",
            Market.ResetCost,
            CurrencySpendSource.BuyWeapon,
            () =>
            {
                var isReset = Market.Reset(seenOffers);
                Fill();
                return isReset;
            },
            "market_renew_ask"
        );
    }
}
