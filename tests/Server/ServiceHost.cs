using System.Text.Json;

namespace Tolvane.QV.Tests;

/// <summary>
/// The base class of the server tests. Each test has its own service and a clock that only the test changes.
/// </summary>
public abstract class ServiceHost : IDisposable
{
    /// <summary>The time stamp that most requests contain and sign.</summary>
    protected const string Timestamp = "20241503140509";

    readonly string folder = Directory.CreateTempSubdirectory("ringwall-").FullName;
    protected static readonly ServerKeys keys = ServerKeys.CreateRandom();
    protected readonly List<string> log = [];
    protected DateTime now = new(2024, 3, 15, 14, 5, 9);
    readonly GameService service;
    protected string DataFile => Path.Combine(folder, "accounts.sqlite");

    /// <summary>
    /// Writes a file with which the host changes the server, such as "remote-settings.json". Returns its path.
    /// </summary>
    protected string WriteHostFile(string name, string content)
    {
        var path = Path.Combine(folder, name);
        File.WriteAllText(path, content);
        return path;
    }

    protected ServiceHost() =>
        service = new(
            new()
            {
                DataFile = DataFile,
                ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"),
                Keys = keys,
                Now = () => now,
                Log = log.Add,
                Random = new(1),
            }
        );

    /// <summary>Sends a request to the service and returns its reply.</summary>
    protected Task<JsonElement> SendRequest(string request, params (string Name, object Value)[] fields) =>
        SendRequest(default, request, fields);

    /// <summary>Sends a request from a client that may disconnect, and returns the reply.</summary>
    protected async Task<JsonElement> SendRequest(
        CancellationToken connectionClosed,
        string request,
        params (string Name, object Value)[] fields
    ) =>
        JsonDocument
            .Parse(
                await service.Answer(
                    $"{GameService.PathPrefix}{request}?",
                    fields.ToDictionary(field => field.Name, field => FormattableString.Invariant($"{field.Value}")),
                    connectionClosed
                )
            )
            .RootElement;

    /// <summary>Sends messages over a live connection and returns the replies.</summary>
    protected Task<JsonElement> SendLive(params object[] messages) => SendLive(default, messages);

    protected async Task<JsonElement> SendLive(CancellationToken connectionClosed, object[] messages) =>
        JsonDocument
            .Parse(await service.AnswerLive(JsonSerializer.Serialize(new { req = messages }), connectionClosed))
            .RootElement.GetProperty("res");

    protected static string Sign(params object[] values) =>
        keys.Sign([.. values.Select(value => FormattableString.Invariant($"{value}"))]);

    protected Task<JsonElement> LogIn(string device, string name = "") =>
        SendRequest("SynFacebookServlet", ("fbToken", device), ("deviceName", name), ("mac", Sign(device)));

    /// <summary>Logs in with a device ID and returns the user ID. The first login creates the account.</summary>
    protected async Task<string> GetUserId(string device) => (await LogIn(device)).GetText("userId");

    /// <summary>Requests the gifts and prizes of a player.</summary>
    /// <param name="letter">
    /// The ID of the last letter that arrived, or null for early versions of the game, which don't send it.
    /// </param>
    protected Task<JsonElement> GetGifts(string device, string? letter = null) =>
        SendRequest(
            "ResourceCheckServlet",
            [
                ("deviceToken", device),
                ("sckey", keys.SharedKey),
                .. letter is null ? [] : new (string, object)[] { ("letter", letter) },
            ]
        );

    /// <summary>Uploads a table of a save.</summary>
    protected Task<JsonElement> UploadTable(
        string user,
        string table,
        string data,
        params (string, object)[] extraFields
    ) =>
        SendRequest(
            "SetConfigServlet",
            [
                ("userId", user),
                ("keyName", table),
                ("keyData", data),
                ("sessionKey", Timestamp),
                ("mac", Sign(user, Timestamp)),
                .. extraFields,
            ]
        );

    /// <summary>
    /// Creates an account with a save that has reached <paramref name="zone"/> and heroes of a matching level. Returns
    /// the user ID.
    /// </summary>
    protected async Task<string> CreateVeteran(string device, int zone = 33)
    {
        var user = await GetUserId(device);
        await UploadTable(
            user,
            "PlayerDataModel",
            TablePacker.Pack(
                new
                {
                    id = 1,
                    zoneID = zone,
                    stageID = 9,
                    mainHero = 7,
                }
            )
        );
        await UploadHeroes(user, 10 * zone);
        return user;
    }

    /// <summary>Uploads three heroes of the given level with their weapons.</summary>
    protected async Task UploadHeroes(string user, int level)
    {
        await UploadTable(
            user,
            "MainHeroesDBModel",
            TablePacker.Pack([
                .. Enumerable
                    .Range(1, 3)
                    .Select(id => new
                    {
                        charID = id,
                        level,
                        evolutionLevel = 8,
                        skill1Level = level / 4 + id,
                        itemWeapon = 10 + id,
                    }),
            ])
        );
        await UploadTable(
            user,
            "ItemsDBModel",
            TablePacker.Pack([
                .. Enumerable
                    .Range(1, 3)
                    .Select(id => new
                    {
                        counterID = 10 + id,
                        id = id + 4,
                        level = 10,
                        evolutionLevel = 1,
                    }),
            ])
        );
    }

    /// <summary>Downloads a table of a save.</summary>
    protected Task<JsonElement> DownloadTable(string user, string table) =>
        SendRequest(
            "GetConfigServlet",
            ("userId", user),
            ("keyName", table),
            ("sessionKey", Timestamp),
            ("mac", Sign(table, Timestamp))
        );

    public void Dispose()
    {
        service.Dispose();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}

static class ReplyExtensions
{
    public static int GetStatus(this JsonElement reply) => reply.GetNumber("status");

    public static int GetNumber(this JsonElement reply, string member) => reply.GetProperty(member).GetInt32();

    public static string GetText(this JsonElement reply, string member) => reply.GetProperty(member).GetString()!;

    public static List<int> GetNumbers(this JsonElement reply, string list, string member) =>
        [.. reply.GetProperty(list).EnumerateArray().Select(one => one.GetNumber(member))];
}
