using Tolvane.QV.Service;

namespace Tolvane.QV.Online;

/// <summary>The game server for who plays alone, on a file beside the save. It costs nothing until the first request.</summary>
public sealed class EmbeddedServer : IDisposable
{
    const string FileName = "server.sqlite";
    const string InMemory = ":memory:";

    readonly string file = Path.Combine(Device.DataFolder, FileName);

    /// <summary>Rounds and seasons go by the clock that the player can't turn.</summary>
    readonly AntiCheatManager clock = AntiCheatManager.GetInstance();

    /// <summary>Drawn here, since the service opens beside the game.</summary>
    readonly Random random = new(GameRandom.Range(0, int.MaxValue));
    readonly Lazy<GameService> service;
    DateTime requestTime;

    public EmbeddedServer() => service = new(Open);

    public static EmbeddedServer Instance => Singletons.Get<EmbeddedServer>();

    /// <summary>Nobody else asks here, so they may change with each run.</summary>
    public ServerKeys Keys { get; } = ServerKeys.Draw();

    public Task<string> Answer(string path, IReadOnlyDictionary<string, string> fields)
    {
        requestTime = clock.ExactNow;
        return BackgroundWork.Run(() => service.Value.Answer(path, fields));
    }

    public void Dispose()
    {
        if (service.IsValueCreated)
            service.Value.Dispose();
    }

    /// <summary>Somebody else begins here: places, prizes and gifts of who played before are forgotten.</summary>
    public static void DeleteData()
    {
        var file = Instance.file;
        Singletons.Remove<EmbeddedServer>();
        foreach (var part in (string[])["", "-wal", "-shm"])
        {
            try
            {
                File.Delete(file + part);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Error($"{file + part} is still there: {e.Message}");
            }
        }
    }

    /// <summary>A damaged file is put aside, and where none can be written, the memory does for this run.</summary>
    GameService Open()
    {
        if (Open(file) is { } sound)
            return sound;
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

    GameService? Open(string at)
    {
        var opened = new GameService(
            new()
            {
                DataFile = at,
                ContentFolder = Device.ContentFolder,
                Keys = Keys,
                Now = () => requestTime,
                Random = random,
                Log = Log.Info,
            }
        );
        try
        {
            opened.Open().Wait();
            return opened;
        }
        catch (AggregateException e)
        {
            opened.Dispose();
            Log.Error($"{at} cannot be used: {e.InnerException?.Message}");
            return null;
        }
    }
}
