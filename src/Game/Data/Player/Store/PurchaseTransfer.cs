namespace Tolvane.QV.Data;

/// <summary>Copies the purchases from an old save to the one that replaces it.</summary>
sealed class PurchaseTransfer(DatabaseSnapshot old)
{
    readonly List<IAPStoreDBModel> orders = [.. old.ReadRows(typeof(IAPStoreDBModel)).Cast<IAPStoreDBModel>()];
    readonly List<SubscriptionDBModel> subscriptions =
    [
        .. old.ReadRows(typeof(SubscriptionDBModel)).Cast<SubscriptionDBModel>().Where(static one => one.unlock > 0),
    ];
    readonly PlayerDataModel? oldPlayer = old.ReadRows(typeof(PlayerDataModel))
        .Cast<PlayerDataModel>()
        .FirstOrDefault();

    /// <summary>Adds the purchases that the new save doesn't contain yet.</summary>
    /// <param name="save">The new save.</param>
    /// <param name="anew">
    /// Whether to deliver the goods again, because the new save has never had them. Subscriptions only keep their
    /// remaining days.
    /// </param>
    public void Apply(Database save, bool anew)
    {
        List<IAPStoreDBModel> known = [.. save.Table<IAPStoreDBModel>()];
        foreach (
            var order in orders.Where(order =>
                !known.Exists(one => (one.transactionID, one.packID) == (order.transactionID, order.packID))
            )
        )
        {
            order.id = known.Select(static one => one.id).DefaultIfEmpty().Max() + 1;
            if (anew && order.packID < IAPStoreDBModel.FirstSubscriptionId)
                order.owed = 1;
            known.Add(order);
            save.Insert(order);
        }
        foreach (var one in subscriptions)
            if (
                save.Find<SubscriptionDBModel>(one.id) is not { unlock: > 0 } other
                || !(SavedDate.Parse(other.lastDay) > SavedDate.Parse(one.lastDay))
            )
                save.InsertOrReplace(one);
        if (oldPlayer is not null)
            save.Execute(
                $"update {nameof(PlayerDataModel)} set removeAds = max(removeAds, ?), vipLevel = max(vipLevel, ?)",
                oldPlayer.removeAds,
                oldPlayer.vipLevel
            );
    }
}
