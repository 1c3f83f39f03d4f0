namespace Tolvane.QV.Shop;

/// <summary>The popup with the special offers.</summary>
public sealed class SpecialOfferController : BasePopup
{
    const int Columns = 3;

    readonly CountDown lblResetTime = new("event_renews", Style.Soft);
    readonly Grid listSpecialOfflerUI = new()
    {
        Columns = Columns,
        Gap = 14,
        StretchesCells = true,
    };

    protected override Widget Build() =>
        new PopupFrame("offer_special", Close)
        {
            Body = new Column
            {
                Gap = Style.DefaultGap,
                CrossAlign = null,
                Children = [lblResetTime, listSpecialOfflerUI],
            },
        };

    protected override void OnCreate()
    {
        lblResetTime.Ended = Fill;
        Fill();
    }

    void Fill()
    {
        var offers = SpecialOfferManager.GetInstance();
        listSpecialOfflerUI.DestroyChildrenNow();
        foreach (var offer in offers.GetCurrentOffers())
            if (offer.View is { } view)
                listSpecialOfflerUI.Add(CreateCell(offer, view));
        lblResetTime.SecondsLeft = offers.SecondsLeft;
    }

    ShopCell CreateCell(SpecialOfferModel offer, RewardView view)
    {
        var price = new MoneyButton(offer.Price, inCoins: !offer.CostsGems) { Clicked = () => Buy(offer, view) };
        return new(new BonusItemUI(view, 124) { Anchor = new(0.5f, 0.5f) }, view.Name, price)
        {
            BadgeText = offer.items.sale > 0 ? FormattableString.Invariant($"−{offer.items.sale}%") : "",
        };
    }

    void Buy(SpecialOfferModel offer, RewardView view)
    {
        if (offer.CostsGems)
            PurchaseConfirmation.AskToSpendGems(
                view.NameWithAmount,
                (int)offer.Price,
                CurrencySpendSource.BuyWeapon,
                () => Deliver(offer)
            );
        else
            PurchaseConfirmation.AskToSpendCoins(
                "buy_item_coins_msg",
                offer.Price,
                CurrencySpendSource.BuyWeapon,
                () => Deliver(offer)
            );
    }

    bool Deliver(SpecialOfferModel offer)
    {
        offer.Deliver();
        Fill();
        return true;
    }
}
