namespace Tolvane.QV.Online;

/// <summary>A player's save as it came from the server.</summary>
sealed class CloudSave
{
    readonly Dictionary<Type, List<object>> tables = [];

    /// <summary>Null when there is no player in it. A table of which no row can be read is left out.</summary>
    /// <param name="packed">By the tables' names.</param>
    public static CloudSave? Unpack(Dictionary<string, string> packed)
    {
        var save = new CloudSave();
        foreach (var table in CloudTables.Sent)
            if (packed.TryGetValue(table.Name, out var data) && CloudTables.Unpack(table, data) is { } rows) save.tables[table] = rows;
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

    /// <summary>What was paid for on this computer stays paid. The fetched save never had its goods, so they are given again.</summary>
    void KeepPurchases(PlayerManager store)
    {
        var bought = Rows<IAPStoreDBModel>().ToList();
        foreach (var here in store.ReadAll(typeof(IAPStoreDBModel)).Cast<IAPStoreDBModel>())
        {
            if (bought.Exists(one => (one.transactionID, one.packID) == (here.transactionID, here.packID))) continue;
            here.owed = 1;
            bought.Add(here);
        }
        for (var i = 0; i < bought.Count; i++) bought[i].id = i + 1;
        tables[typeof(IAPStoreDBModel)] = [.. bought];

        var held = store.ReadAll(typeof(SubscriptionDBModel)).Cast<SubscriptionDBModel>().Where(static one => one.unlock > 0);
        tables[typeof(SubscriptionDBModel)] = [.. held.Concat(Rows<SubscriptionDBModel>()).DistinctBy(static one => one.id)];

        if (store.ReadAll(typeof(PlayerDataModel)) is not [PlayerDataModel old, ..]) return;
        foreach (var player in Rows<PlayerDataModel>())
            (player.removeAds, player.vipLevel) = (Math.Max(player.removeAds, old.removeAds), Math.Max(player.vipLevel, old.vipLevel));
    }

    IEnumerable<T> Rows<T>() => tables.GetValueOrDefault(typeof(T))?.Cast<T>() ?? [];
}
