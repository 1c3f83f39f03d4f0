using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using SQLite;

namespace Tolvane.QV.Service;

/// <summary>The settings of a <see cref="GameService"/>.</summary>
public sealed class ServiceSettings
{
    /// <summary>
    /// The path of the SQLite database with all accounts. The first request creates it if it doesn't exist.
    /// </summary>
    public required string DataFile { get; init; }

    /// <summary>The path of the game's content folder.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>The keys with which requests must be signed.</summary>
    public required ServerKeys Keys { get; init; }

    /// <summary>
    /// The previous keys and the time until which they are still accepted, or null if there are none.
    /// </summary>
    public (ServerKeys Keys, DateTime Until)? FormerKeys { get; init; }

    /// <summary>
    /// Returns the current time. The rounds of the boss event and the seasons of the arena start at midnight in its time
    /// zone.
    /// </summary>
    public required Func<DateTime> Now { get; init; }

    /// <summary>
    /// Called with a line for the log, for example when a request is refused. The lines contain no names or secrets.
    /// </summary>
    public Action<string> Log { get; init; } = static _ => { };
    public Random Random { get; init; } = new();

    /// <summary>All keys with which clients may currently sign their requests.</summary>
    internal ServerKeys[] ValidKeys => FormerKeys is var (keys, until) && Now() < until ? [Keys, keys] : [Keys];

    /// <summary>
    /// Returns the path of a file that the host of the server may change. If there is a copy in the folder of the
    /// database, it is used instead of the original in the content folder, because updates overwrite the original.
    /// </summary>
    internal string GetOperatorFile(string fileName)
    {
        var customFile = Path.Combine(Path.GetDirectoryName(DataFile) ?? "", fileName);
        return File.Exists(customFile) ? customFile : Path.Combine(ContentFolder, "server", fileName);
    }

    /// <summary>
    /// The JSON format of files that the host may change. If the host deletes the last line of a list, a comma remains
    /// after the previous one.
    /// </summary>
    static readonly JsonSerializerOptions strictOptions = new(JsonSerializerDefaults.Web)
    {
        AllowTrailingCommas = true,
        RespectRequiredConstructorParameters = true,
        RespectNullableAnnotations = true,
    };

    /// <summary>Returns the contents of a JSON file that the host of the server may change.</summary>
    /// <exception cref="InvalidDataException">
    /// The file is invalid. The message contains its path and the position of the error.
    /// </exception>
    internal T GetOperatorFile<T>(string fileName)
    {
        var path = GetOperatorFile(fileName);
        try
        {
            return JsonSerializer.Deserialize<T>(File.ReadAllText(path), strictOptions)
                ?? throw new InvalidDataException($"{path} contains no values");
        }
        catch (JsonException e)
        {
            // Editors number the lines from 1, but the exception counts them from 0.
            var line = e.LineNumber is { } number ? $" in line {number + 1}" : "";
            throw new InvalidDataException($"{path} is invalid{line}: {e.Message.Split(" | LineNumber")[0]}", e);
        }
    }
}

/// <summary>
/// The server side of the game, which answers the requests of game clients. It runs in the web server, or in the game
/// itself when playing without a server.
/// </summary>
public sealed class GameService : IDisposable
{
    /// <summary>The start of the path of every request.</summary>
    public const string PathPrefix = "/GameService2/";

    /// <summary>Answers one kind of request. It must read all fields before its first <c>await</c>.</summary>
    delegate Task<string> RequestHandler(RequestFields fields);

    readonly ServiceSettings settings;
    readonly ServiceDatabase database;
    readonly Dictionary<string, RequestHandler> handlers;
    readonly LiveRequests live;
    readonly DailyCleanup cleanup;
    readonly Rivals rivals;
    readonly Seasons seasons;
    readonly RemoteSettingsLoader remoteSettings;

