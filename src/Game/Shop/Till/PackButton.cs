namespace Tolvane.QV.Shop;

/// <summary>Sells a pack for money: <c>new PackButton(702)</c>. It shows the store's price and does all the rest.</summary>
public sealed class PackButton : Button
{
    readonly string word;

    /// <param name="word">What to say with the price: a term with the place {0}.</param>
    /// <param name="choice">What it is bought for, when the player presses.</param>
    public PackButton(int pack = 0, string word = "{0}", Func<string>? choice = null)
    {
        this.word = word;
        PackId = pack;
        Kind = ButtonKind.Money;
        Clicked = () => IAPMoneyController.Instance().Buy(PackId, choice?.Invoke() ?? "");
        Add(new Widget { Components = [new PriceUpdater(this)] });
    }

    public int PackId
    {
        get;
        set
        {
            field = value;
            ShowPrice();
        }
    }

    void ShowPrice()
    {
        if (PackId == 0)
            return;
        Text = Texts.Localize(word, IAPMoneyController.Instance().GetTarrifWithID(PackId).Price);
    }

    sealed class PriceUpdater(PackButton button) : Component
    {
        protected override void OnCreate()
        {
            var till = IAPMoneyController.Instance();
            till.PricesLoaded += button.ShowPrice;
            AddCleanup(() => till.PricesLoaded -= button.ShowPrice);
        }
    }
}
