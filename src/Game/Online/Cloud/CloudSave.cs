namespace Tolvane.QV.Online;

/// <summary>A player's save that was downloaded from the server.</summary>
sealed class CloudSave
{
    readonly Dictionary<Type, List<object>> tables = [];

    /// <summary>
    /// Unpacks a save from the server. <paramref name="packedTables"/> contains the compressed tables by name. Returns
    /// null if the save doesn't contain a player.
    /// </summary>
    public static CloudSave? Unpack(Dictionary<string, string> packedTables)
    {
        var save = new CloudSave();
        foreach (var table in CloudTables.RowTypes)
            if (packedTables.TryGetValue(table.Name, out var data) && CloudTables.Unpack(table, data) is { } rows)
                save.tables[table] = rows;
        return save.GetRows<PlayerDataModel>().Any() ? save : null;
    }

    /// <summary>The number of purchases in this save.</summary>
    public int PurchaseCount => GetRows<IAPStoreDBModel>().Count();

    /// <summary>Writes this save to a new database file. Returns false if the file can't be written.</summary>
    public bool SaveToFile(string path)
    {
        using (var file = new Database(path, PlayerTables.Version, PlayerTables.All))
        {
            foreach (var row in tables.Values.SelectMany(static rows => rows))
                file.InsertOrReplace(row);
            file.StartSaving();
        }
        return File.Exists(path);
    }

    /// <summary>Replaces the player's current save with this one, after making a backup of the current one.</summary>
    public void ApplyTo(PlayerManager playerManager)
    {
        playerManager.ds.ArchiveSave();
        playerManager.ds.Replace(() =>
        {
            // If the save has no list of purchases, clear the current list. The save doesn't contain what was bought.
            tables.TryAdd(typeof(IAPStoreDBModel), []);
            foreach (var (table, rows) in tables)
                playerManager.ReplaceAll(table, rows);
            // Saves from early versions refer to allies that they don't contain. Empty the slots of these allies.
            foreach (var column in new[] { "leftHero1", "leftHero2", "rightHero1", "rightHero2" })
                playerManager.ds.connection.Execute(
                    $"update CastleDBModel set {column} = 0 where {column} not in (select indexHero from AllyHeroesDBModel)"
                );
        });
    }

    IEnumerable<T> GetRows<T>() => tables.GetValueOrDefault(typeof(T))?.Cast<T>() ?? [];
}
