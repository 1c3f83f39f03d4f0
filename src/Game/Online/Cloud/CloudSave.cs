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
        foreach (var table in CloudTables.Uploaded)
            if (packed.TryGetValue(table.Name, out var data) && CloudTables.Unpack(table, data) is { } rows)
                save.tables[table] = rows;
        return save.Rows<PlayerDataModel>().Any() ? save : null;
    }

    /// <summary>Becomes a file with which a game can begin. False when the disk refuses it.</summary>
    public bool SaveToFile(string path)
    {
        using (var file = new Database(path, PlayerTables.Version, PlayerTables.All))
            foreach (var row in tables.Values.SelectMany(static rows => rows))
                file.InsertOrReplace(row);
        return File.Exists(path);
    }

    /// <summary>Takes the place of the stored player, whose save stays beside it.</summary>
    public void ApplyTo(PlayerManager store)
    {
        store.ds.ArchiveSave();
        store.ds.Replace(() =>
        {
            // A copy without orders has the goods of none.
            tables.TryAdd(typeof(IAPStoreDBModel), []);
            foreach (var (table, rows) in tables)
                store.ReplaceAll(table, rows);
            // Copies of early versions have no allies, but places for them.
            foreach (var place in new[] { "leftHero1", "leftHero2", "rightHero1", "rightHero2" })
                store.ds.connection.Execute(
                    $"update CastleDBModel set {place} = 0 where {place} not in (select indexHero from AllyHeroesDBModel)"
                );
        });
    }

    IEnumerable<T> Rows<T>() => tables.GetValueOrDefault(typeof(T))?.Cast<T>() ?? [];
}
