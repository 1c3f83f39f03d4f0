namespace Tolvane.QV.Data;

/// <summary>What was paid for on this computer stays paid, whichever save takes the place of the old one.</summary>
sealed class PurchaseTransfer(DatabaseSnapshot old)
{
    readonly List<IAPStoreDBModel> orders = [.. old.ReadRows(typeof(IAPStoreDBModel)).Cast<IAPStoreDBModel>()];
    readonly List<SubscriptionDBModel> subscriptions =
    [
        .. old.ReadRows(typeof(SubscriptionDBModel)).Cast<SubscriptionDBModel>().Where(static one => one.unlock > 0),
    ];
    readonly PlayerDataModel? payer = old.ReadRows(typeof(PlayerDataModel)).Cast<PlayerDataModel>().FirstOrDefault();

    /// <param name="anew">The new save never had the goods, so they are given again. Subscriptions bring their days along instead.</param>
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
        if (payer is not null)
            save.Execute(
                $"update {nameof(PlayerDataModel)} set removeAds = max(removeAds, ?), vipLevel = max(vipLevel, ?)",
                payer.removeAds,
                payer.vipLevel
            );
    }
}
