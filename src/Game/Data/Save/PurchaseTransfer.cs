namespace Tolvane.QV.Data;

/// <summary>Copies the purchases from an old save to the one that replaces it.</summary>
sealed class PurchaseTransfer(DatabaseSnapshot oldSave)
{
    readonly List<IAPStoreDBModel> orders = [.. oldSave.ReadRows(typeof(IAPStoreDBModel)).Cast<IAPStoreDBModel>()];
    readonly List<SubscriptionDBModel> subscriptions =
    [
        .. oldSave
            .ReadRows(typeof(SubscriptionDBModel))
            .Cast<SubscriptionDBModel>()
            .Where(static subscription => subscription.unlock > 0),
    ];
    readonly PlayerDataModel? oldPlayer = oldSave
        .ReadRows(typeof(PlayerDataModel))
        .Cast<PlayerDataModel>()
        .FirstOrDefault();

    /// <summary>Adds the purchases that the new save doesn't contain yet.</summary>
    /// <param name="save">The new save.</param>
    /// <param name="redeliver">
    /// Whether to deliver the goods again, because the new save has never had them. Subscriptions only keep their
    /// remaining days.
    /// </param>
    public void Apply(Database save, bool redeliver)
    {
        List<IAPStoreDBModel> newOrders = [.. save.Table<IAPStoreDBModel>()];
        foreach (
            var order in orders.Where(order =>
                !newOrders.Exists(existing =>
                    (existing.transactionID, existing.packID) == (order.transactionID, order.packID)
                )
            )
        )
        {
            order.id = newOrders.Select(static existing => existing.id).DefaultIfEmpty().Max() + 1;
            if (redeliver && order.packID < IAPStoreDBModel.FirstSubscriptionId)
                order.owed = 1;
            newOrders.Add(order);
            save.Insert(order);
        }
        foreach (var subscription in subscriptions)
            if (
                save.Find<SubscriptionDBModel>(subscription.id) is not { unlock: > 0 } existing
                || !(SavedDate.Parse(existing.lastDay) >= SavedDate.Parse(subscription.lastDay))
            )
                save.InsertOrReplace(subscription);
        if (oldPlayer is not null)
            save.Execute(
                $"update {nameof(PlayerDataModel)} set removeAds = max(removeAds, ?), vipLevel = max(vipLevel, ?)",
                oldPlayer.removeAds,
                oldPlayer.vipLevel
            );
    }
}
