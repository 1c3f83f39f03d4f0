using System.Runtime.InteropServices;
using SQLite;
using SQLitePCL;

namespace Tolvane.QV.Platform;

/// <summary>
/// The content of a save file, even if it is damaged. It is read from a copy in memory, so the file never changes.
/// </summary>
public sealed class DatabaseSnapshot : SQLiteConnection
{
    const int WriteFormat = 18;
    const int ReadFormat = 19;
    const int HeaderSize = 100;

    /// <param name="content">The bytes of the file. The constructor changes some of them.</param>
    public DatabaseSnapshot(byte[] content)
        : base(":memory:", storeDateTimeAsTicks: false)
    {
        if (content.Length < HeaderSize)
            return;
        // Saves of early versions refer to a separate log file, which isn't possible in memory. Remove the reference.
        content[WriteFormat] = 1;
        content[ReadFormat] = 1;
        var copy = raw.sqlite3_malloc64(content.Length);
        Marshal.Copy(content, 0, copy, content.Length);
        raw.sqlite3_deserialize(
            Handle,
            "main",
            copy,
            content.Length,
            content.Length,
            raw.SQLITE_DESERIALIZE_FREEONCLOSE | raw.SQLITE_DESERIALIZE_READONLY
        );
        IsIntact = QueryOrDefault("pragma quick_check(1)", "") == "ok";
        Version = QueryOrDefault("pragma user_version", 0);
    }

    /// <summary>Whether the save file is undamaged. If not, some rows may be missing.</summary>
    public bool IsIntact { get; }

    /// <summary>The version of the save format.</summary>
    public int Version { get; }

    /// <summary>
    /// Returns all readable rows of a table as objects of <paramref name="rowType"/>, the class that defines the table.
    /// </summary>
    /// <returns>
    /// The rows, or an empty list if the table doesn't exist. If the file is damaged, rows can be in the list twice.
    /// </returns>
    public IReadOnlyList<object> ReadRows(Type rowType) => ReadRows(GetMapping(rowType));

    /// <summary>Returns all readable rows of a table as objects of its row class.</summary>
    /// <returns>
    /// The rows, or an empty list if the table doesn't exist. If the file is damaged, rows can be in the list twice.
    /// </returns>
    public IReadOnlyList<object> ReadRows(TableMapping table)
    {
        var rows = Read(table, "asc");
        // If a page is damaged, read the rows behind it from the other end.
        if (!IsIntact)
            rows.AddRange(Enumerable.Reverse(Read(table, "desc")));
        // Skip damaged rows without a key, because they can't be inserted into another table.
        rows.RemoveAll(row => table.PK.GetValue(row) is null);
        if (table.PK.ColumnType == typeof(int) && !HasKey(table))
            AssignMissingKeys(table.PK, rows);
        return rows;
    }

    List<object> Read(TableMapping table, string direction)
    {
        var rows = new List<object>();
        try
        {
            rows.AddRange(DeferredQuery(table, $"select * from \"{table.TableName}\" order by rowid {direction}"));
        }
        // The table is missing, or the rest of it is damaged.
        catch (SQLiteException) { }
        return rows;
    }

    bool HasKey(TableMapping table) =>
        QueryOrDefault(
            $"select count(*) from pragma_table_info('{table.TableName}') where name = '{table.PK.Name}' and pk > 0",
            0
        ) > 0;

    /// <summary>
    /// Assigns an unused key to each row whose <paramref name="keyColumn"/> is 0, because some tables of early versions
    /// had no keys.
    /// </summary>
    static void AssignMissingKeys(TableMapping.Column keyColumn, List<object> rows)
    {
        var usedKeys = rows.Select(row => (int)keyColumn.GetValue(row)).ToHashSet();
        var freeKey = 1;
        foreach (var row in rows.Where(row => (int)keyColumn.GetValue(row) == 0))
        {
            while (!usedKeys.Add(freeKey))
                freeKey++;
            keyColumn.SetValue(row, freeKey);
        }
    }

    T QueryOrDefault<T>(string query, T defaultValue)
    {
        try
        {
            return ExecuteScalar<T>(query);
        }
        catch (SQLiteException)
        {
            return defaultValue;
        }
    }
}
