namespace Tolvane.QV.Online;

/// <summary>A player's save as it came from the server.</summary>
sealed class CloudSave
{
    readonly Dictionary<Type, List<object>> tables = [];

    /// <summary>Null when there is no player in it. A table of which no row can be read is left out.</summary>
    public static CloudSave? Unpack(Dictionary<Type, string> packed)
    {
        var save = new CloudSave();
        foreach (var (table, data) in packed)
            if (CloudTables.Unpack(table, data) is { } rows) save.tables[table] = rows;
        return save.Rows<PlayerDataModel>().Any() ? save : null;
    }

    /// <summary>Takes the place of the stored player, whole or not at all.</summary>
    public void Replace(PlayerManager store)
    {
        KeepPurchases(store);
        store.ds.connection.Together(() =>
        {
            foreach (var (table, rows) in tables) store.ReplaceAll(table, rows);
            // Copies of early versions have no allies, but places for them.
            foreach (var place in new[] { "leftHero1", "leftHero2", "rightHero1", "rightHero2" })
                store.ds.connection.Execute($"update CastleDBModel set {place} = 0 where {place} not in (select indexHero from AllyHeroesDBModel)");
            store.ds.Adapt();
        });
    }

    /// <summary>What was paid for on this computer stays paid.</summary>
    void KeepPurchases(PlayerManager store)
    {
        var bought = Rows<IAPStoreDBModel>().Concat(store.ReadAll(typeof(IAPStoreDBModel)).Cast<IAPStoreDBModel>()).DistinctBy(static one => (one.transactionID, one.packID, one.timeBuy)).ToList();
        for (var i = 0; i < bought.Count; i++) bought[i].id = i + 1;
        tables[typeof(IAPStoreDBModel)] = [.. bought];

        var held = store.ReadAll(typeof(SubscriptionDBModel)).Cast<SubscriptionDBModel>().Where(static one => one.unlock > 0);
        tables[typeof(SubscriptionDBModel)] = [.. held.Concat(Rows<SubscriptionDBModel>()).DistinctBy(static one => one.id)];

        if (store.ReadAll(typeof(PlayerDataModel)) is not [PlayerDataModel here, ..]) return;
        foreach (var player in Rows<PlayerDataModel>())
            (player.removeAds, player.vipLevel) = (Math.Max(player.removeAds, here.removeAds), Math.Max(player.vipLevel, here.vipLevel));
    }

    IEnumerable<T> Rows<T>() => tables.GetValueOrDefault(typeof(T))?.Cast<T>() ?? [];
}
