namespace Tolvane.QV.Frame;

/// <summary>
/// A button with a price in gems or coins, such as <c>new MoneyButton(100)</c>. It is grey while the player can't
/// afford the price.
/// </summary>
public sealed class MoneyButton : PriceButton
{
    double price;
    bool forCoins;

    /// <param name="forCoins">Whether the price is in coins instead of gems.</param>
    public MoneyButton(double price = 0, bool forCoins = false, string textKey = "")
        : base(textKey)
    {
        SetPrice(price, forCoins);
        Add(new Widget { Components = [new BalanceWatcher(this)] });
    }

    /// <summary>
    /// Sets the price that the button shows, in coins if <paramref name="forCoins"/> is true, otherwise in gems.
    /// Pressing the button doesn't subtract the price.
    /// </summary>
    public void SetPrice(double price, bool forCoins = false)
    {
        this.price = price;
        this.forCoins = forCoins;
        Prices = [new(forCoins ? Icons.Coins : Icons.Gems, MPHelper.FormatGameMoney(price))];
        UpdateAffordable();
    }

    void UpdateAffordable() => IsAffordable = price <= (forCoins ? Player.money : Player.diamond);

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
