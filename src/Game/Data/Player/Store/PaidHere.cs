namespace Tolvane.QV.Data;

/// <summary>What was paid for on this computer stays paid, whichever save takes the place of this one.</summary>
sealed class PaidHere(Database save)
{
    readonly List<IAPStoreDBModel> orders = [.. save.Table<IAPStoreDBModel>()];
    readonly List<SubscriptionDBModel> held = [.. save.Table<SubscriptionDBModel>().Where(static one => one.unlock > 0)];
    readonly PlayerDataModel? payer = save.Table<PlayerDataModel>().FirstOrDefault();

    /// <summary>The new save never had the goods of these orders, so they are given again; subscriptions bring their days along.</summary>
    public void Keep()
    {
        List<IAPStoreDBModel> known = [.. save.Table<IAPStoreDBModel>()];
        var last = known.Select(static order => order.id).DefaultIfEmpty().Max();
        foreach (var order in orders.Where(order => !known.Exists(one => (one.transactionID, one.packID) == (order.transactionID, order.packID))))
        {
            order.id = ++last;
            if (order.packID < IAPStoreDBModel.FirstSubscription) order.owed = 1;
            save.Insert(order);
        }
        foreach (var one in held)
            if (save.Find<SubscriptionDBModel>(one.id) is not { unlock: > 0 } other || !(SavedDate.Read(other.lastDay) > SavedDate.Read(one.lastDay))) save.InsertOrReplace(one);
        if (payer is not null) save.Execute($"update {nameof(PlayerDataModel)} set removeAds = max(removeAds, ?), vipLevel = max(vipLevel, ?)", payer.removeAds, payer.vipLevel);
    }
}
