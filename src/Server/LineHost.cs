using System.Net;
using System.Net.Sockets;
using Tolvane.QV.Service;

namespace Tolvane.QV.Server;

/// <summary>Keeps lines to games open, over which the server can tell them of each other.</summary>
sealed class LineHost : IAsyncDisposable
{
    const int MostLines = 2000;
    /// <summary>A game asks as soon as it has a line.</summary>
    static readonly TimeSpan silent = TimeSpan.FromSeconds(10), idle = TimeSpan.FromMinutes(5), breath = TimeSpan.FromMilliseconds(50);

    readonly GameService service;
    readonly TcpListener listener;
    readonly CancellationTokenSource ending = new();
    readonly Task listening;
    readonly int ofEach;
    /// <summary>The open lines by where they come from.</summary>
    readonly Dictionary<string, int> open = [];

    /// <param name="ofEach">How many lines each address may have.</param>
    public LineHost(GameService service, IPAddress address, int port, int ofEach)
    {
        (this.service, this.ofEach, listener) = (service, ofEach, new(address, port));
        try { listener.Start(); }
        // Requests work without it.
        catch (SocketException e)
        {
            Journal.Write($"Players can't meet at the same moment: port {port} is not free ({e.SocketErrorCode})");
            listening = Task.CompletedTask;
            return;
        }
        listening = Listen();
    }

    async Task Listen()
    {
        while (true)
        {
            try
            {
                var game = await listener.AcceptTcpClientAsync(ending.Token);
                var origin = Origin.Of((game.Client.RemoteEndPoint as IPEndPoint)?.Address);
                if (Enter(origin)) _ = Serve(game, origin); else game.Dispose();
            }
            catch (OperationCanceledException) { return; }
            catch (SocketException e) { Journal.Write($"A line was not made: {e.SocketErrorCode}"); }
        }
    }

    bool Enter(string origin)
    {
        lock (open)
        {
            var others = open.GetValueOrDefault(origin);
            if (others >= ofEach || open.Values.Sum() >= MostLines) return false;
            open[origin] = others + 1;
            return true;
        }
    }
    void Leave(string origin)
    {
        lock (open)
            if (--open[origin] == 0) open.Remove(origin);
    }

    async Task Serve(TcpClient game, string origin)
    {
        try
        {
            using var _ = game;
            for (var wait = silent; ; wait = idle)
            {
                using var patience = CancellationTokenSource.CreateLinkedTokenSource(ending.Token);
                patience.CancelAfter(wait);
                if (await LineFrame.Read(game.GetStream(), fromServer: false, patience.Token) is not { } text) return;
                await game.GetStream().WriteAsync(LineFrame.Pack(await service.AnswerLive(text), fromServer: true), patience.Token);
                // Nobody needs to ask faster.
                await Task.Delay(breath, ending.Token);
            }
        }
        catch (Exception e) when (e is IOException or InvalidDataException or OperationCanceledException or ObjectDisposedException) { }
        finally { Leave(origin); }
    }

    public async ValueTask DisposeAsync()
    {
        await ending.CancelAsync();
        await listening;
        listener.Dispose();
        ending.Dispose();
    }
}
