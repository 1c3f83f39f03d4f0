namespace Tolvane.QV.Items;

/// <summary>Raises armour and artifacts for coins: by a level, or by as many as the player can pay.</summary>
public sealed class ItemUpgradeController : Widget
{
    public const float Usual = 456;
    const float High = 168;
    const float Gap = 24;

    readonly Action<Func<ItemModel, string?>> answer;
    readonly PriceButton btnUpgrade = new("level_up") { Grow = 1, Height = High };
    readonly PriceButton btnUpgradeMax = new("") { Grow = 1, Height = High };
    int numbMaxLevelCanUpgrade;
    double price;

    /// <param name="answer">Tries it with the item shown, and says what came of it.</param>
    public ItemUpgradeController(Action<Func<ItemModel, string?>> answer)
    {
        this.answer = answer;
        btnUpgrade.Clicked = UpgradeAction;
        btnUpgrade.Holding = AutoUpgradeAction;
        btnUpgradeMax.Clicked = UpgradeMaxLevel;
        btnUpgrade.Cost = () => (price, Player.money);
        Add(new Row { Gap = Gap, Children = [btnUpgrade, btnUpgradeMax] });
    }

    public void SetItemDetail(ItemModel item)
    {
        btnUpgrade.Prices = [PriceOf(item, 1)];
        price = ItemUpgrade.Coins(item);
        btnUpgrade.Affordable = Player.money >= price;
        numbMaxLevelCanUpgrade = ItemUpgrade.Affordable(item);
        btnUpgradeMax.Active = numbMaxLevelCanUpgrade > 1;
        btnUpgradeMax.Text = Texts.Of("hero_levels", numbMaxLevelCanUpgrade);
        btnUpgradeMax.Prices = [PriceOf(item, numbMaxLevelCanUpgrade)];
    }

    static Price PriceOf(ItemModel item, int levels) =>
        new(Signs.Coins, MPHelper.FormatGameMoney(ItemUpgrade.Coins(item, levels)));

    public void UpgradeAction() => answer(static item => ItemUpgrade.ForCoins(item));

    /// <summary>A step of a held button, which goes on in silence when the coins are gone.</summary>
    void AutoUpgradeAction()
    {
        if (btnUpgrade.Affordable)
            UpgradeAction();
    }

    public void UpgradeMaxLevel() => answer(item => ItemUpgrade.ForCoins(item, numbMaxLevelCanUpgrade));
}
