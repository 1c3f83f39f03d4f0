namespace Tolvane.QV.Shop;

/// <summary>
/// The manager of all purchases for real money. <c>IAPMoneyController.Instance().Buy(702)</c> asks the store for a pack
/// and gives its contents to the player, whichever screen is open by then. To sell packs on a screen, use a
/// <see cref="PackButton"/>. To update the screen after a purchase, use a <see cref="PurchaseWatcher"/>.
/// <para>
/// An order is saved before its contents are given, so that it is delivered exactly once. Contents that can't be given
/// because of an error are given at the next start.
/// </para>
/// </summary>
public sealed class IAPMoneyController : IPurchaseHandler
{
    /// <summary>The packs by their IDs. If two packs have the same ID, the first one counts.</summary>
    readonly Dictionary<int, Tariff> AllPackageIAP = ListIAPManager
        .GetInstance()
        .listInAppIAP.listInAppModel.DistinctBy(static pack => pack.packID)
        .ToDictionary(static pack => pack.packID, static pack => new Tariff(pack));
    bool isStoreReady;

    /// <summary>The pack that the player is paying for, or null. The game is paused during the payment.</summary>
    Tariff? currentPurchase;
    TimeScaleRequest? timeHold;

    /// <summary>Raised after a pack was paid and its contents were given.</summary>
    public event Action<Tariff>? OnIapSuccess;

    /// <summary>
    /// Raised when the store reports that a payment takes longer. Update offers that may be used up by that order, such
    /// as the bonus of a first purchase.
    /// </summary>
    public event Action? PaymentDeferred;

    /// <summary>Raised when the store has reported its prices.</summary>
    public event Action? PricesLoaded;

    static IAPStoreManager Purchases => IAPStoreManager.GetInstance();
    static MainController Main => MainController.GetInstance();

    public static IAPMoneyController Instance() => Singletons.Get<IAPMoneyController>();

    /// <summary>Returns a pack with its price in the store.</summary>
    public Tariff GetTarrifWithID(int packID) => AllPackageIAP[packID];

    /// <summary>Returns whether the player has bought a pack and received all its contents.</summary>
    public static bool IsBought(int packID) => Purchases.CheckIAPPackage(packID);

    /// <summary>The notes of all orders that haven't been paid yet, or not completely delivered.</summary>
    public static IEnumerable<OrderNote> PendingOrderNotes =>
        [
            .. from purchase in Purchases.UndeliveredOrders
            let pack = ListIAPManager.GetInstance().GetInAppModelWithPackID(purchase.packID)
            where pack is not null
            select OrderNote.Parse(pack, purchase.note),
            .. from order in Store.Instance.Pending
            let pack = ListIAPManager.GetInstance().GetInAppModelWithProductID(order.Product)
            where pack is not null
            select OrderNote.Parse(pack, order.Note),
        ];

    /// <summary>
    /// Delivers outstanding orders and connects to the store. Call it when the player's data is loaded.
    /// </summary>
    public void InitializePurchasing()
    {
        foreach (var purchase in Purchases.UndeliveredOrders)
            Give(purchase);
        if (Purchases.listIapStoreDBModel.Count > 0)
            Player.removeAds = 1;
        foreach (
            var service in PackServices.All.Where(static service => service.IsPermanent && IsBought(service.PackId))
        )
            service.Apply("");
        OpenStore();
    }

    void OpenStore() => Store.Instance.Start(this, AllPackageIAP.Values.Select(static tariff => tariff.Product));

    /// <summary>
    /// Starts the purchase of a pack. Does nothing if another purchase is in progress. Shows a message instead if the
    /// store can't be reached, or if the payment for a permanent pack is still pending.
    /// </summary>
    /// <param name="choice">
    /// The choice that the player has made for the pack, such as a city. Empty if there is none.
    /// </param>
    public void Buy(int packID, string choice = "")
    {
        if (currentPurchase is not null)
            return;
        if (!isStoreReady)
        {
            Main.ShowAlert("", "shop_closed");
            OpenStore();
            return;
        }
        var tariff = GetTarrifWithID(packID);
        if (IsPaymentPending(tariff.Pack))
        {
            Main.ShowAlertAutoHide("", "shop_postponed");
            return;
        }
        currentPurchase = tariff;
        timeHold = Time.Pause();
        Main.ShowPopupLoading(true);
        Store.Instance.Buy(tariff.Pack.storePackName, tariff.Pack.CreateOrderNote(choice).Text);
    }

    /// <summary>
    /// Returns whether the payment for a permanent pack is still pending. The shop continues to offer the pack, but a
    /// second one would have no effect.
    /// </summary>
    static bool IsPaymentPending(InAppModel pack) =>
        pack.ProductKind != ProductKind.Consumable
        && Store.Instance.Pending.Any(order => order.Product == pack.storePackName);

    /// <summary>Asks the store for earlier purchases of the same account.</summary>
    /// <param name="onCompleted">Called with the result. True if the store could be reached.</param>
    public void RestorePurchases(Action<bool> onCompleted) => Store.Instance.Restore(onCompleted);

