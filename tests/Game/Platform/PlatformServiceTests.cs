using System.Net;
using System.Net.Mime;

namespace Tolvane.QV.Tests;

/// <summary>
/// The services around the game: the store, video ads, HTTP requests, the online time and the device ID.
/// </summary>
public sealed class PlatformServiceTests : TestHost
{
    sealed class RecordingPurchaseHandler : IPurchaseHandler
    {
        public List<string> Calls { get; } = [];
        public bool ConfirmsOrders { get; set; } = true;

        public void OnStoreReady(IReadOnlyList<StoreProduct> products) => Calls.Add($"ready {products.Count}");

        public void OnStoreUnavailable(string reason) => Calls.Add("no store");

        public bool DeliverOrder(StoreOrder order)
        {
            Calls.Add("bought " + order.Product);
            return ConfirmsOrders;
        }

        public void OnPurchaseFailed(string product, string reason) => Calls.Add("failed " + product);

        public void OnPaymentDeferred(string product) => Calls.Add("postponed " + product);
    }

    static readonly StoreProduct gems = new("gems", ProductKind.Consumable, 1.99m);
    static readonly StoreProduct vip = new("vip", ProductKind.Subscription, 9.99m);

    [Theory]
    [InlineData("buy", "ready 2", "bought gems")]
    [InlineData("fail", "ready 2", "failed gems")]
    [InlineData("later", "ready 2", "postponed gems")]
    [InlineData("twice", "ready 2", "bought gems", "bought gems")]
    public void PurchaseHandlerIsNotifiedOfResult(string answer, params string[] expectedCalls)
    {
        var handler = new RecordingPurchaseHandler();
        ServicePrompts.AutoAnswer = _ => answer;
        Store.Instance.Start(handler, [gems, vip]);
        Engine.Play(0.1);
        Store.Instance.Buy("gems");
        Engine.Play(0.1);
        Assert.Equal(expectedCalls, handler.Calls);
    }

    [Fact]
    public void PendingOrderIsRedeliveredUntilConfirmed()
    {
        var handler = new RecordingPurchaseHandler { ConfirmsOrders = false };
        Store.Instance.Start(handler, [gems]);
        Store.Instance.Buy("gems");
        Engine.Play(40);
        Assert.Equal(2, handler.Calls.Count(call => call == "bought gems"));
        RestartGame();
        handler = new();
        Store.Instance.Start(handler, [gems]);
        Engine.Play(40);
        Assert.Equal(["ready 1", "bought gems"], handler.Calls);
        Assert.Empty(Store.Instance.Pending);
    }

    [Theory]
    [InlineData("watched", false, "shown rewarded closed")]
    [InlineData("watched", true, "shown closed rewarded")]
    [InlineData("skipped", false, "shown closed")]
    [InlineData(null, false, "shown")]
    public void VideoAdGivesRewardOnlyWhenWatched(string? answer, bool closesFirst, string expectedEvents)
    {
        Time.Pause();
        List<string> events = [];
        var video = Ads.Instance.Video;
        video.ClosesBeforeReward = closesFirst;
        ServicePrompts.AutoAnswer = _ =>
        {
            events.Add("shown");
            return answer;
        };
        video.Load();
        Assert.False(video.IsReady);
        Engine.Step(0.01f);
        Assert.True(video.IsReady);
        video.Show(() => events.Add("rewarded"), () => events.Add("closed"));
        Engine.Play(0.1);
        Assert.Equal(expectedEvents, string.Join(' ', events));
    }

    [Fact]
    public void VideoAdCannotBeConfirmedBeforeItsEnd()
    {
        ServicePrompts.Presenter = ServicePromptView.Show;
        var rewards = 0;
        Ads.Instance.Video.Show(() => rewards++);
        Engine.Play(1);
        var button = Engine.FindAll<Button>().Single(b => b.Text == "card_watched");
        Input.Tap(button);
        Engine.Play(5);
        Assert.Equal(0, rewards);
        // Only the button that gives the reward is left.
        Assert.Equal([button], Engine.FindAll<Button>().Where(static b => b.ActiveInHierarchy));
        Input.Tap(button);
        Engine.Play(0.5);
        Assert.Equal(1, rewards);
        Assert.Empty(Engine.FindAll<PopupFrame>());
        Assert.Empty(ServicePrompts.Pending);
    }

