namespace Tolvane.QV.Frame;

/// <summary>Costs gems or coins: <c>new MoneyButton(100)</c>. It is grey while the player has too few, also when that changes before his eyes.</summary>
public sealed class MoneyButton : PriceButton
{
    double price;
    bool forCoins;

    public MoneyButton(double price = 0, bool forCoins = false, string word = "")
        : base(word)
    {
        Ask(price, forCoins);
        Add(new Widget { Components = [new Purse(this)] });
    }

    public void Ask(double price, bool forCoins = false)
    {
        this.price = price;
        this.forCoins = forCoins;
        Prices = [new(forCoins ? Signs.Coins : Signs.Gems, MPHelper.FormatGameMoney(price))];
        Count();
    }

    void Count() => Affordable = price <= (forCoins ? Player.money : Player.diamond);

    sealed class Purse(MoneyButton button) : Component
    {
        protected override void OnCreate()
        {
            PlayerEvents.Instance.MoneyChanged += button.Count;
            Until(() => PlayerEvents.Instance.MoneyChanged -= button.Count);
        }

        protected override void OnEnable() => button.Count();
    }
}
