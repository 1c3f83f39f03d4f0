namespace Tolvane.QV.Shop;

/// <summary>An offer of the black market. Tapping it shows details of the item.</summary>
public sealed class ItemBlackMarketUI : Widget
{
    const float PictureSize = 150;

    /// <summary>The minimum price in wins for a slot that costs coins.</summary>
    const double MinSlotWins = 2;

    readonly ShopCell cell;
    readonly MarketOffer offer;
    readonly RewardView view;
    readonly Action onSold;
    readonly Tap detailTap;

    public ItemBlackMarketUI(MarketOffer offer, RewardView view, Action onSold)
    {
        this.offer = offer;
        this.view = view;
        this.onSold = onSold;
        cell = new(
            new BonusItemUI(view, PictureSize) { Anchor = new(0.5f, 0.5f) },
            view.Name,
            new MoneyButton(offer.Price, offer.CostsCoins) { Clicked = BuyItem },
            pictureHeight: PictureSize
        )
        {
            BadgeText = offer.DiscountPercent > 0 ? FormattableString.Invariant($"−{offer.DiscountPercent}%") : "",
        };
        Add(cell);
        Add(detailTap = new Tap(() => ShowItemInfo(offer, BuyItem)) { ShowsHand = true });
    }

    /// <summary>
    /// Creates a cell that sells an additional slot for offers in the black market. The cell asks the player, subtracts
    /// the price and unlocks the slot. <paramref name="onBought"/> is called when the slot is unlocked.
    /// </summary>
    public static ShopCell CreateSlotCell(BlackMarketSlotPurchaseModel slot, Action onBought)
    {
        var coinPrice = CurrencyValue.GetCoinsForWins(slot.coins, MinSlotWins);
        bool Unlock()
        {
            if (!BlackMarketManager.GetInstance().UnlockNewSlot(slot))
                return false;
            onBought();
            return true;
        }
        void Buy()
        {
            if (slot.gem > 0)
                PurchaseConfirmation.AskToSpendGems(
                    "",
                    slot.gem,
                    CurrencySpendSource.BuyWeapon,
                    Unlock,
                    "buy_slot_black_market_gem"
                );
            else
                PurchaseConfirmation.AskToSpendCoins(
                    "buy_slot_black_market_coins",
                    coinPrice,
                    CurrencySpendSource.Other,
                    Unlock
                );
        }
        return new(
            new ItemCell(null, PictureSize) { Anchor = new(0.5f, 0.5f), Clicked = Buy },
            "market_add_slot",
            new MoneyButton(slot.gem == 0 ? coinPrice : slot.gem, slot.gem == 0) { Clicked = Buy },
            pictureHeight: PictureSize
        );
    }

    /// <summary>
    /// Opens the details of an offered item, with a button that shows the price and calls <paramref name="onBuy"/>.
    /// </summary>
    public static void ShowItemInfo(MarketOffer offer, Action onBuy)
    {
        var detail = PopupManager.Open<DetailGameItemController>();
        detail.ShowGameItemDetail(offer.Reward);
        detail.AddBuyButton(offer.Price, offer.CostsCoins, onBuy);
    }

    void BuyItem()
    {
        if (offer.CostsCoins)
            PurchaseConfirmation.AskToSpendCoins(
                "buy_item_coins_msg",
                offer.Price,
                CurrencySpendSource.BuyItems,
                Deliver
            );
        else
            PurchaseConfirmation.AskToSpendGems(
                view.NameWithAmount,
                (int)offer.Price,
                CurrencySpendSource.BuyWeapon,
                Deliver
            );
    }

    bool Deliver()
    {
        BlackMarketManager.GetInstance().ResetItemAfterBuy(offer);
        cell.IsSoldOut = true;
        // Otherwise, the details would offer the item again.
        detailTap.Enabled = false;
        GameItemManager.GetInstance().ClaimBlackMarketItem(offer.Item);
        onSold();
        return true;
    }
}
