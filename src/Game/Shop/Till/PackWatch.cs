namespace Tolvane.QV.Shop;

/// <summary>Tells a screen, as one of its components, of every pack that is bought while it is there.</summary>
public sealed class PackWatch(Action<InAppModel> bought) : Component
{
    protected override void OnCreate()
    {
        var till = IAPMoneyController.Instance();
        till.OnIapSuccess += Tell;
        Until(() => till.OnIapSuccess -= Tell);
    }

    void Tell(Tariff tariff) => bought(tariff.Pack);
}
