namespace Tolvane.QV.Tests;

public sealed class RemoteSettingTests : TestHost
{
    static RemoteSettingSaveGame Remote => RemoteSettingSaveGame.GetInstance();

    /// <summary>Loads remote settings from a file with the given JSON.</summary>
    static void Fetch(string values)
    {
        File.WriteAllText(Path.Combine(Device.DataFolder, "remote.json"), values);
        RemoteSettings.Instance.LoadFile(Path.Combine(Device.DataFolder, "remote.json"));
    }

    [Fact]
    public void DefaultsApplyWithoutServer()
    {
        Assert.Equal(
            (20, 3, true, 1f, false),
            (
                Remote.speedUpLevel,
                Remote.numbAdsInterstitial,
                Remote.adsInterstitial,
                Remote.bloodFactor,
                Remote.freeAirDrop
            )
        );
        Assert.Equal((9, 7), (Remote.listHeroUnlock[7], Remote.listWeaponUnlock[12]));
    }

    [Fact]
    public void FetchedValuesSurviveRestart()
    {
        Assert.False(Remote.isGetDataFromServer);
        Fetch("""{ "SpeedUpLevel": 33, "gemResetBossHunter": 2500000, "heroUnlockZone": "1#2;x;3#4#5;6#7;a#b;8#9" }""");
        foreach (var run in (string[])["same", "next"])
        {
            Assert.Equal(
                (33, true, true, 1f, false),
                (
                    Remote.speedUpLevel,
                    Remote.adsInterstitial,
                    Remote.spendUserSaleOff,
                    Remote.bloodFactor,
                    Remote.freeAirDrop
                )
            );
            Assert.Equal(2500000, Remote.gemResetBossHunter);
            Assert.Equal([(1, 2), (6, 7)], Remote.listHeroUnlock.Select(entry => (entry.Key, entry.Value)));
            RestartGame();
        }
    }

    [Fact]
    public void LastServerValuesApplyWhenServerFails()
    {
        Http.BaseAddress = "http://game.test";
        try
        {
            foreach (
                var reply in (string[])["""{ "status": 0, "values": { "SpeedUpLevel": 33 } }""", """{ "status": 1 }"""]
            )
            {
                Http.Handler = new FakeServer(reply);
                Assert.False(Remote.isGetDataFromServer);
                RemoteSettingsLoader.Fetch();
                Http.WaitForResponses();
                Engine.Step(0.02f);
                Assert.Equal(33, Remote.speedUpLevel);
                RestartGame();
            }
        }
        finally
        {
            Http.Handler = null;
        }
    }

    sealed class FakeServer(string reply) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop) =>
            Task.FromResult(new HttpResponseMessage { Content = new StringContent(reply) });
    }

    [Fact]
    public void InvalidRemoteValuesAreIgnored()
    {
        Assert.False(Remote.isGetDataFromServer);
        Fetch(
            """{ "endlessMode": true, "AdsSwitch": false, "timeWaitingSpin": 25.0, "levelCoinsMultiplication": 1e300, "replayValue": "NaN", "levelStart": -3, "speedUpLevel": "x" }"""
        );
        Assert.Equal(
            (true, false, 25, 1f, 1f, 10),
            (
                Remote.endlessMode,
                Remote.adsSwitch,
                Remote.timeWaitingSpin,
                Remote.levelCoinsMultiplication,
                Remote.replayValue,
                Remote.levelStart
            )
        );
        RestartGame();
        Assert.Equal((25, 1f), (Remote.timeWaitingSpin, Remote.levelCoinsMultiplication));
        var coins = Player.money;
        Player.IncreaseMoney(double.PositiveInfinity * 0, CurrencySource.Other);
        Player.DecreaseMoney(double.PositiveInfinity, CurrencySpendSource.BuyItems);
        Assert.Equal(coins, Player.money);
    }
}
