using System.Net;
using System.Net.Sockets;
using Tolvane.QV.Service;

namespace Tolvane.QV.Server;

/// <summary>
/// The host for the live connections of game clients, which players use to find an opponent who is searching at the
/// same time.
/// </summary>
sealed class LiveConnectionHost : IAsyncDisposable
{
    /// <summary>The maximum number of connections from all addresses.</summary>
    const int MaxConnections = 2000;

    /// <summary>
    /// The time that a new connection has for its first message, the time between later messages, and the pause after
    /// each reply.
    /// </summary>
    static readonly TimeSpan firstMessageTimeout = TimeSpan.FromSeconds(10),
        idleTimeout = TimeSpan.FromMinutes(5),
        pauseAfterReply = TimeSpan.FromMilliseconds(50);

    readonly GameService service;
    readonly TcpListener listener;
    readonly CancellationTokenSource stopping = new();
    readonly Task listening;
    readonly ConnectionLimiter connectionLimiter;

    /// <summary>
    /// Starts to accept connections. If the port is in use, an error is logged and the server works without live
    /// connections.
    /// </summary>
    /// <param name="maxPerAddress">The maximum number of connections per address.</param>
    public LiveConnectionHost(GameService service, IPAddress address, int port, int maxPerAddress)
    {
        this.service = service;
        connectionLimiter = new(maxPerAddress, MaxConnections);
        listener = new(address, port);
        try
        {
            listener.Start();
        }
        // All other requests work without live connections.
        catch (SocketException e)
        {
            ServerLog.Write($"Live matchmaking is off: cannot listen on port {port} ({e.SocketErrorCode})");
            listening = Task.CompletedTask;
            return;
        }
        listening = AcceptConnections();
    }

    async Task AcceptConnections()
    {
        while (true)
        {
            try
            {
                var client = await listener.AcceptTcpClientAsync(stopping.Token);
                if (
                    connectionLimiter.TryEnter((client.Client.RemoteEndPoint as IPEndPoint)?.Address) is
                    { } registration
                )
                    _ = Serve(client, registration);
                else
                {
                    ServerLog.Write("Live connection refused: too many from this address (--lines) or in total");
                    client.Dispose();
                }
            }
            catch (OperationCanceledException)
            {
                return;
            }
            catch (SocketException e)
            {
                ServerLog.Write($"Cannot accept a live connection: {e.SocketErrorCode}");
            }
        }
    }

    /// <summary>Answers the messages on a connection until it is closed.</summary>
    async Task Serve(TcpClient client, IDisposable registration)
    {
        try
        {
            using var _ = registration;
            using var openClient = client;
            using var disconnected = CancellationTokenSource.CreateLinkedTokenSource(stopping.Token);
            var nextMessage = Receive(client, firstMessageTimeout, disconnected);
            while (await nextMessage is { } text)
            {
                // Wait for the next message now, so that a disconnect during the search is noticed immediately.
                nextMessage = Receive(client, idleTimeout, disconnected);
                await client
                    .GetStream()
                    .WriteAsync(
                        LiveFrame.Pack(await service.AnswerLive(text, disconnected.Token), isFromServer: true),
                        disconnected.Token
                    );
                // Limit each connection to about 20 requests per second.
                await Task.Delay(pauseAfterReply, disconnected.Token);
            }
        }
        catch (Exception e)
            when (e is IOException or InvalidDataException or OperationCanceledException or ObjectDisposedException) { }
    }

    /// <summary>
    /// Returns the next message. Returns null and cancels <paramref name="disconnected"/> if the client has
    /// disconnected or sends nothing in time.
    /// </summary>
    static async Task<string?> Receive(TcpClient client, TimeSpan maxWait, CancellationTokenSource disconnected)
    {
        using var timeout = CancellationTokenSource.CreateLinkedTokenSource(disconnected.Token);
        timeout.CancelAfter(maxWait);
        string? text = null;
        try
        {
            text = await LiveFrame.Read(client.GetStream(), isFromServer: false, timeout.Token);
        }
        catch (Exception e)
            when (e is IOException or InvalidDataException or OperationCanceledException or ObjectDisposedException) { }
        if (text is null)
            await disconnected.CancelAsync();
        return text;
    }

    public async ValueTask DisposeAsync()
    {
        await stopping.CancelAsync();
        await listening;
        listener.Dispose();
        stopping.Dispose();
    }
}