    sealed class FakeServer(Func<string, HttpResponseMessage> answer) : HttpMessageHandler
    {
        protected override async Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request,
            CancellationToken stop
        ) =>
            answer(
                $"{request.Method} {request.RequestUri} {(request.Content is null ? "" : await request.Content.ReadAsStringAsync(stop))}"
            );
    }

    /// <summary>Waits for the reply to a call, which the game receives in the next frame.</summary>
    static HttpCall FinishCall(HttpCall call)
    {
        Http.WaitForResponses();
        Assert.False(call.IsDone);
        Engine.Step(0.01f);
        Assert.True(call.IsDone);
        return call;
    }

    [Theory]
    [InlineData("http://game.test")]
    [InlineData("game.test")]
    public void HttpPostKeepsFieldOrderAndErrorText(string serverAddress)
    {
        Http.BaseAddress = serverAddress;
        Http.Handler = new FakeServer(text =>
            new(HttpStatusCode.InternalServerError) { Content = new StringContent(text) }
        );
        var call = FinishCall(Http.Post("/GameService2/Login?", [new("z", "1 2"), new("a", "é&")]));
        Assert.Equal("POST http://game.test/GameService2/Login? z=1+2&a=%C3%A9%26", call.Text);
        Assert.Equal((500, false), (call.Status, call.HasNetworkError));
        Device.NetworkOverride = false;
        call = FinishCall(Http.Get("/"));
        Assert.True(call.HasNetworkError);
    }

    /// <summary>A table of a save has up to 1 MB. A wrong server could fill the memory.</summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(9, true)]
    public void HugeHttpReplyIsNetworkError(int megabytes, bool isError)
    {
        Http.Handler = new FakeServer(_ =>
            new(HttpStatusCode.OK) { Content = new ByteArrayContent(new byte[megabytes << 20]) }
        );
        Assert.Equal(isError, FinishCall(Http.Get("http://game.test/")).HasNetworkError);
    }

    [Fact]
    public void ErrorFileSaysWhyServerCannotBeReached()
    {
        Log.File = new();
        try
        {
            Http.Handler = new FakeServer(static _ => throw new HttpRequestException("Refused"));
            FinishCall(Http.Get("http://game.test:5099/players?name=Luna"));
            Http.Handler = new FakeServer(static _ => new(HttpStatusCode.ProxyAuthenticationRequired));
            FinishCall(Http.Get("http://game.test:5099/players?name=Luna"));
            Http.BaseAddress = "http://game.test:5099";
            Http.Handler = new FakeServer(static _ => new() { Content = new StringContent("""{"status":99}""") });
            FinishCall(Request.SetConfig("u1", "ItemsDBModel", "").Send());
            Log.File.Flush();
        }
        finally
        {
            Log.File = null;
        }
        var written = File.ReadAllText(System.IO.Path.Combine(Device.DataFolder, ErrorFile.Name));
        Assert.Contains("http://game.test:5099 failed: Refused", written);
        Assert.Contains("http://game.test:5099 failed: HTTP 407", written);
        Assert.Contains("refused a request", written);
        Assert.DoesNotContain("Luna", written);
    }

    [Fact]
    public void HttpReplyIsDecodedAsPicture()
    {
        var file = Convert.FromBase64String(
            "iVBORw0KGgoAAAANSUhEUgAAAAIAAAABCAIAAAB7QOjdAAAAD0lEQVR4nGP4z8DA8J8BAAf/Af8Bf4mnAAAAAElFTkSuQmCC"
        );
        Http.Handler = new FakeServer(_ => new(HttpStatusCode.OK) { Content = new ByteArrayContent(file) });
        Assert.Equal(new(2, 1), FinishCall(Http.Get("http://game.test/portrait")).Picture!.Size);
        Http.Handler = new FakeServer(_ => new(HttpStatusCode.OK) { Content = new StringContent("<html>") });
        Assert.Null(FinishCall(Http.Get("http://game.test/portrait")).Picture);
    }

    [Theory]
    [InlineData("https://time.test", true)]
    [InlineData("http://time.test", false)]
    [InlineData("", false)]
    public void OnlineTimeRequiresHttpsExceptFromGameServer(string address, bool isAccepted)
    {
        var serverTime = new DateTimeOffset(2024, 1, 2, 3, 4, 5, TimeSpan.Zero);
        Http.Handler = new FakeServer(_ => new(HttpStatusCode.OK) { Headers = { Date = serverTime } });
        (bool, DateTime)? result = null;
        Request(result => OnlineTime.RequestTime(address, result));
        Assert.Equal((isAccepted, isAccepted ? serverTime.UtcDateTime : default), result);
        Request(OnlineTime.RequestTime);
        Assert.Equal((false, default), result);
        Http.BaseAddress = "http://game.test";
        Request(OnlineTime.RequestTime);
        Assert.Equal((true, serverTime.UtcDateTime), result);
        // The login page of a hotel's network answers instead of the game server.
        Http.Handler = new FakeServer(_ =>
            new(HttpStatusCode.OK)
            {
                Headers = { Date = serverTime },
                Content = new StringContent("", null, MediaTypeNames.Text.Html),
            }
        );
        Request(OnlineTime.RequestTime);
        Assert.Equal((false, default), result);

        void Request(Action<Action<bool, DateTime>> request)
        {
            request((success, time) => result = (success, time));
            Http.WaitForResponses();
            Engine.Play(0.1);
        }
    }

    [Theory]
    [InlineData("https://example.test/a?b=c", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("steam://run", false)]
    [InlineData("calc.exe", false)]
    public void OnlyWebAddressesOpenInBrowser(string address, bool opens) =>
        Assert.Equal(opens, Device.OpenWebPage(address));

    [Fact]
    public void DeviceIdSurvivesRestart()
    {
        var id = Device.Id;
        RestartGame();
        Assert.Equal(id, Device.Id);
    }
}