    public GameService(ServiceSettings settings)
    {
        this.settings = settings;
        database = new(settings.DataFile, settings.Log);
        var catalogue = new Catalogue(settings.ContentFolder);
        var limits = new DesignLimits(catalogue);
        var teamStrength = new TeamStrength(catalogue);
        rivals = new(settings);
        seasons = new(settings);
        remoteSettings = new(settings);
        var accounts = new Accounts(database, settings.Now);
        var invitations = new Invitations(database);
        var cloud = new CloudCopy(database, settings.Now, limits);
        var teams = new Teams(cloud, catalogue, limits);
        var saves = new StoredSaves(database, teams, teamStrength);
        var scores = new Scores(database, settings.Now, rivals, saves);
        var boss = new BossEvent(database, settings.Now, rivals, saves);
        var standings = new Standings(database, settings.Now, seasons, rivals);
        var arena = new Arena(
            database,
            settings,
            seasons,
            standings,
            new(
                database,
                standings,
                teams,
                new(catalogue, teamStrength, limits, settings.Random),
                teamStrength,
                settings.Now,
                settings.Random
            )
        );
        var endless = new EndlessRounds(settings);
        live = new(arena, settings);
        cleanup = new(database, settings, boss);
        handlers = new()
        {
            ["SynFacebookServlet"] = accounts.LogIn,
            ["ChallengeDevice"] = accounts.LogInDevice,
            ["ResourceCheckServlet"] = new Gifts(database, seasons).SendGifts,
            ["PostbackInviteUser"] = invitations.RecordInvitation,
            ["SetConfigServlet"] = cloud.HandleUpload,
            ["GetConfigServlet"] = cloud.GetTable,
            ["GetTopUserServlet"] = scores.GetTop,
            ["UpUserPointServlet"] = scores.PostScore,
            ["EndLessServlet"] = endless.GetPrizes,
            ["BossEventServlet"] = boss.GetState,
            ["BossEventUpServlet"] = boss.PostDamage,
            ["PvpGetSeasonServlet"] = arena.GetSeason,
            ["PvpOpponentMatching"] = arena.FindMatch,
            ["PvpUpdateMatchResult"] = arena.FinishMatch,
            ["RemoteSettingsServlet"] = remoteSettings.GetValues,
            // Purchases are stored by the shop, not by this service, so there are never any lost ones to report.
            ["IAPCheckLostServlet"] = static _ => Task.FromResult(Reply.FormatStatus(1)),
        };
    }

    /// <summary>
    /// Opens the database now instead of at the first request. Throws an exception if it can't be used.
    /// </summary>
    public Task Open() => database.Execute(static _ => true);

    /// <summary>
    /// Reads all files that the host may have changed, so that errors in them are reported when the server starts.
    /// </summary>
    public void LoadOperatorFiles()
    {
        rivals.LoadFile();
        seasons.LoadFile();
        remoteSettings.Read();
    }

    /// <summary>Returns whether the path of a URL belongs to a known request.</summary>
    public bool HandlesPath([NotNullWhen(true)] string? path) => FindRequestName(path) != null;

    /// <summary>
    /// Handles a request from a game client and returns the JSON reply, when all changes are in the database. An
    /// invalid request causes no exception, but a reply with an error status. Can be called on any thread.
    /// </summary>
    /// <param name="path">The path of the request.</param>
    /// <param name="fields">The form fields of the request.</param>
    /// <param name="cancellationToken">Cancelled when the client has disconnected.</param>
    public async Task<string> Answer(
        string path,
        IReadOnlyDictionary<string, string> fields,
        CancellationToken cancellationToken = default
    )
    {
        if (FindRequestName(path) is not { } name)
            return Refuse("Unknown request", Reply.Failed, "there is no such path");
        try
        {
            cleanup.RunIfDue();
            return await handlers[name](new(fields, settings.ValidKeys, cancellationToken)).ConfigureAwait(false);
        }
        catch (WrongKeysException refusal)
        {
            Refuse(name, refusal.Status, refusal.Message);
            return Reply.WrongKeysReply;
        }
        catch (RefusedRequestException refusal)
        {
            return Refuse(name, refusal.Status, refusal.Message);
        }
        // An unexpected error must not stop the server. Ask the client to try again later, because the request may be
        // valid.
        catch (Exception e)
        {
            // The host can solve problems with files, such as a full disk or a typing mistake, without a stack trace.
            var isFileError =
                e is SQLiteException or IOException or UnauthorizedAccessException or InvalidDataException;
            var reason = isFileError ? $"{e.GetType().Name}: {e.Message}" : e.ToString();
            return Refuse(name, Reply.RetryLater, reason);
        }
    }

    /// <summary>
    /// Handles a message from a live connection, on which clients search for arena opponents, and returns the JSON
    /// reply.
    /// </summary>
    /// <param name="cancellationToken">Cancelled when the client has disconnected.</param>
    public Task<string> AnswerLive(string message, CancellationToken cancellationToken = default) =>
        live.Answer(message, cancellationToken);

    /// <summary>Finishes pending work and closes the database.</summary>
    public void Dispose() => database.Dispose();

    /// <summary>Logs why a request was refused, and returns the JSON reply with the given status.</summary>
    string Refuse(string requestName, int status, string reason)
    {
        settings.Log($"{requestName} refused with status {status}: {reason}");
        return Reply.FormatStatus(status);
    }

    /// <summary>
    /// Returns the name of the request to which the path of a URL belongs, or null if there is no such request.
    /// </summary>
    string? FindRequestName(string? path)
    {
        if (path == null || !path.StartsWith(PathPrefix, StringComparison.Ordinal))
            return null;
        var name = path[PathPrefix.Length..].TrimEnd('?');
        return handlers.ContainsKey(name) ? name : null;
    }
}
