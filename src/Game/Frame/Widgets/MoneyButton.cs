namespace Tolvane.QV.Frame;

/// <summary>Costs gems or coins: <c>new MoneyButton(100)</c>. It is grey while the player has too few, also when that changes before his eyes.</summary>
public sealed class MoneyButton : PriceButton
{
    double price;
    bool forCoins;

    public MoneyButton(double price = 0, bool forCoins = false, string word = "")
        : base(word)
    {
        SetPrice(price, forCoins);
        Add(new Widget { Components = [new BalanceWatcher(this)] });
    }

    public void SetPrice(double price, bool forCoins = false)
    {
        this.price = price;
        this.forCoins = forCoins;
        Prices = [new(forCoins ? Icons.Coins : Icons.Gems, MPHelper.FormatGameMoney(price))];
        UpdateAffordable();
    }

    void UpdateAffordable() => Affordable = price <= (forCoins ? Player.money : Player.diamond);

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
