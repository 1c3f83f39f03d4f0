namespace Tolvane.QV.Platform;

public enum ProductKind
{
    /// <summary>A product that can be bought several times.</summary>
    Consumable,

    /// <summary>A product that is bought once. The store remembers the buyer and can restore the purchase.</summary>
    NonConsumable,

    /// <summary>A product that is paid for a number of days at a time, until the player cancels it.</summary>
    Subscription,
}

/// <summary>A product that the store sells.</summary>
/// <param name="Price">The price in <paramref name="Currency"/>.</param>
/// <param name="Currency">The ISO code of the currency.</param>
/// <param name="Title">Returns the name of the product in the current language.</param>
/// <param name="Days">The number of days for which a subscription is paid.</param>
public sealed record StoreProduct(
    string Id,
    ProductKind Kind,
    decimal Price,
    string Currency = "USD",
    Func<string>? Title = null,
    int Days = 0
)
{
    internal string OfferText => FormattableString.Invariant($"{Title?.Invoke() ?? Id}  {Price:0.00} {Currency}");
}

/// <summary>A purchase of a product.</summary>
/// <param name="Id">
/// The ID of the order. It must be the same at each delivery, because it shows whether the player already has the items.
/// </param>
/// <param name="Product">The ID of the product.</param>
/// <param name="LastDay">
/// The last day of a subscription, or null for other products. A renewal has the same order ID and a later day.
/// </param>
/// <param name="Restored">
/// Whether the order was completed earlier and is now delivered again, for example because the player's save was lost.
/// </param>
/// <param name="Note">The text that the game passed to <see cref="Store.Buy"/>.</param>
public sealed record StoreOrder(
    string Id,
    string Product,
    DateTime? LastDay = null,
    bool Restored = false,
    string Note = ""
)
{
    internal bool IsExpired => LastDay < Device.Now.Date;
}

/// <summary>
/// An object that receives products and orders from the <see cref="Store"/>. All methods are called on the main thread.
/// </summary>
public interface IPurchaseHandler
{
    /// <summary>Called when the store is ready and the given products are available.</summary>
    void OnStoreReady(IReadOnlyList<StoreProduct> products);

    /// <summary>Called when the store can't be reached. The reason is a message for the log.</summary>
    void OnStoreUnavailable(string reason);

    /// <summary>
    /// Gives the player the purchased items. Returns true to complete the order, or false to receive it again later.
    /// </summary>
    bool DeliverOrder(StoreOrder order);

    /// <summary>Called when a purchase has failed or was cancelled.</summary>
    void OnPurchaseFailed(string productId, string reason);

    /// <summary>
    /// Called when the payment for a product is delayed. Don't give the player the items yet. If the payment succeeds,
    /// <see cref="DeliverOrder"/> is called.
    /// </summary>
    void OnPaymentDeferred(string productId);
}

/// <summary>
/// A stand-in for an app store. It saves open orders, so that they are delivered after the next start of the game.
/// </summary>
public sealed class Store
{
    const double RepeatSeconds = 30;

    readonly StoreOrders orders = StoreOrders.Load();
    IReadOnlyList<StoreProduct> products = [];
    IPurchaseHandler? handler;

    public static Store Instance => Singletons.Get<Store>();

    /// <summary>Whether the store can be reached. Tests can set this to false.</summary>
    public bool IsAvailable { get; set; } = true;

    /// <summary>The incomplete orders, whose items the player has not received yet.</summary>
    public IReadOnlyList<StoreOrder> Pending => orders.Pending;

    /// <summary>Opens the store.</summary>
    /// <param name="purchaseHandler">The handler that receives the orders.</param>
    /// <param name="soldProducts">The products that the store sells.</param>
    public void Start(IPurchaseHandler purchaseHandler, IEnumerable<StoreProduct> soldProducts)
    {
        handler = purchaseHandler;
        products = [.. soldProducts.DistinctBy(p => p.Id)];
        MainThreadDispatcher.Instance.Enqueue(() =>
        {
            if (!IsAvailable)
            {
                purchaseHandler.OnStoreUnavailable("The store can't be reached");
                return;
            }
            purchaseHandler.OnStoreReady(products);
            AskForRenewal();
            RepeatDelivery();
        });
    }

