namespace Tolvane.QV.Items;

public sealed partial class WeaponDetailUI
{
    static MainController Main => MainController.GetInstance();

    public void UpgradeAction() => Answer(ItemUpgrade.ForScrap, Signs.Scrap);

    /// <summary>A step of a held button: it goes on in silence when the scrap is gone.</summary>
    public void AutoUpgradeAction()
    {
        if (btnUpgradeScrap is { Active: true, Affordable: true })
            UpgradeAction();
    }

    public void UpgradeByVipToken() => Answer(ItemUpgrade.ForTicket, Signs.Ticket);

    void Answer(Func<ItemModel, string?> upgrade, Sign price)
    {
        if (curItem is not { } item)
            return;
        if (upgrade(item) is { } missing)
        {
            if (missing == "no_coins")
                Main.ShowAlertNoCoins();
            else
                Main.ShowAlert("", missing, price);
            return;
        }
        SoundManager.PlaySound(SoundManager.LevelUpItem);
        effects.Celebrate();
    }

    public void BuyItemAction()
    {
        if (curItem is not { } item)
            return;
        GemQuestion.Ask(item.name, item.gemUnlock, () => Buy(item));
    }

    static void Buy(ItemModel item)
    {
        if (!ItemUpgrade.Buy(item))
            return;
        SoundManager.PlaySound(SoundManager.Buy);
        Main.ShowAlertAutoHide("", "+1");
    }

    public void FusionItem()
    {
        if (curItem is { } item)
            Main.ShowPopupFusion(item);
    }

    public void QuickFusionAction()
    {
        if (curItem is { } item)
            Main.ShowPopupQuickFusion(item);
    }

    public void SellAction()
    {
        if (curItem is { IsCarried: true })
            Main.ShowAlert("", "alert_item_equip_remove");
        else if (curItem is { } item)
            Ask(item);
    }

    static void Ask(ItemModel item)
    {
        var price = ItemSale.PriceOf(item);
        LossQuestion.Ask(
            Texts.Of("sell_ask_for", 1, price),
            "sell",
            [WeaponUICell.Asked(item)],
            LossQuestion.Money(price.Prices),
            () => ItemSale.Sell(item, 1)
        );
    }

    public void RecycleAction()
    {
        if (curItem is { IsCarried: true })
            Main.ShowAlert("", "alert_item_equip_remove");
        else if (curItem is { } item)
            Main.ShowPopupRecycle(item);
    }
}
