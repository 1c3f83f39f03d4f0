using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using Tolvane.QV.Service;

namespace Tolvane.QV.Tests;

public sealed class LiveMatchmakingTests : OnlineHost
{
    static TcpListener StartServer(string scheme = "http")
    {
        var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        Http.BaseAddress = $"{scheme}://127.0.0.1:9";
        Settings.Set("server_line_port", $"{((IPEndPoint)server.LocalEndpoint).Port}");
        return server;
    }

    [Theory]
    [InlineData("http")]
    [InlineData("https")]
    [InlineData("http", "88680")]
    public void MatchRequestEndsWhenServerIsSilentOrPortIsInvalid(string scheme, string? port = null)
    {
        using var server = StartServer(scheme);
        if (port is not null)
            Settings.Set("server_line_port", port);
        for (var round = 0; round < 2; round++)
        {
            var answered = false;
            var reply = (ServerReply?)null;
            UDPConnection
                .GetInstance()
                .FindOpponent(message =>
                {
                    answered = true;
                    reply = message;
                });
            Assert.True(
                SpinWait.SpinUntil(
                    () =>
                    {
                        Engine.Step(0.01f);
                        return answered;
                    },
                    15_000
                )
            );
            Assert.Null(reply);
        }
    }

    [Fact]
    public async Task ConnectionIsReusedAndErrorsEndMatchRequests()
    {
        using var server = StartServer();
        var answers = new List<string?>();
        RequestMatch();
        using var game = await server.AcceptTcpClientAsync(TestContext.Current.CancellationToken);
        Assert.Equal(["1", "2"], await ReadRequests());
        await SendReply("""{"res":[{"0":1,"9":1},5,{"0":"2","9":"1","8":"M17"}]}""");
        RequestMatch();
        Assert.Equal(["2"], await ReadRequests());
        await SendReply("""{"res":[{"0":2,"9":0}]}""");
        RequestMatch();
        await ReadRequests();
        game.Close();
        WaitForAnswers(3);
        Assert.Equal(["M17", null, null], answers);

        void RequestMatch() =>
            UDPConnection.GetInstance().FindOpponent(message => answers.Add(message?.GetString("8")));
        async Task<string[]> ReadRequests()
        {
            var messages = new List<string>();
            while (!messages.Contains("2"))
                messages.AddRange(
                    JsonDocument
                        .Parse(
                            (
                                await LiveFrame.Read(
                                    game.GetStream(),
                                    isFromServer: false,
                                    TestContext.Current.CancellationToken
                                )
                            )!
                        )
                        .RootElement.GetProperty("req")
                        .EnumerateArray()
                        .Select(static one =>
                        {
                            // The server ignores messages whose signature doesn't match their time and device.
                            var (time, device) = (one.GetProperty("t").GetString()!, one.GetProperty("a").GetString()!);
                            Assert.Equal(
                                GameServer.Keys.SignLiveMessage(time, device),
                                one.GetProperty("s").GetString()
                            );
                            return one.GetProperty("0").ToString();
                        })
                );
            return [.. messages];
        }
        async Task SendReply(string text)
        {
            var count = answers.Count;
            await game.GetStream()
                .WriteAsync(LiveFrame.Pack(text, isFromServer: true), TestContext.Current.CancellationToken);
            WaitForAnswers(count + 1);
        }
        void WaitForAnswers(int count) =>
            Assert.True(
                SpinWait.SpinUntil(
                    () =>
                    {
                        Engine.Step(0.01f);
                        return answers.Count >= count;
                    },
                    10_000
                )
            );
    }
}
