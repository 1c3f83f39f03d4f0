namespace Tolvane.QV.Tests;

public sealed class RemoteSettingTests : TestHost
{
    static RemoteSettingSaveGame Remote => RemoteSettingSaveGame.GetInstance();

    static void Fetch(string values)
    {
        File.WriteAllText(Path.Combine(Device.DataFolder, "remote.json"), values);
        RemoteSettings.Instance.Fetch(Path.Combine(Device.DataFolder, "remote.json"));
    }

    [Fact]
    public void WithoutAServiceTheDefaultsHold()
    {
        Assert.Equal((20, 3, true, 1f, false), (Remote.speedUpLevel, Remote.numbAdsInterstitial, Remote.adsInterstitial, Remote.bloodFactor, Remote.freeAirDrop));
        Assert.Equal((9, 7), (Remote.listHeroUnlock[7], Remote.listWeaponUnlock[12]));
    }

    [Fact]
    public void TheValuesInUseAreThoseOfTheNextRun()
    {
        Assert.False(Remote.isGetDataFromServer);
        Fetch("""{ "SpeedUpLevel": 33, "heroUnlockZone": "1#2;x;3#4#5;6#7;a#b;8#9" }""");
        foreach (var run in (string[])["same", "next"])
        {
            Assert.Equal((33, true, true, 1f, false), (Remote.speedUpLevel, Remote.adsInterstitial, Remote.spendUserSaleOff, Remote.bloodFactor, Remote.freeAirDrop));
            Assert.Equal([(1, 2), (6, 7)], Remote.listHeroUnlock.Select(entry => (entry.Key, entry.Value)));
            Restart();
        }
    }

    [Fact]
    public void AbsurdValuesDestroyNothing()
    {
        Assert.False(Remote.isGetDataFromServer);
        Fetch("""{ "endlessMode": true, "AdsSwitch": false, "timeWaitingSpin": 25.0, "levelCoinsMultiplication": 1e300, "replayValue": "NaN", "levelStart": -3, "speedUpLevel": "x" }""");
        Assert.Equal((true, false, 25, 1f, 1f, 10), (Remote.endlessMode, Remote.adsSwitch, Remote.timeWaitingSpin, Remote.levelCoinsMultiplication, Remote.replayValue, Remote.levelStart));
        Restart();
        Assert.Equal((25, 1f), (Remote.timeWaitingSpin, Remote.levelCoinsMultiplication));
        var coins = Player.money;
        Player.IncreaseMoney(double.PositiveInfinity * 0, CurrencySource.Other);
        Player.DecreaseMoney(double.PositiveInfinity, CurrencySpendSource.BuyItems);
        Assert.Equal(coins, Player.money);
    }
}
