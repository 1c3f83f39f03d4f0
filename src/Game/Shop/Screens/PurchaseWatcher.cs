namespace Tolvane.QV.Shop;

/// <summary>
/// A component that calls a function for each pack that the player buys while the component is active.
/// </summary>
public sealed class PurchaseWatcher(Action<InAppModel> onBought) : Component
{
    protected override void OnCreate()
    {
        var purchases = IAPMoneyController.Instance();
        purchases.OnIapSuccess += OnPurchased;
        AddCleanup(() => purchases.OnIapSuccess -= OnPurchased);
    }

    void OnPurchased(Tariff tariff) => onBought(tariff.Pack);
}
