using System.Net;
using System.Threading.RateLimiting;
using Tolvane.QV.Service;

namespace Tolvane.QV.Server;

/// <summary>Brings requests from the web to the game service.</summary>
public sealed class WebHost : IAsyncDisposable
{
    const int LargestForm = 3 << 20, LargestRequest = 16 << 20;
    const string FormType = "application/x-www-form-urlencoded", ReplyType = "application/json; charset=utf-8";

    readonly WebApplication application;
    readonly GameService service;
    readonly AccountLimits limits;
    readonly LineHost lines;

    WebHost(Options options, Keys keys)
    {
        service = new(new()
        {
            DataFile = Path.Combine(options.Folder, "accounts.sqlite"), ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"), Keys = keys,
            Now = static () => TimeProvider.System.GetLocalNow().DateTime, Log = Journal.Write,
        });
        limits = new(options.Rate);
        lines = new(service, options.Address ?? IPAddress.Loopback, options.Line);
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = LargestRequest;
            kestrel.Listen(options.Address ?? IPAddress.Loopback, options.Port);
        });
        application = builder.Build();
        application.Run(Answer);
    }

    public string Address => application.Urls.First();
    public Task Ended => application.WaitForShutdownAsync();
    public string KeyPlace { get; private init; } = "";

    public static async Task<WebHost> Start(Options options)
    {
        var given = Keys.FromEnvironment();
        var host = new WebHost(options, given ?? Keys.Load(options.Folder)) { KeyPlace = given != null ? "of its environment" : "in " + Keys.PlaceIn(options.Folder) };
        try
        {
            await host.service.Open();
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
        await lines.DisposeAsync();
        service.Dispose();
        limits.Dispose();
    }

    async Task Answer(HttpContext context)
    {
        var (request, reply) = (context.Request, context.Response);
        if (!service.Knows(request.Path)) { reply.StatusCode = StatusCodes.Status404NotFound; return; }
        var (status, text) = await Answer(request, request.Path!);
        reply.StatusCode = status;
        reply.ContentType = ReplyType;
        await reply.WriteAsync(text);
    }

    async Task<(int Status, string Text)> Answer(HttpRequest request, string path)
    {
        try
        {
            var fields = await Fields(request);
            if (limits.Allow(fields, $"{request.HttpContext.Connection.RemoteIpAddress}", request.ContentLength ?? 0)) return (StatusCodes.Status200OK, await service.Answer(path, fields));
            Journal.Write($"{path} refused: too many requests of one account");
            return (StatusCodes.Status429TooManyRequests, AccountLimits.Reply);
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Journal.Write($"{path} refused: {e.Message}");
            return ((e as BadHttpRequestException)?.StatusCode ?? StatusCodes.Status400BadRequest, """{"status":1}""");
        }
    }

    static async Task<Dictionary<string, string>> Fields(HttpRequest request)
    {
        var fields = new Dictionary<string, string>();
        if (request.ContentType?.StartsWith(FormType, StringComparison.OrdinalIgnoreCase) != true) return fields;
        if (request.ContentLength is not <= LargestForm)
        {
            // Whoever is still sending would not read the answer.
            await request.Body.CopyToAsync(Stream.Null);
            throw new BadHttpRequestException("the request is too large", StatusCodes.Status413PayloadTooLarge);
        }
        foreach (var (name, value) in await request.ReadFormAsync()) fields[name] = value.ToString();
        return fields;
    }
}
