using System.Text.Json;

namespace Tolvane.QV.Data;

/// <summary>What every player owns from the start, by table.</summary>
static class FirstRows
{
    public const string Path = "first-rows";

    /// <summary>Fills those tables that are empty. Without the list only its features are missing.</summary>
    public static void Insert(Database database)
    {
        try
        {
            foreach (var (table, rows) in Read())
                if (database.ExecuteScalar<int>($"select count(*) from \"{table}\"") == 0) database.InsertAll(rows);
        }
        catch (Exception e) when (e is IOException or InvalidDataException) { Log.Error(e.Message); }
    }

    static IEnumerable<(string Table, IEnumerable<object> Rows)> Read() =>
        from table in Json.Read<Dictionary<string, List<JsonElement>>>(ContentTexts.Read(Path), Path)
        let type = PlayerTables.Find(table.Key) ?? throw new InvalidDataException($"{Path}: no table is called {table.Key}")
        select (type.Name, table.Value.Select(row => Json.Read(type, row.GetRawText(), $"{Path}, {table.Key}")));
}
