using System.Globalization;

namespace Tolvane.QV.Data;

/// <summary>
/// Owns the player's database. Rows change in memory at once and are written with the next frame;
/// all writes of a frame, also those that others make on <see cref="ds"/>, become one transaction.
/// </summary>
public sealed partial class PlayerManager : IDisposable
{
    public const string DATE_FORMAT = "MM/dd/yyyy";
    const string DB_NAME = "gamedata2.sqlite";

    public readonly DataService ds = new(DB_NAME);
    readonly DateTime _currentDate = Device.Now.Date;
    readonly MainThreadDispatcher queue = MainThreadDispatcher.Instance;

    /// <summary>Kept, since it is asked for in every frame.</summary>
    readonly Action commit;

    public PlayerManager()
    {
        commit = ds.connection.Commit;
        queue.Drained += Commit;
    }

    public static PlayerManager? _instance => Singletons.Find<PlayerManager>();
    public static PlayerManager GetInstance() => Singletons.Get<PlayerManager>();

    /// <summary>Tells the cloud copy which table has new content.</summary>
    public event Action<string>? TableChanged;
    /// <summary>For those who write on <see cref="ds"/> themselves.</summary>
    public void MarkChanged(string table) => TableChanged?.Invoke(table);

    public string GetCurrentDate() => _currentDate.ToString(DATE_FORMAT, CultureInfo.InvariantCulture);

    /// <summary>Forgets what the player owns and did; the player row and the stage results stay.</summary>
    public void ResetData() => Later(() =>
    {
        ds.connection.DeleteAll<MainHeroesDBModel>();
        ds.connection.DeleteAll<ItemsDBModel>();
        ds.connection.DeleteAll<AllyHeroesDBModel>();
        ds.connection.DeleteAll<CraftDBModel>();
        ds.connection.DeleteAll<PlayerQuestData>();
        ds.connection.DeleteAll<GameStatsDBModel>();
        ds.connection.DeleteAll<PackSaleOffDBModel>();
        ds.connection.DeleteAll<BossHunterDBModel>();
        ds.connection.DeleteAll<BossHunterDetailModel>();
        Singletons.Drop<PlayerManager>();
    });

    /// <summary>Forgets the player, but not what was bought, and signs the account out.</summary>
    public void StartOver()
    {
        queue.Finish();
        var login = playerSaveLoginDBModel;
        (login.login, login.sessionKey, login.userId, login.fbId, login.lastimeSync) = (0, "", "", "", "");
        ds.connection.Save(login);
        PlayerTables.Forget(ds.connection);
        ds.connection.Commit();
    }

    /// <summary>Writes what still waits, then closes the database.</summary>
    public void Dispose()
    {
        queue.Finish();
        queue.Drained -= Commit;
        ds.Dispose();
    }

    /// <summary>Runs with the next frame's writes.</summary>
    void Later(Action write) => queue.Enqueue(() => Now(write));

    /// <summary>What cannot be written costs nothing else its place; the rows in memory are right and come with their next save.</summary>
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

    void Commit() => Now(commit);

    /// <summary>Writes the row with the next frame.</summary>
    internal void SaveRow(object row) => Later(() =>
    {
        ds.connection.Save(row);
        MarkChanged(row.GetType().Name);
    });

    bool DeleteRow(object row)
    {
        if (ds.connection.Delete(row) == 0) return false;
        MarkChanged(row.GetType().Name);
        return true;
    }
}
