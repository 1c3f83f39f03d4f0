namespace Tolvane.QV.Platform;

/// <summary>
/// The orders that the store remembers. They have their own file, so that paid orders aren't lost with the player's
/// save.
/// </summary>
sealed class StoreOrders
{
    /// <summary>The incomplete orders, whose items the player has not received yet.</summary>
    public List<StoreOrder> Pending { get; init; } = [];

    /// <summary>The orders of permanent products and subscriptions, which can be restored later.</summary>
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
            writeFirst: true
        );
        var saved = file.Read<StoreOrders>();
        orders.Pending.AddRange(saved.Pending);
        orders.Owned.AddRange(saved.Owned);
        return orders;
    }

    /// <summary>
    /// Adds a new order to <see cref="Pending"/>. If <paramref name="canRestore"/> is true, it is also added to
    /// <see cref="Owned"/> and replaces an older order of the same product there.
    /// </summary>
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

    /// <summary>
    /// Marks all orders that meet a condition as complete by removing them from <see cref="Pending"/>.
    /// </summary>
    public void Complete(Predicate<StoreOrder> condition) => changes += Pending.RemoveAll(condition);
}
