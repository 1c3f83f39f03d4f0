using System.Globalization;
using System.Net;

namespace Tolvane.QV.Server;

/// <summary>The options from the command line.</summary>
/// <param name="DataFolder">The path of the data folder.</param>
/// <param name="Port">The port for requests, or 0 for any free port.</param>
/// <param name="Address">
/// The local address on which the server listens. If null, only this computer can connect.
/// </param>
/// <param name="RequestsPerSecond">The average number of requests per second that each account may send.</param>
/// <param name="MegabytesPerHour">
/// The megabytes of saves that each address may send in an hour. Other requests have a separate limit of the same size.
/// </param>
/// <param name="LivePort">The port for live connections, or 0 for any free port.</param>
/// <param name="LiveConnectionsPerAddress">
/// The maximum number of live connections per address. The limit for other connections is a multiple of it.
/// </param>
/// <param name="NewKeys">Whether to only create new keys and exit.</param>
public sealed record ServerOptions(
    string DataFolder,
    int Port = 8080,
    IPAddress? Address = null,
    int RequestsPerSecond = 200,
    int MegabytesPerHour = 16,
    int LivePort = 8868,
    int LiveConnectionsPerAddress = 32,
    bool NewKeys = false
)
{
    public const string Help = """
        --port N        the port for requests, or 0 for any free one (8080)
        --data DIR      the data folder with accounts and keys (the folder "server" in Ringwall's data folder)
        --address IP    the address to listen on; 0.0.0.0 lets other computers connect (127.0.0.1)
        --rate N        requests per second for each account (200)
        --megabytes N   megabytes per hour for each address (16)
        --line N        the port for live matchmaking, or 0 for any free one (8868)
        --lines N       live connections for each address (32)
        --new-keys      creates new keys and exits; the previous ones remain valid for eight weeks

        The highest value for --rate, --megabytes and --lines is 1048576.
        """;

    /// <summary>The highest value for <c>--rate</c>, <c>--megabytes</c> and <c>--lines</c>.</summary>
    const int MaxLimit = 1 << 20;

    static string DefaultFolder =>
        Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify
            ),
            "Ringwall",
            "server"
        );

    /// <summary>Returns the options from the command line, or null if they are invalid.</summary>
    public static ServerOptions? Parse(string[] arguments)
    {
        var options = new ServerOptions(DefaultFolder);
        const string NewKeys = "--new-keys";
        if (arguments.Contains(NewKeys))
        {
            options = options with { NewKeys = true };
            arguments = [.. arguments.Where(static argument => argument != NewKeys)];
        }
        foreach (var pair in arguments.Chunk(2))
        {
            var changedOptions = pair switch
            {
                ["--port", var text] when TryParseNumber(text, out var port) && port <= IPEndPoint.MaxPort =>
                    options with
                    {
                        Port = port,
                    },
                ["--data", { Length: > 0 } folder] => options with { DataFolder = Path.GetFullPath(folder) },
                ["--address", var text] when IPAddress.TryParse(text, out var address) => options with
                {
                    Address = address,
                },
                ["--rate", var text] when TryParseLimit(text, out var rate) => options with
                {
                    RequestsPerSecond = rate,
                },
                ["--megabytes", var text] when TryParseLimit(text, out var megabytes) => options with
                {
                    MegabytesPerHour = megabytes,
                },
                ["--lines", var text] when TryParseLimit(text, out var lines) => options with
                {
                    LiveConnectionsPerAddress = lines,
                },
                ["--line", var text] when TryParseNumber(text, out var port) && port <= IPEndPoint.MaxPort =>
                    options with
                    {
                        LivePort = port,
                    },
                _ => null,
            };
            if (changedOptions == null)
                return null;
            options = changedOptions;
        }
        return options;
    }

    /// <summary>Reads a whole number from 1 to <see cref="MaxLimit"/>.</summary>
    static bool TryParseLimit(string text, out int limit) =>
        TryParseNumber(text, out limit) && limit is > 0 and <= MaxLimit;

    /// <summary>Reads a whole number that isn't negative.</summary>
    static bool TryParseNumber(string text, out int number) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number);
}
