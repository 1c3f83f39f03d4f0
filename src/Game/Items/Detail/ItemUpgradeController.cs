namespace Tolvane.QV.Items;

/// <summary>
/// The buttons that upgrade armour and artifacts for coins, by one level or by as many as the player can pay for.
/// </summary>
public sealed class ItemUpgradeController : Widget
{
    public const float DefaultWidth = 456;
    const float ButtonHeight = 168;
    const float Gap = 24;

    readonly Action<Func<ItemModel, string?>> tryUpgrade;
    readonly PriceButton btnUpgrade = new("level_up") { Grow = 1, Height = ButtonHeight };
    readonly PriceButton btnUpgradeMax = new("") { Grow = 1, Height = ButtonHeight };
    int numbMaxLevelCanUpgrade;
    double price;

    /// <summary>Creates the buttons.</summary>
    /// <param name="tryUpgrade">
    /// Called when the player buys levels. Must run the given upgrade on the displayed item and show the result. The
    /// upgrade returns null, or the localisation key of a message if it fails.
    /// </param>
    public ItemUpgradeController(Action<Func<ItemModel, string?>> tryUpgrade)
    {
        this.tryUpgrade = tryUpgrade;
        btnUpgrade.Clicked = UpgradeAction;
        btnUpgrade.HoldAction = AutoUpgradeAction;
        btnUpgradeMax.Clicked = UpgradeMaxLevel;
        btnUpgrade.GetPriceAndBalance = () => (price, Player.money);
        Add(new Row { Gap = Gap, Children = [btnUpgrade, btnUpgradeMax] });
    }

    public void SetItemDetail(ItemModel item)
    {
        btnUpgrade.Prices = [GetPrice(item, 1)];
        price = ItemUpgrade.GetCoinPrice(item);
        btnUpgrade.IsAffordable = Player.money >= price;
        // When the coins are used up, this button extends into the place of the one for several levels.
        btnUpgrade.ReplacesOtherButton = !btnUpgrade.IsAffordable;
        numbMaxLevelCanUpgrade = ItemUpgrade.GetAffordableLevels(item);
        btnUpgradeMax.Active = numbMaxLevelCanUpgrade > 1;
        btnUpgradeMax.Text = Texts.Localize("hero_levels", numbMaxLevelCanUpgrade);
        btnUpgradeMax.Prices = [GetPrice(item, numbMaxLevelCanUpgrade)];
    }

    static Price GetPrice(ItemModel item, int levels) =>
        new(Icons.Coins, MPHelper.FormatGameMoney(ItemUpgrade.GetCoinPrice(item, levels)));

    public void UpgradeAction() => tryUpgrade(static item => ItemUpgrade.LevelUpWithCoins(item));

    /// <summary>Buys a level while the button is held. Shows no message if the coins are used up.</summary>
    void AutoUpgradeAction()
    {
        if (btnUpgrade.IsAffordable)
            UpgradeAction();
    }

    public void UpgradeMaxLevel() => tryUpgrade(item => ItemUpgrade.LevelUpWithCoins(item, numbMaxLevelCanUpgrade));
}
