namespace Tolvane.QV.Data;

/// <summary>What was paid for on this computer stays paid, whichever save takes the place of the old one.</summary>
sealed class PaidHere(Remains old)
{
    readonly List<IAPStoreDBModel> orders = [.. old.Rows(typeof(IAPStoreDBModel)).Cast<IAPStoreDBModel>()];
    readonly List<SubscriptionDBModel> held =
    [
        .. old.Rows(typeof(SubscriptionDBModel)).Cast<SubscriptionDBModel>().Where(static one => one.unlock > 0),
    ];
    readonly PlayerDataModel? payer = old.Rows(typeof(PlayerDataModel)).Cast<PlayerDataModel>().FirstOrDefault();

    /// <param name="anew">The new save never had the goods, so they are given again. Subscriptions bring their days along instead.</param>
    public void Keep(Database save, bool anew)
    {
        List<IAPStoreDBModel> known = [.. save.Table<IAPStoreDBModel>()];
        foreach (
            var order in orders.Where(order =>
                !known.Exists(one => (one.transactionID, one.packID) == (order.transactionID, order.packID))
            )
        )
        {
            order.id = known.Select(static one => one.id).DefaultIfEmpty().Max() + 1;
            if (anew && order.packID < IAPStoreDBModel.FirstSubscription)
                order.owed = 1;
            known.Add(order);
            save.Insert(order);
        }
        foreach (var one in held)
            if (
                save.Find<SubscriptionDBModel>(one.id) is not { unlock: > 0 } other
                || !(SavedDate.Read(other.lastDay) > SavedDate.Read(one.lastDay))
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
