using System.Net;
using System.Net.Sockets;
using Tolvane.QV.Service;

namespace Tolvane.QV.Server;

/// <summary>Keeps lines to games open, over which the server can tell them of each other.</summary>
sealed class LiveConnectionHost : IAsyncDisposable
{
    const int MaxConnections = 2000;

    /// <summary>A game asks as soon as it has a line.</summary>
    static readonly TimeSpan silent = TimeSpan.FromSeconds(10),
        idle = TimeSpan.FromMinutes(5),
        breath = TimeSpan.FromMilliseconds(50);

    readonly GameService service;
    readonly TcpListener listener;
    readonly CancellationTokenSource ending = new();
    readonly Task listening;
    readonly ConnectionLimiter lines;

    /// <param name="ofEach">How many lines each address may have.</param>
    public LiveConnectionHost(GameService service, IPAddress address, int port, int ofEach)
    {
        this.service = service;
        lines = new(ofEach, MaxConnections);
        listener = new(address, port);
        try
        {
            listener.Start();
        }
        // Requests work without it.
        catch (SocketException e)
        {
            ServerLog.Write($"Players can't meet at the same moment: port {port} is not free ({e.SocketErrorCode})");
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
                var game = await listener.AcceptTcpClientAsync(ending.Token);
                if (lines.TryEnter((game.Client.RemoteEndPoint as IPEndPoint)?.Address) is { } place)
                    _ = Serve(game, place);
                else
                    game.Dispose();
            }
            catch (OperationCanceledException)
            {
                return;
            }
            catch (SocketException e)
            {
                ServerLog.Write($"A line was not made: {e.SocketErrorCode}");
            }
        }
    }

    async Task Serve(TcpClient game, IDisposable place)
    {
        try
        {
            using var _ = place;
            using var line = game;
            using var gone = CancellationTokenSource.CreateLinkedTokenSource(ending.Token);
            var next = Receive(game, silent, gone);
            while (await next is { } text)
            {
                // Whoever hangs up while he waits is noticed at once.
                next = Receive(game, idle, gone);
                await game.GetStream()
                    .WriteAsync(
                        LiveFrame.Pack(await service.AnswerLive(text, gone.Token), fromServer: true),
                        gone.Token
                    );
                // Nobody needs to ask faster.
                await Task.Delay(breath, gone.Token);
            }
        }
        catch (Exception e)
            when (e is IOException or InvalidDataException or OperationCanceledException or ObjectDisposedException) { }
    }

    /// <summary>The next thing that the game says; null, and the end of all that it asked for, when it has hung up or says nothing for too long.</summary>
    static async Task<string?> Receive(TcpClient game, TimeSpan wait, CancellationTokenSource gone)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(gone.Token);
        patience.CancelAfter(wait);
        string? text = null;
        try
        {
            text = await LiveFrame.Read(game.GetStream(), fromServer: false, patience.Token);
        }
        catch (Exception e)
            when (e is IOException or InvalidDataException or OperationCanceledException or ObjectDisposedException) { }
        if (text is null)
            await gone.CancelAsync();
        return text;
    }

    public async ValueTask DisposeAsync()
    {
        await ending.CancelAsync();
        await listening;
        listener.Dispose();
        ending.Dispose();
    }
}
