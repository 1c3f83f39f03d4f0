using SQLite;
using Tolvane.QV.Service;

namespace Tolvane.QV.Online;

/// <summary>
/// The game server inside the game, for players without an external server. Its data file is next to the save and is
/// opened with the first request.
/// </summary>
public sealed class EmbeddedServer : IDisposable
{
    const string FileName = "server.sqlite";
    const string InMemory = ":memory:";

    readonly string file = Path.Combine(Device.DataFolder, FileName);

    /// <summary>The clock for rounds and seasons. The player can't advance it by changing the system time.</summary>
    readonly AntiCheatManager clock = AntiCheatManager.GetInstance();

    /// <summary>
    /// The server's random numbers. The seed is chosen here, because the service is created on a background thread.
    /// </summary>
    readonly Random random = new(GameRandom.Range(0, int.MaxValue));
    readonly Lazy<GameService> service;
    DateTime requestTime;

    public EmbeddedServer() => service = new(Open);

    public static EmbeddedServer Instance => Singletons.Get<EmbeddedServer>();

    /// <summary>
    /// The keys that sign the requests to the embedded server. They are random and change at each start of the game.
    /// </summary>
    public ServerKeys Keys { get; } = ServerKeys.CreateRandom();

    /// <summary>
    /// Processes a request on a background thread and returns the server's answer as JSON. <paramref name="fields"/>
    /// are the form fields of the request.
    /// </summary>
    public Task<string> Answer(string path, IReadOnlyDictionary<string, string> fields)
    {
        // In local time, a journey to the west could return to the previous season, which would then end twice.
        requestTime = clock.ExactNow.ToUniversalTime();
        return BackgroundWork.Run(() => service.Value.Answer(path, fields));
    }

    public void Dispose()
    {
        if (service.IsValueCreated)
            service.Value.Dispose();
    }

    /// <summary>
    /// Deletes all data of the embedded server, so that a new player starts without the ranks, prizes and gifts of the
    /// previous one.
    /// </summary>
    public static void DeleteData()
    {
        var file = Instance.file;
        Singletons.Remove<EmbeddedServer>();
        foreach (var suffix in (string[])["", "-wal", "-shm"])
        {
            try
            {
                File.Delete(file + suffix);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Error($"Cannot delete '{file + suffix}': {e.Message}");
            }
        }
    }

    /// <summary>
    /// Starts the embedded server with its data file. A damaged file is renamed and replaced. If no file can be
    /// written, the data is kept in memory until the game is closed.
    /// </summary>
    GameService Open()
    {
        if (Open(file) is { } intact)
            return intact;
        try
        {
            File.Move(file, file + ".damaged", overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return Open(InMemory)!;
        }
        return Open(file) ?? Open(InMemory)!;
    }

    /// <summary>Starts the embedded server with a data file, or returns null if the file can't be used.</summary>
    GameService? Open(string path)
    {
        var newService = new GameService(
            new()
            {
                DataFile = path,
                ContentFolder = Device.ContentFolder,
                Keys = Keys,
                Now = () => requestTime,
                Random = random,
                Log = Log.Note,
            }
        );
        try
        {
            newService.Open().Wait();
            return newService;
        }
        catch (AggregateException e)
        {
            Log.Error($"Cannot open '{path}' for the built-in game server: {e.InnerException?.Message}");
            // A file that can only be read isn't damaged, and each request tries to open it again. If no file in the folder
            // can be written, that would never succeed.
            if (e.InnerException is SQLiteException { Result: SQLite3.Result.ReadOnly } && CanCreateFile())
                return newService;
            newService.Dispose();
            return null;
        }
    }

    /// <summary>Returns whether new files can be created in the folder of the data file.</summary>
    bool CanCreateFile()
    {
        try
        {
            File.Create(file + ".new", bufferSize: 1, FileOptions.DeleteOnClose).Dispose();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
