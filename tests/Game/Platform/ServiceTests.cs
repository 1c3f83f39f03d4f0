using System.Net;

namespace Tolvane.QV.Tests;

public sealed class ServiceTests : TestHost
{
    sealed class Seller : IPurchaseHandler
    {
        public List<string> Heard { get; } = [];
        public bool Completes { get; set; } = true;

        public void OnStoreReady(IReadOnlyList<StoreProduct> products) => Heard.Add($"ready {products.Count}");

        public void OnStoreUnavailable(string reason) => Heard.Add("no store");

        public bool DeliverOrder(StoreOrder order)
        {
            Heard.Add("bought " + order.Product);
            return Completes;
        }

        public void OnPurchaseFailed(string product, string reason) => Heard.Add("failed " + product);

        public void OnPaymentDeferred(string product) => Heard.Add("postponed " + product);
    }

    static readonly StoreProduct gems = new("gems", ProductKind.Consumable, 1.99m);
    static readonly StoreProduct vip = new("vip", ProductKind.Subscription, 9.99m);

    [Theory]
    [InlineData("buy", "ready 2", "bought gems")]
    [InlineData("fail", "ready 2", "failed gems")]
    [InlineData("later", "ready 2", "postponed gems")]
    [InlineData("twice", "ready 2", "bought gems", "bought gems")]
    public void ThePlayerDecidesOnAPurchase(string answer, params string[] heard)
    {
        var seller = new Seller();
        ServicePrompts.AutoAnswer = _ => answer;
        Store.Instance.Start(seller, [gems, vip]);
        Engine.Play(0.1);
        Store.Instance.Buy("gems");
        Engine.Play(0.1);
        Assert.Equal(heard, seller.Heard);
    }

    [Fact]
    public void APendingOrderComesAgainUntilConfirmedAlsoAfterARestart()
    {
        var seller = new Seller { Completes = false };
        Store.Instance.Start(seller, [gems]);
        Store.Instance.Buy("gems");
        Engine.Play(40);
        Assert.Equal(2, seller.Heard.Count(h => h == "bought gems"));
        Restart();
        seller = new();
        Store.Instance.Start(seller, [gems]);
        Engine.Play(40);
        Assert.Equal(["ready 1", "bought gems"], seller.Heard);
        Assert.Empty(Store.Instance.Pending);
    }

    [Theory]
    [InlineData("watched", false, "shown rewarded closed")]
    [InlineData("watched", true, "shown closed rewarded")]
    [InlineData("skipped", false, "shown closed")]
    [InlineData(null, false, "shown")]
    public void AVideoRewardsWhoWatchesIt(string? answer, bool closesFirst, string heard)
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
        Assert.False(video.Ready);
        Engine.Step(0.01f);
        Assert.True(video.Ready);
        video.Show(() => events.Add("rewarded"), () => events.Add("closed"));
        Engine.Play(0.1);
        Assert.Equal(heard, string.Join(' ', events));
    }

    [Fact]
    public void AVideoPaysOnlyWhoSawItToItsEnd()
    {
        ServicePrompts.Presenter = ServicePromptView.Show;
        var rewards = 0;
        Ads.Instance.Video.Show(() => rewards++);
        Engine.Play(1);
        var button = Engine.FindAll<Button>().Single(b => b.Text == "card_watched");
        Input.Tap(button);
        Engine.Play(5);
        Assert.Equal(0, rewards);
        Input.Tap(button);
        Engine.Play(0.5);
        Assert.Equal(1, rewards);
        Assert.Empty(Engine.FindAll<PopupFrame>());
        Assert.Empty(ServicePrompts.Pending);
    }

    sealed class Server(Func<string, HttpResponseMessage> answer) : HttpMessageHandler
    {
        protected override async Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request,
            CancellationToken stop
        ) =>
            answer(
                $"{request.Method} {request.RequestUri} {(request.Content is null ? "" : await request.Content.ReadAsStringAsync(stop))}"
            );
    }

    static HttpCall Finished(HttpCall call)
    {
        Http.WaitForReplies();
        Assert.False(call.IsDone);
        Engine.Step(0.01f);
        Assert.True(call.IsDone);
        return call;
    }

    [Fact]
    public void FormsKeepTheirOrderAndErrorsTheirText()
    {
        Http.BaseAddress = "http://game.test";
        Http.Handler = new Server(text =>
            new(HttpStatusCode.InternalServerError) { Content = new StringContent(text) }
        );
        var call = Finished(Http.Post("/GameService2/Login?", [new("z", "1 2"), new("a", "é&")]));
        Assert.Equal("POST http://game.test/GameService2/Login? z=1+2&a=%C3%A9%26", call.Text);
        Assert.Equal((500, false), (call.Status, call.HasNetworkError));
        Device.NetworkOverride = false;
        call = Finished(Http.Get("/"));
        Assert.True(call.HasNetworkError);
    }

    [Fact]
    public void APortraitComesAsAPicture()
    {
        var file = Convert.FromBase64String(
            "iVBORw0KGgoAAAANSUhEUgAAAAIAAAABCAIAAAB7QOjdAAAAD0lEQVR4nGP4z8DA8J8BAAf/Af8Bf4mnAAAAAElFTkSuQmCC"
        );
        Http.Handler = new Server(_ => new(HttpStatusCode.OK) { Content = new ByteArrayContent(file) });
        Assert.Equal(new(2, 1), Finished(Http.Get("http://game.test/portrait")).Picture!.Size);
        Http.Handler = new Server(_ => new(HttpStatusCode.OK) { Content = new StringContent("<html>") });
        Assert.Null(Finished(Http.Get("http://game.test/portrait")).Picture);
    }

    [Theory]
    [InlineData("https://time.test", true)]
    [InlineData("http://time.test", false)]
    [InlineData("", false)]
    public void OnlyASafeServerTellsTheTime(string address, bool believed)
    {
        var sent = new DateTimeOffset(2024, 1, 2, 3, 4, 5, TimeSpan.Zero);
        Http.Handler = new Server(_ => new(HttpStatusCode.OK) { Headers = { Date = sent } });
        (bool, DateTime)? heard = null;
        Ask(heard => OnlineTime.RequestTime(address, heard));
        Assert.Equal((believed, believed ? sent.UtcDateTime : default), heard);
        Ask(OnlineTime.RequestTime);
        Assert.Equal((false, default), heard);
        Http.BaseAddress = "http://game.test";
        Ask(OnlineTime.RequestTime);
        Assert.Equal((true, sent.UtcDateTime), heard);

        void Ask(Action<Action<bool, DateTime>> question)
        {
            question((success, time) => heard = (success, time));
            Http.WaitForReplies();
            Engine.Play(0.1);
        }
    }

    [Theory]
    [InlineData("https://example.test/a?b=c", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("steam://run", false)]
    [InlineData("calc.exe", false)]
    public void OnlyWebPagesOpen(string address, bool opens) => Assert.Equal(opens, Device.OpenWebPage(address));

    [Fact]
    public void TheDeviceKeepsItsId()
    {
        var id = Device.Id;
        Restart();
        Assert.Equal(id, Device.Id);
    }
}
