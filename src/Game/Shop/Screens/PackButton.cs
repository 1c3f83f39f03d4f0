namespace Tolvane.QV.Shop;

/// <summary>
/// A button that sells a pack for real money, such as <c>new PackButton(702)</c>. It shows the price and handles the
/// whole purchase.
/// </summary>
public sealed class PackButton : Button
{
    readonly string textKey;

    /// <summary>Creates the button.</summary>
    /// <param name="packId">The ID of the pack, or 0 to set it later.</param>
    /// <param name="textKey">The localisation key of the text, with the placeholder {0} for the price.</param>
    /// <param name="choice">
    /// Returns the choice that the player has made for the pack, such as a city. Called when the player taps the
    /// button.
    /// </param>
    public PackButton(int packId = 0, string textKey = "{0}", Func<string>? choice = null)
    {
        this.textKey = textKey;
        PackId = packId;
        Kind = ButtonKind.Money;
        Clicked = () => IAPMoneyController.Instance().Buy(PackId, choice?.Invoke() ?? "");
        Add(new Widget { Components = [new PriceUpdater(this)] });
    }

    /// <summary>The ID of the pack that the button sells, or 0 if it hasn't been set yet.</summary>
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
        Text = Texts.Localize(textKey, IAPMoneyController.Instance().GetTarrifWithID(PackId).Price);
    }

    sealed class PriceUpdater(PackButton button) : Component
    {
        protected override void OnCreate()
        {
            var purchases = IAPMoneyController.Instance();
            purchases.PricesLoaded += button.ShowPrice;
            AddCleanup(() => purchases.PricesLoaded -= button.ShowPrice);
        }
    }
}
