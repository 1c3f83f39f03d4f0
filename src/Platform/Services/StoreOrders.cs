namespace Tolvane.QV.Platform;

/// <summary>
/// The orders that the store remembers. They have their own file, so that paid orders aren't lost with the player's
/// save.
/// </summary>
sealed class StoreOrders
{
    /// <summary>The orders that haven't been completed yet.</summary>
    public List<StoreOrder> Pending { get; init; } = [];

    /// <summary>The orders that can be restored, which are permanent purchases and subscriptions.</summary>
    public List<StoreOrder> Owned { get; init; } = [];

    long changes;

    public static StoreOrders Load()
    {
        var orders = new StoreOrders();
        var file = SaveFolder.Track(
            new(Path.Combine(Device.DataFolder, "orders.json"), () => orders.changes, () => orders)
            {
                BlocksOtherFiles = false,
            },
            first: true
        );
        var saved = file.Read<StoreOrders>();
        orders.Pending.AddRange(saved.Pending);
        orders.Owned.AddRange(saved.Owned);
        return orders;
    }

    /// <summary>Adds an open order.</summary>
    /// <param name="canRestore">Whether the order can be restored later.</param>
    public void Add(StoreOrder order, bool canRestore)
    {
        Pending.Add(order);
        if (canRestore)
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

    /// <summary>Completes all open orders that meet a condition.</summary>
    public void Complete(Predicate<StoreOrder> condition) => changes += Pending.RemoveAll(condition);
}
