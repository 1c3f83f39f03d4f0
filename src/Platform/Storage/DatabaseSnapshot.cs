using System.Runtime.InteropServices;
using SQLite;
using SQLitePCL;

namespace Tolvane.QV.Platform;

/// <summary>What a save's file holds, sound or not. It is read from a copy in memory, so that looking at it changes nothing.</summary>
public sealed class DatabaseSnapshot : SQLiteConnection
{
    const int WriteFormat = 18;
    const int ReadFormat = 19;
    const int HeaderSize = 100;

    public DatabaseSnapshot(byte[] content)
        : base(":memory:", storeDateTimeAsTicks: false)
    {
        if (content.Length < HeaderSize)
            return;
        // Saves of early versions say that they have a log, for which memory has no place.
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

    public bool IsIntact { get; }
    public int Version { get; }

    public IReadOnlyList<object> ReadRows(Type row) => ReadRows(GetMapping(row));

    /// <summary>All rows that can be read.</summary>
    public IReadOnlyList<object> ReadRows(TableMapping table)
    {
        var rows = Read(table, "asc");
        // What lies behind an unreadable page is found from the other end.
        if (!IsIntact)
            rows.AddRange(Enumerable.Reverse(Read(table, "desc")));
        if (table.PK.ColumnType == typeof(int) && !HasKey(table))
            AssignMissingKeys(table.PK, rows);
        return rows;
    }

    List<object> Read(TableMapping table, string order)
    {
        var rows = new List<object>();
        try
        {
            rows.AddRange(DeferredQuery(table, $"select * from \"{table.TableName}\" order by rowid {order}"));
        }
        catch (SQLiteException)
        { /* Not there, or not to be read any further. */
        }
        return rows;
    }

    bool HasKey(TableMapping table) =>
        QueryOrDefault(
            $"select count(*) from pragma_table_info('{table.TableName}') where name = '{table.PK.Name}' and pk > 0",
            0
        ) > 0;

    /// <summary>Early versions had tables without a key: whoever has none takes the next free one.</summary>
    static void AssignMissingKeys(TableMapping.Column key, List<object> rows)
    {
        var taken = rows.Select(row => (int)key.GetValue(row)).ToHashSet();
        var next = 1;
        foreach (var row in rows.Where(row => (int)key.GetValue(row) == 0))
        {
            while (!taken.Add(next))
                next++;
            key.SetValue(row, next);
        }
    }

    T QueryOrDefault<T>(string question, T otherwise)
    {
        try
        {
            return ExecuteScalar<T>(question);
        }
        catch (SQLiteException)
        {
            return otherwise;
        }
    }
}
