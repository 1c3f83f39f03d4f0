using System.Globalization;
using System.Net.Security;
using System.Net.Sockets;
using System.Threading.Channels;
using Tolvane.QV.Service;

namespace Tolvane.QV.Online;

/// <summary>
/// A connection to the game server for live matchmaking, which brings together players who search at the same time. It
/// uses TCP, and opens with the first request and again after an error.
/// </summary>
public sealed class UDPConnection : IDisposable
{
    const int ServerPort = 8868;
    const int LogInMessage = 1;
    const int MatchingMessage = 2;
    const int Succeeded = 1;
    const double ConnectSeconds = 3;

    /// <summary>The maximum time to wait for an answer. The server itself searches for two seconds.</summary>
    static readonly TimeSpan replyTimeout = TimeSpan.FromSeconds(4);

    readonly CancellationTokenSource stopping = new();

    /// <summary>The messages that wait to be sent, or null if there is no connection.</summary>
    Channel<object>? queueData;
    Action<ServerReply?>? onMatched;

    public static UDPConnection GetInstance() => Singletons.Get<UDPConnection>();

    /// <summary>
    /// Searches for another player who is looking for an arena match at the same time. Calls
    /// <paramref name="onCompleted"/> with the opponent, or with null if there is none or the connection fails.
    /// </summary>
    public void FindOpponent(Action<ServerReply?> onCompleted)
    {
        onMatched = onCompleted;
        if (queueData is null)
        {
            queueData = Channel.CreateUnbounded<object>();
            _ = RunConnection(queueData, new(Http.BaseAddress));
            sendRequest(LogInMessage);
        }
        sendRequest(MatchingMessage);
        _ = CloseIfUnanswered(queueData, onCompleted);
    }

    /// <summary>
    /// Closes the connection if the server doesn't answer a search for an opponent within four seconds.
    /// <paramref name="messages"/> is the queue of the connection, and <paramref name="callback"/> the handler of the
    /// search.
    /// </summary>
    async Task CloseIfUnanswered(Channel<object> messages, Action<ServerReply?> callback)
    {
        await Task.Delay(replyTimeout).ConfigureAwait(false);
        MainThreadDispatcher.Instance.Enqueue(() =>
        {
            if (onMatched == callback)
                messages.Writer.TryComplete();
        });
    }

    /// <summary>
    /// Sends a message with the player's IDs. It contains the public ID instead of the device ID, because the
    /// connection may be unencrypted.
    /// </summary>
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
                ["s"] = GameServer.Keys.SignLiveMessage(time, GameServer.PublicId),
                ["t"] = time,
            }
        );
    }

    async Task RunConnection(Channel<object> messages, Uri server)
    {
        using var stop = CancellationTokenSource.CreateLinkedTokenSource(stopping.Token);
        try
        {
            using var client = new TcpClient { NoDelay = true };
            await client
                .ConnectAsync(server.Host, Port, stop.Token)
                .AsTask()
                .WaitAsync(TimeSpan.FromSeconds(ConnectSeconds), stop.Token)
                .ConfigureAwait(false);
            // An unencrypted port may never answer the handshake.
            await using var stream = await EncryptIfHttps(client.GetStream(), server, stop.Token)
                .WaitAsync(TimeSpan.FromSeconds(ConnectSeconds), stop.Token)
                .ConfigureAwait(false);
            await await Task.WhenAny(Send(messages.Reader, stream, stop.Token), ReceiveReplies(stream, stop.Token))
                .ConfigureAwait(false);
        }
        // Handle every exception, because the caller waits for a result.
        catch (Exception e)
        {
            // Closing the game cancels an open connection, which isn't an error.
            if (!stop.IsCancellationRequested)
                Log.Note($"The connection for live matchmaking ended: {e.Message}");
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

    /// <summary>
    /// Returns an encrypted stream if the address of the server uses HTTPS. If not, returns the given stream.
    /// </summary>
    static async Task<Stream> EncryptIfHttps(Stream stream, Uri server, CancellationToken cancellationToken)
    {
        if (server.Scheme != Uri.UriSchemeHttps)
            return stream;
        var secure = new SslStream(stream);
        await secure
            .AuthenticateAsClientAsync(new() { TargetHost = server.Host }, cancellationToken)
            .ConfigureAwait(false);
        return secure;
    }

    /// <summary>Sends the messages in the queue through the stream, until the queue is closed.</summary>
    static async Task Send(ChannelReader<object> messages, Stream stream, CancellationToken cancellationToken)
    {
        while (await messages.WaitToReadAsync(cancellationToken).ConfigureAwait(false))
        {
            var req = new List<object>();
            while (messages.TryRead(out var message))
                req.Add(message);
            await stream
                .WriteAsync(LiveFrame.Pack(Json.SerializeCompact(new { req }), isFromServer: false), cancellationToken)
                .ConfigureAwait(false);
        }
    }

    async Task ReceiveReplies(Stream stream, CancellationToken cancellationToken)
    {
        while (await LiveFrame.Read(stream, isFromServer: true, cancellationToken).ConfigureAwait(false) is { } text)
            foreach (var message in ServerReply.Parse(text)?.GetObjects("res") ?? [])
                if (message.GetInt("0") == MatchingMessage)
                    MainThreadDispatcher.Instance.Enqueue(() =>
                        CompleteMatch(message.GetInt("9") == Succeeded ? message : null)
                    );
    }

    void CompleteMatch(ServerReply? message)
    {
        var onCompleted = onMatched;
        onMatched = null;
        onCompleted?.Invoke(message);
    }

    public void Dispose()
    {
        stopping.Cancel();
        stopping.Dispose();
    }
}
