namespace Tolvane.QV.Data;

/// <summary>Early versions listed the orders that are paid and not yet given in a value of its own, which a new game forgot.</summary>
static class EarlyOrderList
{
    const string Key = "OwedPurchases";

    public static void MarkOwed(Database save)
    {
        if (save.Find<GamePropertyDB>(Key) is not { pValue: { } orders }) return;
        foreach (var order in orders.Split('\n', StringSplitOptions.RemoveEmptyEntries))
            save.Execute($"update {nameof(IAPStoreDBModel)} set owed = 1 where transactionID = ?", order);
        save.Delete<GamePropertyDB>(Key);
    }
}
