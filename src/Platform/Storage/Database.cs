using SQLite;

namespace Tolvane.QV.Platform;

/// <summary>
/// A file of tables, one for each row class. All that is written between two calls of <see cref="Commit"/> is kept or lost as a whole.
/// </summary>
public sealed class Database : SQLiteConnection
{
    Database(string path) : base(path, SQLiteOpenFlags.ReadWrite | SQLiteOpenFlags.Create | SQLiteOpenFlags.FullMutex, storeDateTimeAsTicks: false) { }

    int kept;

    /// <summary>Where an unreadable file was put when this one took its place.</summary>
    public string? SetAside { get; private set; }
    /// <summary>The file cannot be written: all changes are lost when the game ends.</summary>
    public bool Passing { get; private set; }

    /// <summary>Opens or makes the file. A damaged one is set aside; where nothing can be written, a copy or the memory holds the rows.</summary>
    public static Database Open(string path)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            return Start(path);
        }
        catch (SQLiteException e) when (e.Result is SQLite3.Result.Corrupt or SQLite3.Result.NonDBFile)
        {
            var aside = Damaged.SetAside(path);
            var database = Start(path);
            database.SetAside = aside;
            return database;
        }
        catch (Exception e) when (e is SQLiteException { Result: SQLite3.Result.CannotOpen or SQLite3.Result.ReadOnly } or IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} cannot be written; this game is not saved: {e.Message}");
            var database = Start(File.Exists(path) ? Copy(path) : ":memory:");
            database.Passing = true;
            return database;
        }
    }
    static string Copy(string path)
    {
        var copy = Path.Combine(Directory.CreateTempSubdirectory("ringwall-").FullName, Path.GetFileName(path));
        // Not File.Copy, which would copy the write protection too.
        foreach (var end in new[] { "", "-wal" }.Where(end => File.Exists(path + end))) File.WriteAllBytes(copy + end, File.ReadAllBytes(path + end));
        return copy;
    }

    static Database Start(string path)
    {
        var database = new Database(path);
        try
        {
            if (SQLitePCL.raw.sqlite3_db_readonly(database.Handle, "main") == 1) throw SQLiteException.New(SQLite3.Result.ReadOnly, "it is write-protected");
            // With the log beside the file a commit waits for no disk, and a killed process loses none.
            database.ExecuteScalar<string>("pragma journal_mode = wal");
            database.Execute("pragma synchronous = normal");
            if (database.ExecuteScalar<string>("pragma quick_check(1)") != "ok") throw SQLiteException.New(SQLite3.Result.Corrupt, path);
            database.BeginTransaction();
            return database;
        }
        catch
        {
            database.Dispose();
            throw;
        }
    }

    /// <summary>Asked in every frame, it costs nothing while no row has changed. A new table waits for its first row.</summary>
    public new void Commit()
    {
        var changes = SQLitePCL.raw.sqlite3_total_changes(Handle);
        if (changes == kept) return;
        kept = changes;
        base.Commit();
        BeginTransaction();
    }

    /// <summary>Does all of it or, when it fails, nothing; what the frame wrote before stays.</summary>
    public void Together(Action work)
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
        if (Update(row) == 0) Insert(row);
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing && IsInTransaction) base.Commit();
        base.Dispose(disposing);
    }
}
