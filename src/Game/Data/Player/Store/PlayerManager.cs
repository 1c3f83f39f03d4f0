namespace Tolvane.QV.Data;

/// <summary>
/// Owns the player's database. Rows change in memory at once and go to their tables at the end of the frame. All changes of a frame
/// reach the disk together; <see cref="SaveFolder.RunAfterSave"/> tells when.
/// </summary>
public sealed partial class PlayerManager : IDisposable
{
    public const string DATE_FORMAT = "MM/dd/yyyy";
    const string DB_NAME = "gamedata2.sqlite";

    public readonly DataService ds = new(DB_NAME);
    readonly Queue<Action> pendingWrites = new();

    public PlayerManager() => Engine.FrameEnded += FlushRows;

    public static PlayerManager? _instance => Singletons.Find<PlayerManager>();

    public static PlayerManager GetInstance() => Singletons.Get<PlayerManager>();

    /// <summary>The tables with all that was saved until now.</summary>
    internal Database CurrentDatabase
    {
        get
        {
            FlushRows();
            return ds.connection;
        }
    }

    /// <summary>Writes the row at the end of the frame, as it is then; a new one is added to its table.</summary>
    internal void SaveRow(object row) => pendingWrites.Enqueue(() => ds.connection.Save(row));

    internal void RemoveRow(object row) => pendingWrites.Enqueue(() => ds.connection.Delete(row));

    /// <summary>Writes what was saved, for who can't wait for the end of the frame. A row that its table refuses costs no other its place.</summary>
    public void FlushRows()
    {
        while (pendingWrites.TryDequeue(out var write))
            try
            {
                write();
            }
            catch (SQLite.SQLiteException e)
            {
                Log.ErrorOnce($"Not saved: {e.Message}");
            }
    }

    /// <summary>
    /// The next start, or the next visit to the title, forgets the player, but not what was bought. Until then whoever still saves
    /// something can't bring him back.
    /// </summary>
    public void ScheduleReset() => ds.ScheduleReset();

    /// <summary>Takes the last good copy in the place of the player's data, which must then be loaded anew.</summary>
    public void RestoreLastGood()
    {
        FlushRows();
        ds.RestoreLastGood();
        Singletons.Remove<PlayerValues>();
    }

    /// <summary>Writes what still waits, then closes the database.</summary>
    public void Dispose()
    {
        Engine.FrameEnded -= FlushRows;
        FlushRows();
        ds.Dispose();
    }
}
