using System.Globalization;

namespace Tolvane.QV.Data;

/// <summary>
/// Owns the player's database. Rows change in memory at once and go to their tables with the next frame. All changes of a frame,
/// also those that others make on <see cref="ds"/>, reach the disk together; <see cref="SaveFolder.WhenWritten"/> tells when.
/// </summary>
public sealed partial class PlayerManager : IDisposable
{
    public const string DATE_FORMAT = "MM/dd/yyyy";
    const string DB_NAME = "gamedata2.sqlite";

    public readonly DataService ds = new(DB_NAME);
    readonly MainThreadDispatcher queue = MainThreadDispatcher.Instance;

    public static PlayerManager? _instance => Singletons.Find<PlayerManager>();
    public static PlayerManager GetInstance() => Singletons.Get<PlayerManager>();

    /// <summary>
    /// The next start, or the next visit to the title, forgets the player, but not what was bought. Until then whoever still saves
    /// something can't bring him back.
    /// </summary>
    public void StartOver() => ds.StartOver();

    /// <summary>Takes the last good copy in the place of the player's data, which must then be loaded anew.</summary>
    public void UseCopy()
    {
        queue.Finish();
        ds.UseCopy();
        Singletons.Drop<PlayerValues>();
    }

    /// <summary>Writes what still waits, then closes the database.</summary>
    public void Dispose()
    {
        queue.Finish();
        ds.Dispose();
    }

    /// <summary>Runs with the next frame's writes.</summary>
    void Later(Action write) => queue.Enqueue(() => Now(write));

    /// <summary>A row that its table refuses costs no other its place.</summary>
    void Now(Action write)
    {
        try
        {
            lock (ds) write();
        }
        catch (SQLite.SQLiteException e)
        {
            Log.ErrorOnce($"Not saved: {e.Message}");
        }
    }

    /// <summary>Writes the row with the next frame.</summary>
    internal void SaveRow(object row) => Later(() => ds.connection.Save(row));
}
