namespace Tolvane.QV.Platform;

/// <summary>The store's own books: they must not be lost with the player's save, or a paid order would be.</summary>
sealed class StoreOrders
{
    public List<StoreOrder> Pending { get; init; } = [];

    /// <summary>What can be restored: bought for ever, and subscriptions.</summary>
    public List<StoreOrder> Owned { get; init; } = [];

    long changes;

    public static StoreOrders Load()
    {
        var orders = new StoreOrders();
        var file = SaveFolder.Track(
            new(Path.Combine(Device.DataFolder, "orders.json"), () => orders.changes, () => orders)
            {
                HoldsUpOthers = false,
            },
            first: true
        );
        var known = file.Read<StoreOrders>();
        orders.Pending.AddRange(known.Pending);
        orders.Owned.AddRange(known.Owned);
        return orders;
    }

    public void Add(StoreOrder order, bool keep)
    {
        Pending.Add(order);
        if (keep)
        {
            Owned.RemoveAll(old => old.Product == order.Product);
            Owned.Add(order);
        }
        changes++;
    }

    public void RemoveOwned(StoreOrder order)
    {
        if (Owned.Remove(order))
            changes++;
    }

    public void Complete(Predicate<StoreOrder> which) => changes += Pending.RemoveAll(which);
}
