namespace Tolvane.QV.Tests;

public sealed class CastleDataTests : ProgressionHost
{
    static CastleManager Castles => CastleManager.GetInstance();

    static CastleDBModel Load() => Castles.curCastleDBModel;

    [Fact]
    public void TheFirstHeroStaysInTheSquad()
    {
        GiveHeroes(1);
        Player.Tutorial = 1;
        Player.zoneID = 1;
        Player.stageID = 0;
        Assert.Equal(1, Load().mainHero1);
        Reopen();
        Player.Tutorial = 9;
        Assert.Equal(1, Load().mainHero1);
    }

    [Fact]
    public void ALostCastleIsFoundedAnew()
    {
        PlayerManager.GetInstance().ds.connection.DeleteAll<CastleDBModel>();
        Reopen();
        Assert.Equal(1, Load().level);
        Load().mainHero2 = 2;
        Castles.UpdateCastle(Load());
        Reopen();
        Assert.Equal(2, Load().mainHero2);
    }
}
