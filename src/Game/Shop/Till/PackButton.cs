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
        Pack = pack;
        Kind = ButtonKind.Money;
        Clicked = () => IAPMoneyController.Instance().Buy(Pack, choice?.Invoke() ?? "");
        Add(new Widget { Components = [new Prices(this)] });
    }

    public int Pack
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
        if (Pack == 0)
            return;
        Text = Texts.Of(word, IAPMoneyController.Instance().GetTarrifWithID(Pack).Price);
    }

    sealed class Prices(PackButton button) : Component
    {
        protected override void OnCreate()
        {
            var till = IAPMoneyController.Instance();
            till.PricesNamed += button.ShowPrice;
            Until(() => till.PricesNamed -= button.ShowPrice);
        }
    }
}
