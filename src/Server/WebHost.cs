using System.Net;
using Microsoft.AspNetCore.HttpOverrides;
using Tolvane.QV.Service;

namespace Tolvane.QV.Server;

/// <summary>The web server. It passes HTTP requests to the <see cref="GameService"/>.</summary>
public sealed class WebHost : IAsyncDisposable
{
    /// <summary>
    /// The number of HTTP connections that are allowed per live connection. A client sends several requests at once.
    /// </summary>
    const int ConnectionsPerLiveConnection = 8;
    const int MaxFormBytes = 3 << 20;
    const int MaxRequestBytes = 16 << 20;
    const string FormType = "application/x-www-form-urlencoded";
    const string ReplyType = "application/json; charset=utf-8";

    readonly WebApplication application;
    readonly GameService service;
    readonly RequestLimiter limits;
    readonly LiveConnectionHost liveConnections;
    readonly ServerBackups backups;

    WebHost(ServerOptions options, KeyRing keys, ServerBackups backups, string accountsFile)
    {
        this.backups = backups;
        service = new(
            new()
            {
                DataFile = accountsFile,
                ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"),
                Keys = keys.Current,
                FormerKeys = keys.Former is null ? null : (keys.Former, keys.FormerUntil),
                Now = static () => TimeProvider.System.GetLocalNow().DateTime,
                Log = ServerLog.Write,
            }
        );
        limits = new(options.RequestsPerSecond, options.MegabytesPerHour);
        liveConnections = new(
            service,
            options.Address ?? IPAddress.Loopback,
            options.LivePort,
            options.LiveConnectionsPerAddress
        );
        // ASP.NET Core watches every folder below the content root. The default is the working directory, which may
        // contain thousands.
        var builder = WebApplication.CreateSlimBuilder(
            new WebApplicationOptions { ContentRootPath = AppContext.BaseDirectory }
        );
        builder.Logging.ClearProviders();
        builder.WebHost.ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = MaxRequestBytes;
            var connectionLimiter = new ConnectionLimiter(
                options.LiveConnectionsPerAddress * ConnectionsPerLiveConnection
            );
            kestrel.Listen(
                options.Address ?? IPAddress.Loopback,
                options.Port,
                port =>
                    port.Use(next =>
                        async connection =>
                        {
                            using var registration = connectionLimiter.TryEnter(
                                (connection.RemoteEndPoint as IPEndPoint)?.Address
                            );
                            if (registration is null)
                            {
                                ServerLog.Write("Connection refused: too many from this address (--lines)");
                                connection.Abort();
                            }
                            else
                                await next(connection);
                        }
                    )
            );
        });
        application = builder.Build();
        // Behind a proxy on this computer, use the address of the client instead of the proxy's.
        application.UseForwardedHeaders(new() { ForwardedHeaders = ForwardedHeaders.XForwardedFor });
        application.Run(Answer);
    }

    /// <summary>The URL on which the server listens.</summary>
    public string Address => application.Urls.First();

    /// <summary>Completes when the server has stopped.</summary>
    public Task Ended => application.WaitForShutdownAsync();

    /// <summary>The source of the keys, for the message at the start, such as "in /data/keys.json".</summary>
    public string KeyLocation { get; private init; } = "";

    /// <summary>Starts the server. Throws an exception if a file is invalid or the port is in use.</summary>
    public static async Task<WebHost> Start(ServerOptions options)
    {
        var accountsFile = Path.Combine(options.DataFolder, "accounts.sqlite");
        var backups = new ServerBackups(options.DataFolder, accountsFile);
        var environmentKeys = ServerKeys.FromEnvironment();
        var keyFile = environmentKeys is null ? KeyRing.GetPath(options.DataFolder) : null;
        // After the first start, a missing file means that the host has chosen another folder or lost the file.
        foreach (var file in (string?[])[accountsFile, keyFile])
            if (file is not null && !File.Exists(file))
                ServerLog.Write($"{file} does not exist, so the server creates a new one");
        // SQLite also opens a file that it may only read, but then all requests fail.
        if (File.Exists(accountsFile))
            await new FileStream(accountsFile, FileMode.Open, FileAccess.Write, FileShare.ReadWrite).DisposeAsync();
        var host = new WebHost(
            options,
            environmentKeys is null ? KeyRing.Load(options.DataFolder) : new(environmentKeys),
            backups,
            accountsFile
        )
        {
            KeyLocation = keyFile is null ? "from the environment variables" : "in " + keyFile,
        };
        try
        {
            host.service.LoadOperatorFiles();
            await host.service.Open();
            backups.Start(keyFile);
            await host.application.StartAsync();
            return host;
        }
        catch
        {
            await host.DisposeAsync();
            throw;
        }
    }

    public async ValueTask DisposeAsync()
    {
        await application.DisposeAsync();
        await liveConnections.DisposeAsync();
        await backups.DisposeAsync();
        service.Dispose();
        limits.Dispose();
    }

    /// <summary>Sends the reply to a request.</summary>
    async Task Answer(HttpContext context)
    {
        var request = context.Request;
        var reply = context.Response;
        if (!service.HandlesPath(request.Path))
        {
            reply.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        var (status, text) = await Answer(request, request.Path!);
        reply.StatusCode = status;
        reply.ContentType = ReplyType;
        await reply.WriteAsync(text);
    }

    async Task<(int Status, string Text)> Answer(HttpRequest request, string path)
    {
        try
        {
            var fields = await ReadFields(request);
            var origin = Origin.FromAddress(request.HttpContext.Connection.RemoteIpAddress);
            if (
                limits.Allow(fields, origin, request.ContentLength ?? 0)
                && await service.Answer(path, fields, request.HttpContext.RequestAborted) is var reply
                && limits.AllowReply(origin, reply.Length)
            )
                return (StatusCodes.Status200OK, reply);
            ServerLog.Write($"{path} refused: rate limit reached for this account (--rate) or address (--megabytes)");
            return (StatusCodes.Status429TooManyRequests, RequestLimiter.Reply);
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            ServerLog.Write($"{path} refused: {e.Message}");
            var status = (e as BadHttpRequestException)?.StatusCode ?? StatusCodes.Status400BadRequest;
            // If the connection was too slow, the client can repeat the request.
            return (status, status == StatusCodes.Status408RequestTimeout ? RequestLimiter.Reply : """{"status":1}""");
        }
        // ASP.NET Core answers with status 500, but its own log is off.
        catch (Exception e) when (e is not OperationCanceledException)
        {
            ServerLog.Write($"{path} failed: {e}");
            throw;
        }
    }

    /// <summary>Returns the form fields of a request.</summary>
    /// <exception cref="BadHttpRequestException">The request is too large.</exception>
    static async Task<Dictionary<string, string>> ReadFields(HttpRequest request)
    {
        var fields = new Dictionary<string, string>();
        if (request.ContentType?.StartsWith(FormType, StringComparison.OrdinalIgnoreCase) != true)
            return fields;
        if (request.ContentLength is not <= MaxFormBytes)
        {
            // Receive the whole request first. Many clients don't read a reply while they are still sending.
            await request.Body.CopyToAsync(Stream.Null);
            throw new BadHttpRequestException("the request is too large", StatusCodes.Status413PayloadTooLarge);
        }
        foreach (var (name, value) in await request.ReadFormAsync())
            fields[name] = value.ToString();
        return fields;
    }
}
