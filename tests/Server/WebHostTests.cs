using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using Tolvane.QV.Server;

namespace Tolvane.QV.Tests;

/// <summary>The server as a separate process that answers HTTP requests.</summary>
public sealed class WebHostTests : IDisposable
{
    const string Timestamp = "20241503140509";

    readonly string folder = Directory.CreateTempSubdirectory("ringwall-").FullName;
    readonly HttpClient client = new();
    readonly ConcurrentQueue<string> log = [];
    Process? server;

    /// <summary>The keys that the server has created at its first start.</summary>
    ServerKeys? keys;

    /// <summary>Starts the server program with the given options and the data folder of this test.</summary>
    Process StartProgram(params string[] options) =>
        Process.Start(
            new ProcessStartInfo(
                "dotnet",
                [Path.Combine(AppContext.BaseDirectory, "Server.dll"), "--data", folder, .. options]
            )
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;

    /// <summary>Starts the server and waits until it reports its address.</summary>
    async Task StartServer(params string[] more)
    {
        server = StartProgram(["--port", "0", "--line", "0", .. more]);
        server.ErrorDataReceived += (_, line) => log.Enqueue(line.Data ?? "");
        server.BeginErrorReadLine();
        var line = (await server.StandardOutput.ReadLineAsync(TestContext.Current.CancellationToken))!;
        address = line[line.IndexOf("http", StringComparison.Ordinal)..];
        keys ??= KeyRing.Load(folder).Current;
    }

    string address = "";

    void KillServer()
    {
        server?.Kill();
        server?.WaitForExit();
    }

    async Task<(HttpStatusCode Code, string Text)> Post(string request, params (string Name, string Value)[] fields)
    {
        using var form = new FormUrlEncodedContent(
            fields.Select(static field => KeyValuePair.Create(field.Name, field.Value))
        );
        using var reply = await client.PostAsync($"{address}/GameService2/{request}?", form);
        return (reply.StatusCode, await reply.Content.ReadAsStringAsync());
    }

    async Task<JsonElement> PostAndParse(string request, params (string Name, string Value)[] fields) =>
        JsonDocument.Parse((await Post(request, fields)).Text).RootElement;

    /// <summary>Logs in with a device ID. The first login creates the account.</summary>
    Task<JsonElement> LogIn(string device) =>
        PostAndParse("ChallengeDevice", ("deviceToken", device), ("mac", keys!.Sign(device)));

    /// <summary>Uploads a table of a save and returns the status of the reply.</summary>
    async Task<int> Upload(string user, string table, string data, params (string, string)[] more) =>
        (
            await PostAndParse(
                "SetConfigServlet",
                [
                    ("userId", user),
                    ("keyName", table),
                    ("keyData", data),
                    ("sessionKey", Timestamp),
                    ("mac", keys!.Sign(user, Timestamp)),
                    .. more,
                ]
            )
        ).GetStatus();

    /// <summary>Downloads a table of a save.</summary>
    Task<JsonElement> Download(string user, string table) =>
        PostAndParse(
            "GetConfigServlet",
            ("userId", user),
            ("keyName", table),
            ("sessionKey", Timestamp),
            ("mac", keys!.Sign(table, Timestamp))
        );

    [Fact]
    public async Task ConfirmedUploadsSurviveKilledServer()
    {
        await StartServer();
        var users = await Task.WhenAll(
            Enumerable.Range(0, 8).Select(async i => (await LogIn($"device-{i}")).GetText("userId"))
        );
        var confirmed = new int[users.Length];
        var uploads = users
            .Select(
                async (user, i) =>
                {
                    for (var version = 1; ; version++)
                    {
                        try
                        {
                            Assert.Equal(0, await Upload(user, "CannonDBModel", TablePacker.Compress($"{version}")));
                        }
                        catch (HttpRequestException)
                        {
                            return;
                        }
                        Volatile.Write(ref confirmed[i], version);
                    }
                }
            )
            .ToArray();
        while (confirmed.Sum() < 400)
            await Task.Delay(5, TestContext.Current.CancellationToken);
        KillServer();
        await Task.WhenAll(uploads);

        await StartServer();
        for (var i = 0; i < users.Length; i++)
        {
            var stored = (await Download(users[i], "CannonDBModel")).GetText("keyData");
            // The last upload may have been stored even if its reply was lost.
            Assert.Contains(
                stored,
                new[] { TablePacker.Compress($"{confirmed[i]}"), TablePacker.Compress($"{confirmed[i] + 1}") }
            );
        }
    }

    [Fact]
    public async Task InvalidRequestsGetErrorStatus()
    {
        await StartServer("--rate", "20");
        foreach (
            var request in new[]
            {
                "SynFacebookServlet",
                "ChallengeDevice",
                "ResourceCheckServlet",
                "PostbackInviteUser",
                "GetConfigServlet",
                "SetConfigServlet",
                "GetTopUserServlet",
                "UpUserPointServlet",
                "BossEventServlet",
                "BossEventUpServlet",
                "PvpGetSeasonServlet",
                "PvpOpponentMatching",
                "PvpUpdateMatchResult",
                "IAPCheckLostServlet",
            }
        )
            Assert.Equal((HttpStatusCode.OK, """{"status":1}"""), await Post(request));
        Assert.Equal(HttpStatusCode.NotFound, (await Post("Unknown")).Code);
        Assert.Equal(
            (HttpStatusCode.RequestEntityTooLarge, """{"status":1}"""),
            await Post("SetConfigServlet", ("keyData", new string('A', 4 << 20)))
        );
        var many = await Task.WhenAll(
            Enumerable.Range(0, 200).Select(_ => Post("BossEventServlet", ("userId", "greedy")))
        );
        Assert.Contains((HttpStatusCode.TooManyRequests, """{"status":99}"""), many);
        Assert.Equal(HttpStatusCode.OK, (await Post("BossEventServlet", ("userId", "modest"))).Code);
    }

    [Fact]
    public async Task AddressSentAsUserIdDoesNotBlockThatAddress()
    {
        await StartServer("--rate", "1");
        var many = await Task.WhenAll(
            Enumerable.Range(0, 50).Select(_ => Post("BossEventServlet", ("userId", "127.0.0.1")))
        );
        Assert.Contains(HttpStatusCode.TooManyRequests, many.Select(static reply => reply.Code));
        Assert.Equal(HttpStatusCode.OK, (await Post("EndLessServlet")).Code);
    }

    /// <summary>After another status, the game tells players that their save was rejected.</summary>
    [Fact]
    public async Task SlowUploadIsRepeatedLater()
    {
        await StartServer();
        using var connection = new TcpClient("127.0.0.1", new Uri(address).Port);
        await using var stream = connection.GetStream();
        await stream.WriteAsync(
            "POST /GameService2/SetConfigServlet? HTTP/1.1\r\nHost: a\r\nContent-Type: application/x-www-form-urlencoded\r\nContent-Length: 9\r\n\r\n"u8.ToArray(),
            TestContext.Current.CancellationToken
        );
        Assert.Contains(
            """{"status":99}""",
            await new StreamReader(stream).ReadToEndAsync(TestContext.Current.CancellationToken)
        );
    }

    [Fact]
    public async Task StorageAndConnectionsAreLimitedPerAddress()
    {
        using var portFinder = new TcpListener(IPAddress.Loopback, 0);
        portFinder.Start();
        var port = ((IPEndPoint)portFinder.LocalEndpoint).Port;
        portFinder.Stop();
        await StartServer("--megabytes", "1", "--lines", "2", "--line", $"{port}");
        var answers = new List<int>();
        for (var i = 0; i < 4; i++)
        {
            // Use another account each time, because the limit must apply to the address.
            var user = (await LogIn($"device-{i}")).GetText("userId");
            answers.Add(await Upload(user, "T", "eNpl" + new string('A', 300_000)));
        }
        Assert.Equal([0, 0, 0, 99], answers);

        var connections = new List<TcpClient>();
        for (var i = 0; i < 3; i++)
            connections.Add(new("127.0.0.1", port));
        Assert.Equal(0, await connections[2].GetStream().ReadAsync(new byte[1], TestContext.Current.CancellationToken));
        Assert.False(connections[1].Client.Poll(0, SelectMode.SelectRead));
        for (var i = 0; i < 17; i++)
            connections.Add(new("127.0.0.1", new Uri(address).Port));
        // The host must be able to find out why players can't connect.
        foreach (var refusal in new[] { " Live connection refused", " Connection refused" })
            Assert.True(
                SpinWait.SpinUntil(() => log.Any(line => line.Contains(refusal, StringComparison.Ordinal)), 5000),
                refusal
            );
        connections.ForEach(static line => line.Dispose());
    }

    /// <summary>
    /// In a school, for example, many players share the limit of one address. If it were reached in the middle of their
    /// uploads, all of them would fail and start from scratch.
    /// </summary>
    [Fact]
    public async Task AddressAtItsLimitCanFinishUploads()
    {
        await StartServer("--megabytes", "1");
        const string Mark = "eNpl";
        var table = Mark + new string('A', 20_000);
        var upload = ("upload", Mark);
        var user = (await LogIn("device")).GetText("userId");
        Assert.Equal(0, await Upload(user, "LastUpload", Mark, upload));
        var other = (await LogIn("other")).GetText("userId");
        while (await Upload(other, "LastUpload", table, upload) == 0) { }
        Assert.Equal(
            (0, 0),
            (
                await Upload(user, "T", table, upload),
                await Upload(user, "LastUpload", Mark, upload, ("tables", "2"), ("known", ""))
            )
        );
        // Players can still do everything else.
        Assert.Equal(0, (await LogIn("third")).GetStatus());
    }

    /// <summary>A player downloads the same large table again and again to use up the connection of the server.</summary>
    [Fact]
    public async Task LargeDownloadsAreLimitedPerAddress()
    {
        await StartServer("--megabytes", "1");
        var user = (await LogIn("device")).GetText("userId");
        await Upload(user, "T", "eNpl" + new string('A', 300_000));
        var answers = new List<int>();
        for (var i = 0; i < 80; i++)
            answers.Add((await Download(user, "T")).GetStatus());
        Assert.Equal([0, 0, 0, 0, 0], answers[..5]);
        Assert.Equal(99, answers[^1]);
        // Other players with the same address can still play.
        Assert.Equal(0, (await LogIn("b")).GetStatus());
    }

    [Fact]
    public async Task FormerKeysStayValidAfterRenewal()
    {
        await StartServer();
        var former = KeyRing.Load(folder).Current;
        KillServer();
        // The server refuses a second renewal, because it would lock out games that still have the first keys.
        foreach (var exitCode in new[] { 0, 1 })
        {
            using var renewal = StartProgram("--new-keys");
            await renewal.WaitForExitAsync(TestContext.Current.CancellationToken);
            Assert.Equal(exitCode, renewal.ExitCode);
        }
        await StartServer();
        foreach (
            var (keys, reply) in new[]
            {
                (former, "\"status\":0"),
                (KeyRing.Load(folder).Current, "\"status\":0"),
                (ServerKeys.CreateRandom(), """{"status":99,"keys":"other"}"""),
            }
        )
            Assert.Contains(
                reply,
                (await Post("ChallengeDevice", ("deviceToken", "device"), ("mac", keys.Sign("device")))).Text
            );
        Assert.NotEqual(former.SharedKey, KeyRing.Load(folder).Current.SharedKey);
    }

    /// <summary>The host may have forgotten <c>--data</c>, and would give players keys that their server refuses.</summary>
    [Fact]
    public async Task RenewalSaysThatFolderHasNoKeys()
    {
        var stop = TestContext.Current.CancellationToken;
        using var renewal = StartProgram("--new-keys");
        Assert.Contains("no keys to replace", await renewal.StandardOutput.ReadToEndAsync(stop));
        Assert.Null(KeyRing.Load(folder).Former);
    }

    [Fact]
    public void KeysCanBeRenewedAgainWhenFormerOnesAreDeleted()
    {
        var today = new DateTime(2026, 1, 1);
        var leaked = KeyRing.Renew(folder, today)!.Current;
        Assert.Null(KeyRing.Renew(folder, today));
        var file = KeyRing.GetPath(folder);
        File.WriteAllLines(file, [.. File.ReadAllLines(file).Where(static line => !line.Contains("\"former"))]);
        Assert.Equal(leaked.SharedKey, KeyRing.Renew(folder, today)?.Former?.SharedKey);
    }

    /// <summary>
    /// The server multiplies these limits. With much higher ones, the results would overflow, and it would refuse all
    /// requests.
    /// </summary>
    [Fact]
    public async Task ServerAcceptsPlayersAtHighestLimits()
    {
        string[] limits = ["--rate", "--megabytes", "--lines"];
        Assert.All(limits, static limit => Assert.Null(ServerOptions.Parse([limit, "1048577"])));
        await StartServer([.. limits.SelectMany(static limit => (string[])[limit, "1048576"])]);
        Assert.Equal(0, (await LogIn("device")).GetStatus());
    }

    [Theory]
    [InlineData("--help", 0)]
    [InlineData("--unknown", 2)]
    public async Task OptionsArePrintedAsOutputOnlyWhenAskedFor(string option, int exitCode)
    {
        var stop = TestContext.Current.CancellationToken;
        server = StartProgram(option);
        var output = await server.StandardOutput.ReadToEndAsync(stop);
        var errors = await server.StandardError.ReadToEndAsync(stop);
        await server.WaitForExitAsync(stop);
        Assert.Equal(
            (exitCode, exitCode == 0, exitCode != 0),
            (
                server.ExitCode,
                output.Contains("--port", StringComparison.Ordinal),
                errors.Contains("--port", StringComparison.Ordinal)
            )
        );
    }

    [Theory]
    [InlineData("rivals.json", "[{ \"name\": \"A\", \"country\": \"de\" \"hero\": 1 }]")]
    [InlineData("rivals.json", "null")]
    [InlineData("rivals.json", "[]")]
    [InlineData("rivals.json", "[{ \"name\": null, \"country\": \"de\", \"hero\": 1 }]")]
    [InlineData("remote-settings.json", "{ \"SaleOff\": }")]
    [InlineData("pvp-prizes.json", "{ \"season\": null, \"leaguesUp\": [], \"seasonEnd\": [] }")]
    // No game would enter an arena without heroes.
    [InlineData(
        "pvp-prizes.json",
        "{ \"season\": { \"energyWin\": 1, \"energyLose\": 0, \"pvpPunchWin\": 20, \"pvpPunchLose\": 5, \"maxHeroPVP\": 0 }, \"leagueUp\": [], \"seasonEnd\": [] }"
    )]
    public async Task ServerNamesInvalidOperatorFileAtStart(string name, string content)
    {
        var stop = TestContext.Current.CancellationToken;
        await File.WriteAllTextAsync(Path.Combine(folder, name), content, stop);
        server = StartProgram("--port", "0", "--line", "0");
        // If the server accepted the file, it would print its address and run until it is killed.
        Assert.Null(await server.StandardOutput.ReadLineAsync(stop));
        Assert.Contains(
            Path.Combine(folder, name),
            await server.StandardError.ReadToEndAsync(stop),
            StringComparison.Ordinal
        );
        await server.WaitForExitAsync(stop);
        Assert.Equal(1, server.ExitCode);
    }

    [Fact]
    public async Task ServerNamesAddressThatThisComputerDoesNotHave()
    {
        var stop = TestContext.Current.CancellationToken;
        server = StartProgram("--address", "203.0.113.5", "--port", "5099");
        Assert.Contains(
            "Cannot start the server: cannot listen on 203.0.113.5:5099",
            await server.StandardError.ReadToEndAsync(stop),
            StringComparison.Ordinal
        );
        await server.WaitForExitAsync(stop);
        Assert.Equal(1, server.ExitCode);
    }

    [Theory]
    [InlineData("accounts.sqlite", "")]
    [InlineData("accounts.sqlite", "cut")]
    [InlineData("keys.json", "{ \"signingKey\": ")]
    public async Task DamagedFileIsReplacedByBackup(string name, string content)
    {
        var file = Path.Combine(folder, name);
        var stop = TestContext.Current.CancellationToken;
        await StartServer();
        await LogIn("device");
        KillServer();
        File.Delete(file + ".last-good");
        await StartServer();
        while (!File.Exists(file + ".last-good"))
            await Task.Delay(20, stop);
        KillServer();
        await File.WriteAllTextAsync(file, content, stop);
        await StartServer();
        Assert.Equal("Player_1001", (await LogIn("device")).GetText("userName"));
        Assert.Equal(
            content,
            await File.ReadAllTextAsync(Directory.GetFiles(folder, name + ".damaged-*").Min()!, stop)
        );
    }

    /// <summary>
    /// Without free disk space, a service manager restarts the server every few seconds. The server must name the damaged
    /// file each time, and not move it away.
    /// </summary>
    [Fact]
    public async Task DamagedFileStaysInPlaceUntilBackupCanBeCopied()
    {
        var file = KeyRing.GetPath(folder);
        var stop = TestContext.Current.CancellationToken;
        await StartServer();
        KillServer();
        await File.WriteAllTextAsync(file, "{", stop);
        // The copy can't be written, because its name leads to a missing folder.
        File.CreateSymbolicLink(file + ".new", Path.Combine(folder, "missing", "file"));
        server = StartProgram("--port", "0", "--line", "0");
        // If the server started, it would print its address and run until it is killed.
        Assert.Null(await server.StandardOutput.ReadLineAsync(stop));
        Assert.Contains(
            $"{file} is damaged",
            await server.StandardError.ReadToEndAsync(stop),
            StringComparison.Ordinal
        );
        await server.WaitForExitAsync(stop);
        Assert.Equal((1, "{"), (server.ExitCode, await File.ReadAllTextAsync(file, stop)));
    }

    [Fact]
    public async Task LastWeeksBackupStaysUntilNewOneIsComplete()
    {
        var stop = TestContext.Current.CancellationToken;
        var today = TimeProvider.System.GetLocalNow().Date;
        var daily = Path.Combine(folder, $"accounts.sqlite.{today.DayOfWeek}");
        await File.WriteAllTextAsync(daily, "last week", stop);
        File.SetLastWriteTime(daily, today.AddDays(-7));
        // The open file keeps its content only if the new backup is complete before it takes the name.
        using var lastWeek = File.Open(daily, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        await StartServer();
        for (var i = 0; i < 500 && File.GetLastWriteTime(daily) < today; i++)
            await Task.Delay(20, stop);
        Assert.Equal(today, File.GetLastWriteTime(daily));
        Assert.Equal("last week", await new StreamReader(lastWeek).ReadToEndAsync(stop));
    }

    /// <summary>On a full disk, an incomplete copy would take the space that the accounts need.</summary>
    [Fact]
    public async Task FailedBackupLeavesNoCopy()
    {
        var stop = TestContext.Current.CancellationToken;
        // The copy can't take the place of a folder.
        Directory.CreateDirectory(
            Path.Combine(folder, $"accounts.sqlite.{TimeProvider.System.GetLocalNow().DayOfWeek}")
        );
        await StartServer();
        while (!File.Exists(Path.Combine(folder, "accounts.sqlite.last-good")))
            await Task.Delay(20, stop);
        await Task.Delay(500, stop);
        Assert.Empty(Directory.GetFiles(folder, "*.new"));
    }

    /// <summary>Otherwise, the server would start, but couldn't store anything.</summary>
    [Fact]
    public async Task ServerDoesNotStartWithReadOnlyAccounts()
    {
        // An administrator can write to all files.
        if (Environment.IsPrivilegedProcess)
            return;
        await (await Server.WebHost.Start(new(folder, Port: 0, LivePort: 0))).DisposeAsync();
        var accounts = Path.Combine(folder, "accounts.sqlite");
        File.SetAttributes(accounts, FileAttributes.ReadOnly);
        await Assert.ThrowsAsync<UnauthorizedAccessException>(() =>
            Server.WebHost.Start(new(folder, Port: 0, LivePort: 0))
        );
        File.SetAttributes(accounts, FileAttributes.Normal);
    }

    /// <summary>The host may have moved the folder, or unplugged its drive.</summary>
    [Fact]
    public async Task ServerStopsWithoutItsDataFolder()
    {
        // Windows can't move a folder that contains open files.
        if (OperatingSystem.IsWindows())
            return;
        var data = Path.Combine(folder, "data");
        var host = await Server.WebHost.Start(new(data, Port: 0, LivePort: 0));
        Directory.Move(data, data + "-moved");
        await host.DisposeAsync();
    }

    public void Dispose()
    {
        KillServer();
        server?.Dispose();
        client.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
