namespace Tolvane.QV.Frame;

/// <summary>
/// A button with a price in gems or coins, such as <c>new MoneyButton(100)</c>. It is grey while the player can't
/// afford the price.
/// </summary>
public sealed class MoneyButton : PriceButton
{
    double price;
    bool inCoins;

    /// <param name="inCoins">Whether the price is in coins instead of gems.</param>
    public MoneyButton(double price = 0, bool inCoins = false, string textKey = "")
        : base(textKey)
    {
        SetPrice(price, inCoins);
        Add(new Widget { Components = [new BalanceWatcher(this)] });
    }

    /// <summary>
    /// Sets the price that the button shows, in coins if <paramref name="inCoins"/> is true, otherwise in gems.
    /// Pressing the button doesn't subtract the price.
    /// </summary>
    public void SetPrice(double price, bool inCoins = false)
    {
        this.price = price;
        this.inCoins = inCoins;
        Prices = [new(inCoins ? Icons.Coins : Icons.Gems, MPHelper.FormatGameMoney(price))];
        UpdateAffordable();
    }

    void UpdateAffordable() => IsAffordable = price <= (inCoins ? Player.money : Player.diamond);

    sealed class BalanceWatcher(MoneyButton button) : Component
    {
        protected override void OnCreate()
        {
            PlayerEvents.Instance.MoneyChanged += button.UpdateAffordable;
            AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= button.UpdateAffordable);
        }

        protected override void OnEnable() => button.UpdateAffordable();
    }
}
