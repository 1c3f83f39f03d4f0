using System.Text.Json;

namespace Tolvane.QV.Data;

/// <summary>What every new player owns from the start, by table.</summary>
static class FirstRows
{
    public const string Path = "first-rows";

    public static void Insert(Database database) => database.Together(() =>
    {
        foreach (var (table, rows) in Read())
            foreach (var row in rows) database.InsertOrReplace(row);
    });

    static IEnumerable<(string Table, IEnumerable<object> Rows)> Read() =>
        from table in Json.Read<Dictionary<string, List<JsonElement>>>(ContentTexts.Read(Path), Path)
        let type = PlayerTables.Find(table.Key) ?? throw new InvalidDataException($"{Path}: no table is called {table.Key}")
        select (table.Key, table.Value.Select(row => Json.Read(type, row.GetRawText(), $"{Path}, {table.Key}")));
}
