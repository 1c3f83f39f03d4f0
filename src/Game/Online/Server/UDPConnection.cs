using System.Globalization;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Authentication;
using System.Threading.Channels;
using Tolvane.QV.Service;

namespace Tolvane.QV.Online;

/// <summary>
/// A line to the game server that stays open, for questions whose answer depends on what others do at that moment. It opens
/// with the first one, and after a fault with the next.
/// </summary>
public sealed class UDPConnection : IDisposable
{
    const int ServerPort = 8868;
    const int LogIn = 1;
    const int Matching = 2;
    const int Succeeded = 1;
    const double ConnectSeconds = 3;

    /// <summary>The server itself looks for two seconds.</summary>
    static readonly TimeSpan replyTimeout = TimeSpan.FromSeconds(4);

    readonly CancellationTokenSource ending = new();

    /// <summary>What waits to be sent; none while no line is open.</summary>
    Channel<object>? queueData;
    Action<ServerReply?>? onMatched;

    public static UDPConnection GetInstance() => Singletons.Get<UDPConnection>();

    /// <summary>Asks for somebody who looks for a rival at this moment too.</summary>
    /// <param name="answered">Gets null when nobody does, or the line can't be opened.</param>
    public void Match(Action<ServerReply?> answered)
    {
        onMatched = answered;
        if (queueData is null)
        {
            queueData = Channel.CreateUnbounded<object>();
            _ = RunConnection(queueData, new(Http.BaseAddress));
            sendRequest(LogIn);
        }
        sendRequest(Matching);
        _ = CloseIfUnanswered(queueData, answered);
    }

    /// <summary>A line that was cut somewhere on its way looks open for many minutes. Who gets no answer ends it.</summary>
    async Task CloseIfUnanswered(Channel<object> messages, Action<ServerReply?> unanswered)
    {
        await Task.Delay(replyTimeout).ConfigureAwait(false);
        MainThreadDispatcher.Instance.Enqueue(() =>
        {
            if (onMatched == unanswered)
                messages.Writer.TryComplete();
        });
    }

    /// <summary>What others could read opens no account: the device has its public name here.</summary>
    void sendRequest(int id)
    {
        var time = Now.Ticks.ToString(CultureInfo.InvariantCulture);
        queueData!.Writer.TryWrite(
            new Dictionary<string, object>
            {
                ["0"] = id,
                ["3"] = SaveGameTolvaneManager.UserId,
                ["a"] = GameServer.PublicId,
                ["b"] = "",
                ["c"] = Device.Version,
                ["d"] = 1,
                ["s"] = GameServer.Keys.CreateGreeting(time, GameServer.PublicId),
                ["t"] = time,
            }
        );
    }

    async Task RunConnection(Channel<object> messages, Uri server)
    {
        using var stop = CancellationTokenSource.CreateLinkedTokenSource(ending.Token);
        try
        {
            using var client = new TcpClient { NoDelay = true };
            await client
                .ConnectAsync(server.Host, Port, stop.Token)
                .AsTask()
                .WaitAsync(TimeSpan.FromSeconds(ConnectSeconds), stop.Token)
                .ConfigureAwait(false);
            await using var line = await Secure(client.GetStream(), server, stop.Token).ConfigureAwait(false);
            await await Task.WhenAny(Send(messages.Reader, line, stop.Token), ReceiveReplies(line, stop.Token))
                .ConfigureAwait(false);
        }
        catch (Exception e)
            when (e
                    is SocketException
                        or IOException
                        or TimeoutException
                        or OperationCanceledException
                        or InvalidDataException
                        or AuthenticationException
            )
        {
            Log.Info($"The line to the game server: {e.Message}");
        }
        await stop.CancelAsync().ConfigureAwait(false);
        MainThreadDispatcher.Instance.Enqueue(() =>
        {
            if (queueData == messages)
                queueData = null;
            CompleteMatch(null);
        });
    }

    static int Port =>
        int.TryParse(Settings.Find("server_line_port"), CultureInfo.InvariantCulture, out var port) ? port : ServerPort;

    /// <summary>As safe as the other requests.</summary>
    static async Task<Stream> Secure(Stream line, Uri server, CancellationToken stop)
    {
        if (server.Scheme != Uri.UriSchemeHttps)
            return line;
        var secure = new SslStream(line);
        await secure.AuthenticateAsClientAsync(new() { TargetHost = server.Host }, stop).ConfigureAwait(false);
        return secure;
    }

    /// <summary>What waited meanwhile leaves together.</summary>
    static async Task Send(ChannelReader<object> messages, Stream line, CancellationToken stop)
    {
        while (await messages.WaitToReadAsync(stop).ConfigureAwait(false))
        {
            var req = new List<object>();
            while (messages.TryRead(out var message))
                req.Add(message);
            await line.WriteAsync(LiveFrame.Pack(Json.WriteCompact(new { req }), fromServer: false), stop)
                .ConfigureAwait(false);
        }
    }

    async Task ReceiveReplies(Stream line, CancellationToken stop)
    {
        while (await LiveFrame.Read(line, fromServer: true, stop).ConfigureAwait(false) is { } text)
            foreach (var message in ServerReply.Parse(text)?.GetReplies("res") ?? [])
                if (message.GetInt("0") == Matching)
                    MainThreadDispatcher.Instance.Enqueue(() =>
                        CompleteMatch(message.GetInt("9") == Succeeded ? message : null)
                    );
    }

    void CompleteMatch(ServerReply? message)
    {
        var waiting = onMatched;
        onMatched = null;
        waiting?.Invoke(message);
    }

    public void Dispose()
    {
        ending.Cancel();
        ending.Dispose();
    }
}
