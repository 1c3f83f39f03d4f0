using SQLite;
using SQLitePCL;

namespace Tolvane.QV.Platform;

/// <summary>
/// The tables of a save in memory, one for each row class, so that no question or change ever waits for the disk or fails by it. The
/// file follows as a whole with each frame.
/// </summary>
public sealed class Database : SQLiteConnection
{
    /// <summary>Most tables hold a row or two.</summary>
    const int PageSize = 1024;

    readonly string path;
    readonly int version;
    readonly TableMapping[] tables;
    readonly AutoSavedFile file;

    /// <summary>Changes that came from the file, and those that no row shows.</summary>
    long loadedChanges,
        otherChanges;

    /// <param name="version">Grows when older games could no longer make sense of the rows.</param>
    public Database(string path, int version, IEnumerable<Type> rows)
        : base(":memory:", storeDateTimeAsTicks: false)
    {
        this.path = path;
        this.version = version;
        Execute($"pragma page_size = {PageSize}");
        Execute($"pragma user_version = {version}");
        foreach (var row in rows)
            CreateTable(row);
        tables = [.. rows.Select(row => GetMapping(row))];
        file = SaveFolder.Track(
            new(
                path,
                () => IsFromNewerVersion ? 0 : raw.sqlite3_total_changes(Handle) - loadedChanges + otherChanges,
                Copy
            ),
            first: true
        );
        Read();
        loadedChanges = raw.sqlite3_total_changes(Handle);
        if (IsDamaged)
            BackUpDamaged("it is damaged");
    }

    /// <summary>There was no file.</summary>
    public bool IsNew { get; private set; }

    /// <summary>There is one, but it could not be read at present. It stays as it is; whoever starts again may find it readable.</summary>
    public bool WasUnreadable => file.WasUnreadable;

    /// <summary>A newer game wrote the file. It stays as it is; what is done here is forgotten.</summary>
    public bool IsFromNewerVersion { get; private set; }

    /// <summary>Not all of the file could be read.</summary>
    public bool IsDamaged { get; private set; }

    /// <summary>Keeps the file as it was found under another name, before it is first replaced.</summary>
    public void BackUpAs(string name) => file.BackUpAs(name);

    /// <summary>The same for one that is faulty.</summary>
    public void BackUpDamaged(string why)
    {
        file.BackUpDamaged(why);
        otherChanges++;
    }

    /// <summary>Does all of it or, when it fails, nothing.</summary>
    public void RunAtomically(Action work)
    {
        var start = SaveTransactionPoint();
        try
        {
            work();
            Release(start);
        }
        catch
        {
            RollbackTo(start);
            throw;
        }
    }

    /// <summary>Updates the row with this key, or adds it.</summary>
    public void Save(object row)
    {
        if (Update(row) == 0)
            Insert(row);
    }

    /// <summary>All that is stored now, to be read as <see cref="DatabaseSnapshot"/> on any thread.</summary>
    public byte[] Image()
    {
        using var image = new MemoryStream();
        Copy(image);
        return image.ToArray();
    }

    /// <summary>Takes the rows of another file in the place of all that is here.</summary>
    public void Replace(string path) =>
        RunAtomically(() =>
        {
            foreach (var table in tables)
                Execute($"delete from \"{table.TableName}\"");
            using var old = new DatabaseSnapshot(File.ReadAllBytes(path));
            foreach (var table in tables)
                AddRows(old, table);
        });

    protected override void Dispose(bool disposing)
    {
        if (disposing)
            file.Dispose();
        base.Dispose(disposing);
    }

    void Read()
    {
        MergeOldLog();
        if (file.ExistingContent is not { } found)
        {
            IsNew = !WasUnreadable;
            return;
        }
        using var old = new DatabaseSnapshot(found);
        IsFromNewerVersion = old.Version > version;
        IsDamaged = !old.IsIntact;
        RunAtomically(() => Array.ForEach(tables, table => AddRows(old, table)));
    }

    /// <summary>Of rows with the same key the last counts.</summary>
    void AddRows(DatabaseSnapshot old, TableMapping table)
    {
        foreach (var row in old.ReadRows(table))
            InsertOrReplace(row, table.MappedType);
    }

    /// <summary>Early versions kept the last changes in a log beside the file.</summary>
    void MergeOldLog()
    {
        if (!File.Exists(path + "-wal"))
            return;
        try
        {
            using var old = new SQLiteConnection(path);
            old.ExecuteScalar<string>("pragma journal_mode = delete");
        }
        catch (SQLiteException e)
        {
            Log.Error($"{path}: its last changes are lost: {e.Message}");
        }
    }

    void Copy(Stream to)
    {
        var image = raw.sqlite3_serialize(Handle, "main", out var size, 0);
        try
        {
            unsafe
            {
                to.Write(new ReadOnlySpan<byte>((void*)image, (int)size));
            }
        }
        finally
        {
            raw.sqlite3_free(image);
        }
    }
}
