using System.Diagnostics.CodeAnalysis;
using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>What the service needs to know of the place where it runs.</summary>
public sealed class ServiceSettings
{
    /// <summary>The file of all accounts. It is made and opened by the first request.</summary>
    public required string DataFile { get; init; }

    /// <summary>The folder of the files that designers edit.</summary>
    public required string ContentFolder { get; init; }
    public required ServerKeys Keys { get; init; }

    /// <summary>Those before them, and how long they are good.</summary>
    public (ServerKeys Keys, DateTime Until)? FormerKeys { get; init; }

    /// <summary>Local time; rounds and seasons begin at midnight.</summary>
    public required Func<DateTime> Now { get; init; }

    /// <summary>Hears one line for each request that was refused, without names and secrets.</summary>
    public Action<string> Log { get; init; } = static _ => { };
    public Random Random { get; init; } = new();

    /// <summary>Those that open the service now.</summary>
    internal ServerKeys[] ValidKeys => FormerKeys is var (keys, until) && Now() < until ? [Keys, keys] : [Keys];

    /// <summary>What operators may change: their own file beside the accounts, which no update touches, or else the one that came with the server.</summary>
    internal string GetOperatorFile(string file) =>
        Path.Combine(Path.GetDirectoryName(DataFile) ?? "", file) is var own && File.Exists(own)
            ? own
            : Path.Combine(ContentFolder, "server", file);

    static readonly JsonSerializerOptions whole = new(JsonSerializerDefaults.Web)
    {
        RespectRequiredConstructorParameters = true,
    };

    /// <summary>What such a file holds. A slip in it is an <see cref="InvalidDataException"/> that names the place.</summary>
    internal T GetOperatorFile<T>(string file)
    {
        var path = GetOperatorFile(file);
        try
        {
            return JsonSerializer.Deserialize<T>(File.ReadAllText(path), whole)
                ?? throw new InvalidDataException($"{path}: it holds nothing");
        }
        catch (JsonException e)
        {
            throw new InvalidDataException($"{path}: {e.Message}", e);
        }
    }
}

/// <summary>
/// Answers the game's requests, whoever brings them: the web host, or the game itself when it plays without a server.
/// </summary>
public sealed class GameService : IDisposable
{
    public const string PathPrefix = "/GameService2/";

    /// <summary>Reads a request on the caller's thread and then works on the tables.</summary>
    delegate Task<string> RequestHandler(RequestFields form);

    readonly ServiceSettings settings;
    readonly ServiceDatabase ledger;
    readonly Dictionary<string, RequestHandler> handlers;
    readonly LiveRequests live;
    readonly DailyCleanup upkeep;
    readonly Rivals rivals;
    readonly Seasons seasons;
    readonly RemoteSettingsLoader values;

    public GameService(ServiceSettings settings)
    {
        this.settings = settings;
        ledger = new(settings.DataFile, settings.Log);
        var design = new Catalogue(settings.ContentFolder);
        var reach = new DesignLimits(design);
        var fighters = new TeamStrength(design);
        rivals = new(settings);
        seasons = new(settings);
        values = new(settings);
        var accounts = new Accounts(ledger, settings.Now);
        var invitations = new Invitations(ledger);
        var cloud = new CloudCopy(ledger, settings.Now, reach);
        var teams = new Teams(cloud, design, reach);
        var saves = new StoredSaves(ledger, teams, fighters);
        var scores = new Scores(ledger, settings.Now, rivals, saves);
        var boss = new BossEvent(ledger, settings.Now, rivals, saves);
        var standings = new Standings(ledger, settings.Now, seasons, rivals);
        var arena = new Arena(
            ledger,
            settings,
            seasons,
            standings,
            new(ledger, standings, teams, new(design, fighters, reach, settings.Random), fighters, settings.Random)
        );
        var endless = new EndlessRounds(settings);
        live = new(arena, settings);
        upkeep = new(ledger, settings, boss);
        handlers = new()
        {
            ["SynFacebookServlet"] = accounts.LogIn,
            ["ChallengeDevice"] = accounts.LogInDevice,
            ["ResourceCheckServlet"] = new Gifts(ledger, seasons).SendGifts,
            ["PostbackInviteUser"] = invitations.Record,
            ["SetConfigServlet"] = cloud.Store,
            ["GetConfigServlet"] = cloud.Fetch,
            ["GetTopUserServlet"] = scores.GetTop,
            ["UpUserPointServlet"] = scores.PostScore,
            ["EndLessServlet"] = endless.GetPrizes,
            ["BossEventServlet"] = boss.GetState,
            ["BossEventUpServlet"] = boss.PostDamage,
            ["PvpGetSeasonServlet"] = arena.GetSeason,
            ["PvpOpponentMatching"] = arena.FindMatch,
            ["PvpUpdateMatchResult"] = arena.FinishMatch,
            ["RemoteSettingsServlet"] = values.GetValues,
            // The store keeps its own books of what was paid.
            ["IAPCheckLostServlet"] = static _ => Task.FromResult(Reply.Status(1)),
        };
    }

    /// <summary>Opens the file now instead of with the first request. One that can't be used is an exception.</summary>
    public Task Open() => ledger.Execute(static _ => true);

    /// <summary>Reads now all that operators may have changed, so that a slip shows before anybody plays.</summary>
    public void LoadOperatorFiles()
    {
        rivals.Read();
        seasons.Read();
        values.Read();
    }

    /// <summary>Whether this address belongs to the game; a "?" behind it does no harm.</summary>
    public bool HandlesPath([NotNullWhen(true)] string? path) => FindRequestName(path) != null;

    /// <summary>
    /// The reply to a request. Bad input gets its status, never an exception. Any thread may call it; what the reply
    /// confirms is stored before it comes.
    /// </summary>
    /// <param name="gone">Whoever asked has hung up.</param>
    public async Task<string> Answer(
        string path,
        IReadOnlyDictionary<string, string> fields,
        CancellationToken gone = default
    )
    {
        if (FindRequestName(path) is not { } name)
            return Refuse("An unknown address", Reply.Failed, "no such request");
        try
        {
            upkeep.RunIfDue();
            return await handlers[name](new(fields, settings.ValidKeys, gone)).ConfigureAwait(false);
        }
        catch (WrongKeys refusal)
        {
            Refuse(name, refusal.Status, refusal.Message);
            return Reply.WrongKeysReply;
        }
        catch (Refusal refusal)
        {
            return Refuse(name, refusal.Status, refusal.Message);
        }
        // One player's trouble must not become the server's, and the server's no verdict: the game asks again later.
        catch (Exception e)
        {
            return Refuse(name, Reply.RetryLater, $"{e.GetType().Name}: {e.Message}");
        }
    }

    /// <summary>The reply to what a game says over a line that stays open.</summary>
    /// <param name="gone">The line is closed.</param>
    public Task<string> AnswerLive(string text, CancellationToken gone = default) => live.Answer(text, gone);

    /// <summary>Ends the work that was begun and closes the file.</summary>
    public void Dispose() => ledger.Dispose();

    string Refuse(string request, int status, string reason)
    {
        settings.Log($"{request} refused with {status}: {reason}");
        return Reply.Status(status);
    }

    string? FindRequestName(string? path)
    {
        if (path == null || !path.StartsWith(PathPrefix, StringComparison.Ordinal))
            return null;
        var name = path[PathPrefix.Length..].TrimEnd('?');
        return handlers.ContainsKey(name) ? name : null;
    }
}
