namespace Tolvane.QV.Tests;

public sealed class PropertyTests : TestHost
{
    [Theory]
    [InlineData(300, "300")]
    [InlineData(2.5, "2.5")]
    public void NumbersAreKeptAsPlainText(double value, string text)
    {
        var asset = new SqlDBAsset { saveKey = "it's 100%" };
        Assert.Null(asset.GetDataSave());
        asset.SetDataValue(1);
        asset.SetDataValue(value);
        Restart();
        Assert.Equal(text, asset.GetDataSave());
        Assert.Equal(value, GamePropertyDB.Number(asset.saveKey));
        Assert.Null(GamePropertyDB.Find("it's 100_"));
    }

    [Fact]
    public void KeysAreFoundByTheirBeginning()
    {
        foreach (var key in (string[])["TreaSure.Key.1", "TreaSure.Key.12", "treasure.key.2", "TreaSure.Open.1"]) GamePropertyDB.Set(key, 1);
        Assert.Equal(["TreaSure.Key.1", "TreaSure.Key.12"], GamePropertyDB.StartingWith("TreaSure.Key.").Select(row => row.pKey));
    }

    [Fact]
    public void ACountdownStartsWithTheFirstQuestion()
    {
        Device.FixedTime = new(2026, 3, 4, 5, 6, 7);
        var first = TimeCounterDBAssets.GetDateCounter("starter_pack1");
        Device.FixedTime = new(2026, 3, 5);
        Assert.Equal("03/04/2026 05:06:07", first);
        Assert.Equal(first, TimeCounterDBAssets.GetDateCounter("starter_pack1"));
    }
}