    /// <summary>
    /// Starts a purchase. A popup lets the player choose the result, such as a failure or a delayed payment.
    /// </summary>
    /// <param name="productId">The ID of the product.</param>
    /// <param name="note">A note that is returned with the order.</param>
    public void Buy(string productId, string note = "")
    {
        if (products.FirstOrDefault(p => p.Id == productId) is not { } product || !IsAvailable)
        {
            handler?.OnPurchaseFailed(productId, "not sold");
            return;
        }
        ServicePrompts.Ask(
            new("purchase", product.OfferText, "buy", "fail", "later", "twice")
            {
                Answered = choice => HandleChoice(product, choice, note),
            }
        );
    }

    void HandleChoice(StoreProduct product, string choice, string note)
    {
        if (choice == "fail")
        {
            handler?.OnPurchaseFailed(product.Id, "declined");
            return;
        }
        var order = new StoreOrder($"order-{Guid.NewGuid():N}", product.Id, GetLastDay(product), Note: note);
        orders.Add(order, canRestore: product.Kind != ProductKind.Consumable);
        if (choice == "later")
        {
            handler?.OnPaymentDeferred(product.Id);
            return;
        }
        Deliver(order);
        if (choice == "twice")
            Deliver(order);
    }

    static DateTime? GetLastDay(StoreProduct product) =>
        product.Days > 0 ? Device.Now.Date.AddDays(product.Days) : null;

    /// <summary>
    /// Asks the player about each expired subscription in turn, and renews it if the player agrees. A real store would
    /// take the payment automatically.
    /// </summary>
    void AskForRenewal()
    {
        const string Renewal = "renewal";
        const string Renew = "renew";
        if (
            ServicePrompts.Pending.Exists(static prompt => prompt.Kind == Renewal)
            || orders.Owned.Find(static order => order.IsExpired) is not { } order
        )
            return;
        if (products.FirstOrDefault(p => p.Id == order.Product) is not { } product)
            return;
        ServicePrompts.Ask(
            new(Renewal, product.OfferText, Renew, "end")
            {
                Answered = choice =>
                {
                    orders.RemoveOwned(order);
                    if (choice == Renew)
                    {
                        var renewed = order with
                        {
                            LastDay = GetLastDay(product),
                            Restored = !orders.Pending.Exists(pending => pending.Id == order.Id),
                        };
                        orders.Add(renewed, canRestore: true);
                        Deliver(renewed);
                    }
                    AskForRenewal();
                },
            }
        );
    }

    /// <summary>
    /// Delivers all incomplete orders, and repeats the delivery of permanent purchases and active subscriptions. Then
    /// calls <paramref name="onAnswered"/> with true. If the store can't be reached, only calls it with false.
    /// </summary>
    public void Restore(Action<bool> onAnswered) =>
        MainThreadDispatcher.Instance.Enqueue(() =>
        {
            if (IsAvailable)
            {
                DeliverPending();
                foreach (var order in orders.Owned.Where(static order => !order.IsExpired).ToArray())
                    handler?.DeliverOrder(order with { Restored = true });
            }
            onAnswered(IsAvailable);
        });

    void RepeatDelivery()
    {
        if (Singletons.Find<Store>() != this)
            return;
        DeliverPending();
        MainThreadDispatcher.Instance.Enqueue(RepeatDelivery, RepeatSeconds);
    }

    void DeliverPending()
    {
        foreach (var order in orders.Pending.ToArray())
            Deliver(order);
    }

    /// <summary>
    /// Passes an order to the game, which gives the player the purchased items. The order is complete when the items
    /// have been saved. If that fails, it is delivered again later.
    /// </summary>
    void Deliver(StoreOrder order)
    {
        if (handler?.DeliverOrder(order) == true)
            SaveFolder.RunAfterSave(() =>
            {
                // A renewal has the same ID and a later day. It is delivered separately.
                if (SaveFolder.WriteError is null)
                    orders.Complete(other =>
                        other.Id == order.Id && Nullable.Compare(other.LastDay, order.LastDay) <= 0
                    );
            });
    }
}
