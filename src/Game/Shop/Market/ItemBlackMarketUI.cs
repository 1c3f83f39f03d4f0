namespace Tolvane.QV.Shop;

/// <summary>A shelf of the black market. A tap on it says more about what lies there.</summary>
public sealed class ItemBlackMarketUI : Widget
{
    const float Picture = 150;

    /// <summary>The least that a shelf for coins costs.</summary>
    const double ShelfWins = 2;

    readonly ShopCell cell;
    readonly MarketOffer offer;
    readonly RewardView view;
    readonly Action sold;

    public ItemBlackMarketUI(MarketOffer offer, RewardView view, Action sold)
    {
        this.offer = offer;
        this.view = view;
        this.sold = sold;
        cell = new(
            new BonusItemUI(view, Picture) { Anchor = new(0.5f, 0.5f) },
            view.Name,
            new MoneyButton(offer.Price, offer.ForCoins) { Clicked = BuyItem },
            room: Picture
        )
        {
            Mark = offer.Item.sale > 0 ? FormattableString.Invariant($"−{offer.Item.sale}%") : "",
        };
        Add(cell);
        Add(new Tap(() => ShowItemInfo(offer, BuyItem)));
    }

    /// <summary>A place for one more offer, as long as there are some.</summary>
    public static ShopCell AddSlot(BlackMarketSlotPurchaseModel slot, Action added)
    {
        var coins = Worth.Coins(slot.coins, ShelfWins);
        bool Unlock()
        {
            if (!BlackMarketManager.GetInstance().UnlockNewSlot(slot))
                return false;
            added();
            return true;
        }
        void Buy()
        {
            if (slot.gem > 0)
                GemQuestion.Spend("", slot.gem, CurrencySpendSource.BuyWeapon, Unlock, "buy_slot_black_market_gem");
            else
                GemQuestion.SpendCoins("buy_slot_black_market_coins", coins, CurrencySpendSource.Other, Unlock);
        }
        return new(
            new ItemCell(null, Picture) { Anchor = new(0.5f, 0.5f), Clicked = Buy },
            "market_add_slot",
            new MoneyButton(slot.gem == 0 ? coins : slot.gem, slot.gem == 0) { Clicked = Buy },
            room: Picture
        );
    }

    public static void ShowItemInfo(MarketOffer offer, Action buy)
    {
        var detail = PopupManager.Open<DetailGameItemController>();
        detail.ShowGameItemDetail(offer.Reward);
        detail.Offer(offer.Price, offer.ForCoins, buy);
    }

    void BuyItem()
    {
        if (offer.ForCoins)
            GemQuestion.SpendCoins("buy_item_coins_msg", offer.Price, CurrencySpendSource.BuyItems, Hand);
        else
            GemQuestion.Spend(view.Full, (int)offer.Price, CurrencySpendSource.BuyWeapon, Hand);
    }

    bool Hand()
    {
        BlackMarketManager.GetInstance().ResetItemAfterBuy(offer);
        cell.Sold = true;
        GameItemManager.GetInstance().ClaimBlackMarketItem(offer.Item);
        sold();
        return true;
    }
}
