namespace Tolvane.QV.Data;

/// <summary>
/// Loads and saves the player's data. Changed rows are written to the database at the end of the frame and reach the
/// disk together. To run code after that, use <see cref="SaveFolder.RunAfterSave"/>.
/// </summary>
public sealed partial class PlayerManager : IDisposable
{
    public const string DATE_FORMAT = "MM/dd/yyyy";
    const string DB_NAME = "gamedata2.sqlite";

    /// <summary>
    /// The player's database. It may lack the changes of the current frame, see <see cref="CurrentDatabase"/>.
    /// </summary>
    public readonly DataService ds = new(DB_NAME);
    readonly Queue<Action> pendingWrites = new();

    public PlayerManager() => Engine.FrameEnded += EndFrame;

    /// <summary>The shared instance, or null if it doesn't exist yet.</summary>
    public static PlayerManager? _instance => Singletons.Find<PlayerManager>();

    /// <summary>Returns the shared instance. Creates it if necessary.</summary>
    public static PlayerManager GetInstance() => Singletons.Get<PlayerManager>();

    /// <summary>The player's database. Pending changes are written to it first, so that queries include them.</summary>
    internal Database CurrentDatabase
    {
        get
        {
            FlushRows();
            return ds.connection;
        }
    }

    /// <summary>
    /// Writes a row to the player's database at the end of the frame, with the values that it has then. Adds the row if
    /// it is new.
    /// </summary>
    internal void SaveRow(object row) => pendingWrites.Enqueue(() => ds.connection.Save(row));

    /// <summary>Deletes a row from the player's database at the end of the frame.</summary>
    internal void RemoveRow(object row) => pendingWrites.Enqueue(() => ds.connection.Delete(row));

    void EndFrame()
    {
        FlushRows();
        PlayerEvents.Instance.EndFrame();
    }

    /// <summary>
    /// Writes all pending changes to the player's database now instead of at the end of the frame. If one of them
    /// fails, the others are still written.
    /// </summary>
    public void FlushRows()
    {
        SavePlayerData();
        while (pendingWrites.TryDequeue(out var write))
            try
            {
                write();
            }
            catch (SQLite.SQLiteException e)
            {
                Log.ErrorOnce($"Cannot save a row of the player: {e.Message}");
            }
    }

    /// <summary>
    /// Schedules the deletion of the player's progress for the next start or the next visit to the title screen.
    /// Purchases and the account are kept.
    /// </summary>
    public void ScheduleReset() => ds.ScheduleReset();

    /// <summary>
    /// Replaces the player's save with the last backup. Reload the player's data afterwards, because the objects in
    /// memory are outdated.
    /// </summary>
    public void RestoreBackup()
    {
        FlushRows();
        ds.RestoreBackup();
        Singletons.Remove<PlayerValues>();
    }

    public void Dispose()
    {
        Engine.FrameEnded -= EndFrame;
        FlushRows();
        ds.Dispose();
    }
}
