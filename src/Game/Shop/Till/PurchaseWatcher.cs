namespace Tolvane.QV.Shop;

/// <summary>Tells a screen, as one of its components, of every pack that is bought while it is there.</summary>
public sealed class PurchaseWatcher(Action<InAppModel> bought) : Component
{
    protected override void OnCreate()
    {
        var till = IAPMoneyController.Instance();
        till.OnIapSuccess += OnPurchased;
        AddCleanup(() => till.OnIapSuccess -= OnPurchased);
    }

    void OnPurchased(Tariff tariff) => bought(tariff.Pack);
}
