namespace Tolvane.QV.Platform;

public enum ProductKind { Consumable, Subscription }

/// <param name="Price">What the store asks for it, in <paramref name="Currency"/> (ISO code).</param>
/// <param name="Title">What the player reads there.</param>
public sealed record StoreProduct(string Id, ProductKind Kind, decimal Price, string Currency = "USD", string Title = "");

public sealed record StoreOrder(string Id, string Product);

/// <summary>Who sells: it hears from the store, always on the main thread.</summary>
public interface ISeller
{
    void StoreReady(IReadOnlyList<StoreProduct> products);
    void StoreFailed(string reason);
    /// <summary>True completes the order; false leaves it pending, and the store reports it again.</summary>
    bool Bought(StoreOrder order);
    void PurchaseFailed(string product, string reason);
    /// <summary>It isn't paid yet: the order comes some time, or never.</summary>
    void Postponed(string product);
}

/// <summary>Stand-in for the app store. Pending orders outlive a run.</summary>
public sealed class Store
{
    const double RepeatSeconds = 30;

    readonly StoreOrders orders = StoreOrders.Load();
    IReadOnlyList<StoreProduct> products = [];
    ISeller? seller;

    public static Store Instance => Singletons.Get<Store>();

    /// <summary>Tests switch it off: then the store can't be reached.</summary>
    public bool Available { get; set; } = true;
    public IReadOnlyList<StoreOrder> Pending => orders.Pending;

    public void Start(ISeller by, IEnumerable<StoreProduct> sold)
    {
        seller = by;
        products = [.. sold.DistinctBy(p => p.Id)];
        Later.Do(() =>
        {
            if (!Available) { by.StoreFailed("The store can't be reached"); return; }
            by.StoreReady(products);
            Remind();
        });
    }

    /// <summary>The player decides on a card: "buy", "fail", "later", which delivers after a while, or "twice", which reports the order again.</summary>
    public void Buy(string product)
    {
        if (products.FirstOrDefault(p => p.Id == product) is not { } sold || !Available) { seller?.PurchaseFailed(product, "not sold"); return; }
        Cards.Ask(new("purchase", FormattableString.Invariant($"{(sold.Title.Length > 0 ? sold.Title : sold.Id)}  {sold.Price:0.00} {sold.Currency}"), "buy", "fail", "later", "twice")
        {
            Answered = choice => Decide(sold, choice),
        });
    }
    void Decide(StoreProduct sold, string choice)
    {
        if (choice == "fail") { seller?.PurchaseFailed(sold.Id, "declined"); return; }
        var order = new StoreOrder($"order-{Guid.NewGuid():N}", sold.Id);
        orders.Add(order, keep: sold.Kind == ProductKind.Subscription);
        if (choice == "later") { seller?.Postponed(sold.Id); return; }
        Report(order);
        if (choice == "twice") Report(order);
    }

    /// <summary>Reports subscriptions and everything pending once more.</summary>
    public void Restore(Action<bool> answered) => Later.Do(() =>
    {
        if (Available)
        {
            Deliver();
            foreach (var order in orders.Owned.ToArray()) seller?.Bought(order);
        }
        answered(Available);
    });

    void Remind()
    {
        if (Singletons.Find<Store>() != this) return;
        Deliver();
        Later.Do(Remind, RepeatSeconds);
    }
    void Deliver()
    {
        foreach (var order in orders.Pending.ToArray()) Report(order);
    }
    void Report(StoreOrder order) { if (seller?.Bought(order) == true) orders.Complete(other => other == order); }
}
