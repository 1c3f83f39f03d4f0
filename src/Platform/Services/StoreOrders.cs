namespace Tolvane.QV.Platform;

/// <summary>The store's own books: they must not be lost with the player's save, or a paid order would be.</summary>
sealed class StoreOrders
{
    public List<StoreOrder> Pending { get; init; } = [];
    /// <summary>Subscriptions, which can be restored.</summary>
    public List<StoreOrder> Owned { get; init; } = [];

    static string Place => Path.Combine(Device.DataFolder, "orders.json");

    public static StoreOrders Load()
    {
        try { return File.Exists(Place) ? Json.Read<StoreOrders>(File.ReadAllText(Place), Place) : new(); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error($"The store's orders can't be read: {e.Message}");
            return new();
        }
    }

    public void Add(StoreOrder order, bool keep)
    {
        Pending.Add(order);
        if (keep) Owned.Add(order);
        Save();
    }
    public void Complete(Predicate<StoreOrder> which) { if (Pending.RemoveAll(which) > 0) Save(); }

    void Save()
    {
        try { WholeFile.Write(Place, Json.Write(this)); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.ErrorOnce($"The store's orders are not kept: {e.Message}"); }
    }
}
