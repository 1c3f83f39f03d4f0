namespace Tolvane.QV.Items;

public sealed partial class WeaponDetailUI
{
    static MainController Main => MainController.GetInstance();

    public void UpgradeAction() => TryUpgrade(ItemUpgrade.LevelUpWithScrap, Icons.Scrap);

    /// <summary>Buys a level while the button is held. Shows no message if the scrap is used up.</summary>
    public void AutoUpgradeAction()
    {
        if (btnUpgradeScrap is { Active: true, IsAffordable: true })
            UpgradeAction();
    }

    public void UpgradeByVipToken() => TryUpgrade(ItemUpgrade.LevelUpWithVipToken, Icons.Ticket);

    /// <summary>
    /// Calls <paramref name="upgrade"/> with the displayed item. If it returns the localisation key of an error
    /// message, shows the message with <paramref name="currencyIcon"/>. If it returns null, plays an effect.
    /// </summary>
    void TryUpgrade(Func<ItemModel, string?> upgrade, Icon currencyIcon)
    {
        if (curItem is not { } item)
            return;
        if (upgrade(item) is { } refusalKey)
        {
            if (refusalKey == "no_coins")
                Main.ShowAlertNoCoins();
            else
                Main.ShowAlert("", refusalKey, currencyIcon);
            return;
        }
        SoundManager.PlaySound(SoundManager.LevelUpItem);
        effects.PlayEffect();
    }

    public void BuyItemAction()
    {
        if (curItem is not { } item)
            return;
        // The new copy has neither the levels nor the stars of the displayed item.
        var copy = $"{Texts.Localize(item.name)} {Texts.Localize("item_level", 1)} <sprite=9>";
        PurchaseConfirmation.AskToBuy(copy, item.gemUnlock, () => Buy(item));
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

    /// <summary>
    /// Opens the popup in which the item can get another star. Only weapons can be selected for the normal fusion.
    /// </summary>
    void OpenFusion()
    {
        if (curItem is { itemType: ItemType.Weapon })
            FusionItem();
        else
            QuickFusionAction();
    }

    public void SellAction()
    {
        if (curItem is { IsEquipped: true })
            Main.ShowAlert("", "alert_item_equip_remove");
        else if (curItem is { } item)
            ConfirmSale(item);
    }

    static void ConfirmSale(ItemModel item)
    {
        var price = ItemSale.GetPrice(item);
        LossConfirmation.Ask(
            Texts.Localize("sell_ask_for", 1, price),
            "sell",
            [WeaponUICell.CreateForConfirmation(item)],
            LossConfirmation.CreateMoneyCells(price.Prices),
            () => ItemSale.Sell(item, 1)
        );
    }

    public void RecycleAction()
    {
        if (curItem is { IsEquipped: true })
            Main.ShowAlert("", "alert_item_equip_remove");
        else if (curItem is { } item)
            Main.ShowPopupRecycle(item);
    }
}