    /// <summary>
    /// Gives the player a pack that the game server lists as paid, but that the store never delivered. Does nothing if
    /// the order is already saved on this computer.
    /// </summary>
    /// <param name="orderId">The ID of the order in the store.</param>
    /// <param name="productId">The ID of the product in the store.</param>
    public void GiveLostPurchase(string orderId, string productId)
    {
        if (!Purchases.CheckTranslationID(orderId) && FindTariff(productId) is { } tariff)
            Give(
                Purchases.AddUndeliveredOrder(
                    orderId,
                    tariff.Pack.packID,
                    tariff.realPrice,
                    Store.Instance.Pending.FirstOrDefault(pendingOrder => pendingOrder.Id == orderId)?.Note ?? ""
                )
            );
    }

    void IPurchaseHandler.OnStoreReady(IReadOnlyList<StoreProduct> products)
    {
        isStoreReady = true;
        foreach (var product in products)
            FindTariff(product.Id)?.SetStorePrice(product);
        PricesLoaded.NotifyAll(static handler => handler());
    }

    void IPurchaseHandler.OnStoreUnavailable(string reason) => Log.Error($"Cannot sell packs now: {reason}");

    bool IPurchaseHandler.DeliverOrder(StoreOrder order)
    {
        if (!Purchases.CheckTranslationID(order.Id))
        {
            // Leave the order pending, because a later version of the game may know the product.
            if (FindTariff(order.Product) is not { } tariff)
            {
                Log.ErrorOnce(
                    $"Cannot deliver a paid order, because this version doesn't know its product: '{order.Product}'"
                );
                return false;
            }
            // The player got the first gift of this subscription before the save was lost, so only record the order.
            if (order is { Restored: true, LastDay: not null })
                Purchases.NewIAPTransaction(order.Id, tariff.Pack.packID, tariff.realPrice);
            else
                Give(Purchases.AddUndeliveredOrder(order.Id, tariff.Pack.packID, tariff.realPrice, order.Note));
        }
        // If the delivery has failed, the subscription will start with the next attempt.
        if (
            order.LastDay is { } lastDay
            && !Purchases.UndeliveredOrders.Any(purchase => purchase.transactionID == order.Id)
        )
            DevuriSubscriptionManager.GetInstance().Extend(order.Product, lastDay);
        // If the player already owns the product, the store may deliver the earlier order instead of a new one.
        if (
            currentPurchase is { Pack.ProductKind: not ProductKind.Consumable } awaited
            && TryEndPayment(order.Product, "shop_thanks")
        )
            OnIapSuccess.NotifyAll(handler => handler(awaited));
        return true;
    }

    void IPurchaseHandler.OnPurchaseFailed(string product, string reason) => TryEndPayment(product, "shop_cancelled");

    void IPurchaseHandler.OnPaymentDeferred(string product)
    {
        TryEndPayment(product, "shop_postponed");
        PaymentDeferred.NotifyAll(static handler => handler());
    }

    Tariff? FindTariff(string productId) =>
        ListIAPManager.GetInstance().GetInAppModelWithProductID(productId) is { } pack
            ? GetTarrifWithID(pack.packID)
            : null;

    /// <summary>
    /// Ends the payment for a product, so that the game continues, and shows the message if there is one. Returns false
    /// if the player isn't paying for this product, because reports about earlier payments can arrive days later.
    /// </summary>
    bool TryEndPayment(string productId, string? messageKey = null)
    {
        if (currentPurchase?.Pack.storePackName != productId)
            return false;
        currentPurchase = null;
        timeHold?.End();
        Main.ShowPopupLoading(false);
        if (messageKey is not null)
            Main.ShowAlertAutoHide("", messageKey);
        return true;
    }

    void Give(IAPStoreDBModel purchase)
    {
        if (!AllPackageIAP.TryGetValue(purchase.packID, out var tariff))
            return;
        var isAwaited = TryEndPayment(tariff.Pack.storePackName);
        var note = OrderNote.Parse(tariff.Pack, purchase.note);
        IReadOnlyList<RewardView> rewards;
        try
        {
            rewards = tariff.Pack.Give(note);
        }
        catch (Exception e)
        {
            Log.Error($"Cannot deliver pack {purchase.packID}, so the next start will try again: {e}");
            return;
        }
        IAPStoreManager.MarkDelivered(purchase, note);
        if (purchase.owed == 0)
            UserDetailManager.MoneySpent.Value += tariff.Pack.priceUSD;
        SaleOffManager.GetInstance().OnPackSold(purchase.packID);
        if (isAwaited)
            Show(rewards, "reward_got");
        else
            Main.Run(ShowWhenIdle(rewards, tariff.Pack.Title));
        OnIapSuccess.NotifyAll(handler => handler(tariff));
    }

    static void Show(IReadOnlyList<RewardView> rewards, string title)
    {
        if (rewards.Count > 0)
            Main.ShowPopupRewards(rewards, title);
        else
            Main.ShowAlertAutoHide("", "shop_thanks");
    }

    /// <summary>
    /// Waits until the home screen has been open for three seconds without a popup or tutorial. Then shows the contents
    /// of a pack that was delivered later than the purchase.
    /// </summary>
    static IEnumerator<Wait> ShowWhenIdle(IReadOnlyList<RewardView> rewards, string title)
    {
        const double Quiet = 3;
        for (var since = Time.RealSeconds; Time.RealSeconds < since + Quiet; )
        {
            if (Scenes.CurrentName != GameDataManager.HomeScene || Game.onTutorial || PopupManager.Top is not null)
                since = Time.RealSeconds;
            yield return Wait.Frame;
        }
        Show(rewards, title);
    }
}
