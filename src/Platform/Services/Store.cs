namespace Tolvane.QV.Platform;

public enum ProductKind
{
    Consumable,

    /// <summary>Bought once for ever; the store remembers whose it is, and brings it back when it is asked to restore.</summary>
    NonConsumable,

    /// <summary>Paid for some days at a time, until the player ends it.</summary>
    Subscription,
}

/// <param name="Price">What the store asks for it, in <paramref name="Currency"/> (ISO code).</param>
/// <param name="Title">What the player reads there, in the language of that moment.</param>
/// <param name="Days">For how long a subscription is paid.</param>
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

/// <param name="LastDay">Of a subscription. When it is renewed, the store reports the same order with a later day.</param>
/// <param name="Restored">It was completed long ago, perhaps with a save that is lost.</param>
/// <param name="Note">What the game wrote on it when the player pressed.</param>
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

/// <summary>Who sells: it hears from the store, always on the main thread.</summary>
public interface IPurchaseHandler
{
    void OnStoreReady(IReadOnlyList<StoreProduct> products);
    void OnStoreUnavailable(string reason);

    /// <summary>True completes the order; false leaves it pending, and the store reports it again.</summary>
    bool DeliverOrder(StoreOrder order);
    void OnPurchaseFailed(string product, string reason);

    /// <summary>It isn't paid yet: the order comes some time, or never.</summary>
    void OnPaymentDeferred(string product);
}

/// <summary>Stand-in for the app store. Pending orders outlive a run.</summary>
public sealed class Store
{
    const double RepeatSeconds = 30;

    readonly StoreOrders orders = StoreOrders.Load();
    IReadOnlyList<StoreProduct> products = [];
    IPurchaseHandler? seller;

    public static Store Instance => Singletons.Get<Store>();

    /// <summary>Tests switch it off: then the store can't be reached.</summary>
    public bool IsAvailable { get; set; } = true;
    public IReadOnlyList<StoreOrder> Pending => orders.Pending;

    public void Start(IPurchaseHandler by, IEnumerable<StoreProduct> sold)
    {
        seller = by;
        products = [.. sold.DistinctBy(p => p.Id)];
        MainThreadDispatcher.Instance.Enqueue(() =>
        {
            if (!IsAvailable)
            {
                by.OnStoreUnavailable("The store can't be reached");
                return;
            }
            by.OnStoreReady(products);
            AskForRenewal();
            RepeatDelivery();
        });
    }

    /// <summary>The player decides on a card: "buy", "fail", "later", which delivers after a while, or "twice", which reports the order again.</summary>
    /// <param name="note">Comes back with the order, whenever that is.</param>
    public void Buy(string product, string note = "")
    {
        if (products.FirstOrDefault(p => p.Id == product) is not { } sold || !IsAvailable)
        {
            seller?.OnPurchaseFailed(product, "not sold");
            return;
        }
        ServicePrompts.Ask(
            new("purchase", sold.OfferText, "buy", "fail", "later", "twice")
            {
                Answered = choice => HandleChoice(sold, choice, note),
            }
        );
    }

    void HandleChoice(StoreProduct sold, string choice, string note)
    {
        if (choice == "fail")
        {
            seller?.OnPurchaseFailed(sold.Id, "declined");
            return;
        }
        var order = new StoreOrder($"order-{Guid.NewGuid():N}", sold.Id, LastDay(sold), Note: note);
        orders.Add(order, keep: sold.Kind != ProductKind.Consumable);
        if (choice == "later")
        {
            seller?.OnPaymentDeferred(sold.Id);
            return;
        }
        Report(order);
        if (choice == "twice")
            Report(order);
    }

    static DateTime? LastDay(StoreProduct sold) => sold.Days > 0 ? Device.Now.Date.AddDays(sold.Days) : null;

    /// <summary>A real store takes the money by itself; here the player is asked at the next start.</summary>
    void AskForRenewal()
    {
        const string Renewal = "renewal";
        const string Renew = "renew";
        if (
            ServicePrompts.Pending.Exists(static card => card.Kind == Renewal)
            || orders.Owned.Find(static order => order.IsExpired) is not { } order
        )
            return;
        if (products.FirstOrDefault(product => product.Id == order.Product) is not { } sold)
            return;
        ServicePrompts.Ask(
            new(Renewal, sold.OfferText, Renew, "end")
            {
                Answered = choice =>
                {
                    orders.RemoveOwned(order);
                    if (choice == Renew)
                    {
                        var renewed = order with
                        {
                            LastDay = LastDay(sold),
                            Restored = !orders.Pending.Exists(one => one.Id == order.Id),
                        };
                        orders.Add(renewed, keep: true);
                        Report(renewed);
                    }
                    AskForRenewal();
                },
            }
        );
    }

    /// <summary>Reports everything pending once more, and what was bought for ever or still runs.</summary>
    public void Restore(Action<bool> answered) =>
        MainThreadDispatcher.Instance.Enqueue(() =>
        {
            if (IsAvailable)
            {
                ReportPending();
                foreach (var order in orders.Owned.Where(static order => !order.IsExpired).ToArray())
                    seller?.DeliverOrder(order with { Restored = true });
            }
            answered(IsAvailable);
        });

    void RepeatDelivery()
    {
        if (Singletons.Find<Store>() != this)
            return;
        ReportPending();
        MainThreadDispatcher.Instance.Enqueue(RepeatDelivery, RepeatSeconds);
    }

    void ReportPending()
    {
        foreach (var order in orders.Pending.ToArray())
            Report(order);
    }

    /// <summary>An order stays in the books until its goods are on the disk. While the disk refuses them, the next report tries again.</summary>
    void Report(StoreOrder order)
    {
        if (seller?.DeliverOrder(order) == true)
            SaveFolder.RunAfterSave(() =>
            {
                if (SaveFolder.WriteError is null)
                    orders.Complete(other => other == order);
            });
    }
}
