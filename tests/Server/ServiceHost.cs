using System.Text.Json;

namespace Tolvane.QV.Tests;

/// <summary>
/// The base class of the server tests. Each test has its own service and a clock that only the test changes.
/// </summary>
public abstract class ServiceHost : IDisposable
{
    /// <summary>The time stamp of all requests, which is part of their signatures.</summary>
    protected const string Reference = "20241503140509";

    readonly string folder = Directory.CreateTempSubdirectory("ringwall-").FullName;
    protected static readonly ServerKeys keys = ServerKeys.Draw();
    protected readonly List<string> log = [];
    protected DateTime now = new(2024, 3, 15, 14, 5, 9);
    readonly GameService service;
    protected string DataFile => Path.Combine(folder, "accounts.sqlite");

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

    protected async Task<JsonElement> Ask(string request, params (string Name, object Value)[] fields) =>
        JsonDocument
            .Parse(
                await service.Answer(
                    $"{GameService.PathPrefix}{request}?",
                    fields.ToDictionary(field => field.Name, field => FormattableString.Invariant($"{field.Value}"))
                )
            )
            .RootElement;

    /// <summary>Sends messages over a live connection and returns the replies.</summary>
    protected Task<JsonElement> Say(params object[] messages) => Say(default, messages);

    protected async Task<JsonElement> Say(CancellationToken gone, object[] messages) =>
        JsonDocument
            .Parse(await service.AnswerLive(JsonSerializer.Serialize(new { req = messages }), gone))
            .RootElement.GetProperty("res");

    protected static string Sign(params object[] values) =>
        keys.Sign([.. values.Select(value => FormattableString.Invariant($"{value}"))]);

    protected Task<JsonElement> LogIn(string device, string name = "") =>
        Ask("SynFacebookServlet", ("fbToken", device), ("deviceName", name), ("mac", Sign(device)));

    /// <summary>Logs in with a device ID and returns the user ID. The first login creates the account.</summary>
    protected async Task<string> User(string device) => (await LogIn(device)).Text("userId");

    /// <summary>Uploads a table of a save.</summary>
    protected Task<JsonElement> Store(string user, string table, string data, params (string, object)[] more) =>
        Ask(
            "SetConfigServlet",
            [
                ("userId", user),
                ("keyName", table),
                ("keyData", data),
                ("sessionKey", Reference),
                ("mac", Sign(user, Reference)),
                .. more,
            ]
        );

    /// <summary>
    /// Creates an account with a save that has reached <paramref name="zone"/> and heroes of a matching level. Returns
    /// the user ID.
    /// </summary>
    protected async Task<string> Veteran(string device, int zone = 33)
    {
        var user = await User(device);
        await Store(
            user,
            "PlayerDataModel",
            Packed.Table(
                new
                {
                    id = 1,
                    zoneID = zone,
                    stageID = 9,
                    mainHero = 7,
                }
            )
        );
        await Equip(user, 10 * zone);
        return user;
    }

    /// <summary>Uploads three heroes of the given level with their weapons.</summary>
    protected async Task Equip(string user, int level)
    {
        await Store(
            user,
            "MainHeroesDBModel",
            Packed.Table([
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
        await Store(
            user,
            "ItemsDBModel",
            Packed.Table([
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
    protected Task<JsonElement> Fetch(string user, string table) =>
        Ask(
            "GetConfigServlet",
            ("userId", user),
            ("keyName", table),
            ("sessionKey", Reference),
            ("mac", Sign(table, Reference))
        );

    public void Dispose()
    {
        service.Dispose();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}

static class Replies
{
    public static int Status(this JsonElement reply) => reply.Number("status");

    public static int Number(this JsonElement reply, string member) => reply.GetProperty(member).GetInt32();

    public static string Text(this JsonElement reply, string member) => reply.GetProperty(member).GetString()!;

    public static List<int> Numbers(this JsonElement reply, string list, string member) =>
        [.. reply.GetProperty(list).EnumerateArray().Select(one => one.Number(member))];
}
