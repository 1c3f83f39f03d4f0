using System.Net;
using System.Net.Sockets;
using Tolvane.QV.Service;

namespace Tolvane.QV.Server;

/// <summary>Keeps lines to games open, over which the server can tell them of each other.</summary>
sealed class LineHost : IAsyncDisposable
{
    const int MostLines = 2000;
    static readonly TimeSpan idle = TimeSpan.FromMinutes(5), breath = TimeSpan.FromMilliseconds(50);

    readonly GameService service;
    readonly TcpListener listener;
    readonly CancellationTokenSource ending = new();
    readonly Task listening;
    int lines;

    public LineHost(GameService service, IPAddress address, int port)
    {
        (this.service, listener) = (service, new(address, port));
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
                if (lines < MostLines) _ = Serve(game); else game.Dispose();
            }
            catch (OperationCanceledException) { return; }
            catch (SocketException e) { Journal.Write($"A line was not made: {e.SocketErrorCode}"); }
        }
    }

    async Task Serve(TcpClient game)
    {
        Interlocked.Increment(ref lines);
        try
        {
            using var _ = game;
            while (true)
            {
                using var patience = CancellationTokenSource.CreateLinkedTokenSource(ending.Token);
                patience.CancelAfter(idle);
                if (await LineFrame.Read(game.GetStream(), fromServer: false, patience.Token) is not { } text) return;
                await game.GetStream().WriteAsync(LineFrame.Pack(await service.AnswerLive(text), fromServer: true), patience.Token);
                // Nobody needs to ask faster.
                await Task.Delay(breath, ending.Token);
            }
        }
        catch (Exception e) when (e is IOException or InvalidDataException or OperationCanceledException or ObjectDisposedException) { }
        finally { Interlocked.Decrement(ref lines); }
    }

    public async ValueTask DisposeAsync()
    {
        await ending.CancelAsync();
        await listening;
        listener.Dispose();
        ending.Dispose();
    }
}
