using SQLite;
using SQLitePCL;

namespace Tolvane.QV.Platform;

/// <summary>
/// The tables of a save in memory, one for each row class. Queries and changes never wait for the disk, because the
/// whole file is written in the background after each frame with changes.
/// </summary>
public sealed class Database : SQLiteConnection
{
    /// <summary>The SQLite page size in bytes. Small, because most tables have only a row or two.</summary>
    const int PageSize = 1024;

    readonly string path;
    readonly int version;
    readonly TableMapping[] tables;
    readonly AutoSavedFile file;

    /// <summary>
    /// The number of changes that SQLite counted while the file was loaded, and the number of changes that it doesn't
    /// count.
    /// </summary>
    long loadedChanges,
        otherChanges;

    bool isSaving;

    /// <param name="path">The path of the save file.</param>
    /// <param name="version">
    /// The version of the save format. Increase it when older games can no longer read the rows.
    /// </param>
    /// <param name="rowTypes">The row classes, each of which has its own table.</param>
    public Database(string path, int version, IEnumerable<Type> rowTypes)
        : base(":memory:", storeDateTimeAsTicks: false)
    {
        this.path = path;
        this.version = version;
        Execute($"pragma page_size = {PageSize}");
        Execute($"pragma user_version = {version}");
        foreach (var rowType in rowTypes)
            CreateTable(rowType);
        tables = [.. rowTypes.Select(rowType => GetMapping(rowType))];
        file = SaveFolder.Track(
            new(
                path,
                () =>
                    isSaving && !IsFromNewerVersion
                        ? raw.sqlite3_total_changes(Handle) - loadedChanges + otherChanges
                        : 0,
                WriteTo
            ),
            writeFirst: true
        );
        Read();
        loadedChanges = raw.sqlite3_total_changes(Handle);
        if (IsDamaged)
            BackUpDamagedFile("some of its tables can't be read");
    }

    /// <summary>Whether there was no save file when the database was opened.</summary>
    public bool IsNew { get; private set; }

    /// <summary>
    /// Whether the save file exists but can't be read, usually because another program has locked it. The file is left
    /// unchanged, so a later start may be able to read it, but changes in memory aren't saved.
    /// </summary>
    public bool WasUnreadable => file.WasUnreadable;

    /// <summary>
    /// Whether the save file was written by a newer version of the game. The file is left unchanged, so changes in
    /// memory aren't saved.
    /// </summary>
    public bool IsFromNewerVersion { get; private set; }

    /// <summary>
    /// Whether the save file was written by an older version of the game. Once it has been overwritten, that version
    /// can no longer read it.
    /// </summary>
    public bool IsFromOlderVersion { get; private set; }

    /// <summary>
    /// Whether parts of the save file could not be read because it is damaged. The readable rows have been loaded.
    /// </summary>
    public bool IsDamaged { get; private set; }

    /// <summary>
    /// Starts to save all changes, including earlier ones. Call this when the loaded rows are ready for use. If loading
    /// or converting them fails, the file remains unchanged, so that a corrected version of the game can read it.
    /// </summary>
    public void StartSaving() => isSaving = true;

    /// <summary>Whether the current save file will be backed up before it is next overwritten.</summary>
    public bool IsBackupPending => file.IsBackupPending;

    /// <summary>
    /// Backs up the current save file before it is next overwritten. The backup has the same file name, followed by a
    /// dot and <paramref name="extension"/>.
    /// </summary>
    public void BackUpBeforeNextWrite(string extension) => file.BackUpBeforeNextWrite(extension);

    /// <summary>
    /// Makes the next save back up the damaged file and replace it with the current tables. The reason is only logged.
    /// </summary>
    public void BackUpDamagedFile(string reason)
    {
        file.BackUpDamagedFile(reason);
        otherChanges++;
    }

    /// <summary>
    /// Runs an action that makes several changes to the database. If it throws an exception, all its changes are
    /// undone.
    /// </summary>
    public void RunAtomically(Action changes)
    {
        var start = SaveTransactionPoint();
        try
        {
            changes();
            Release(start);
        }
        catch
        {
            RollbackTo(start);
            throw;
        }
    }

    /// <summary>
    /// Updates the row with the same key in the table of its class, or adds the row if there is none.
    /// </summary>
    public void Save(object row)
    {
        if (Update(row) == 0)
            Insert(row);
    }

    /// <summary>
    /// Returns a copy of the whole database in the format of a save file. A <see cref="DatabaseSnapshot"/> can read it
    /// on any thread.
    /// </summary>
    public byte[] Serialize()
    {
        using var image = new MemoryStream();
        WriteTo(image);
        return image.ToArray();
    }

    /// <summary>
    /// Replaces all rows of the database with the rows of the save file at <paramref name="sourcePath"/>. If this
    /// throws an exception, the old rows remain.
    /// </summary>
    public void ReplaceAllRows(string sourcePath) =>
        RunAtomically(() =>
        {
            foreach (var table in tables)
                Execute($"delete from \"{table.TableName}\"");
            using var snapshot = new DatabaseSnapshot(File.ReadAllBytes(sourcePath));
            foreach (var table in tables)
                AddRows(snapshot, table);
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
        if (file.ExistingContent is not { } content)
        {
            IsNew = !WasUnreadable;
            return;
        }
        using var snapshot = new DatabaseSnapshot(content);
        IsFromNewerVersion = snapshot.Version > version;
        IsFromOlderVersion = snapshot.Version < version;
        IsDamaged = !snapshot.IsIntact;
        RunAtomically(() => Array.ForEach(tables, table => AddRows(snapshot, table)));
    }

    /// <summary>
    /// Copies all readable rows of a table from <paramref name="snapshot"/> to this database. If several rows have the
    /// same key, the last one remains.
    /// </summary>
    void AddRows(DatabaseSnapshot snapshot, TableMapping table)
    {
        foreach (var row in snapshot.ReadRows(table))
            InsertOrReplace(row, table.MappedType);
    }

    /// <summary>
    /// Adds the latest changes to the save file if an early version of the game stored them in a separate log file.
    /// </summary>
    void MergeOldLog()
    {
        if (!File.Exists(path + "-wal"))
            return;
        try
        {
            using var connection = new SQLiteConnection(path);
            connection.ExecuteScalar<string>("pragma journal_mode = delete");
        }
        catch (SQLiteException e)
        {
            Log.Error($"Cannot read the latest changes of {path}, so they are lost: {e.Message}");
        }
    }

    /// <summary>Writes the whole database to a stream in the format of a save file.</summary>
    void WriteTo(Stream stream)
    {
        var image = raw.sqlite3_serialize(Handle, "main", out var size, 0);
        try
        {
            unsafe
            {
                stream.Write(new ReadOnlySpan<byte>((void*)image, (int)size));
            }
        }
        finally
        {
            raw.sqlite3_free(image);
        }
    }
}
