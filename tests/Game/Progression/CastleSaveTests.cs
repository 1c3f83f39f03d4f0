namespace Tolvane.QV.Tests;

public sealed class CastleSaveTests : ProgressionHost
{
    static CastleManager Castles => CastleManager.GetInstance();

    static CastleDBModel GetSavedCastle() => Castles.curCastleDBModel;

    [Fact]
    public void FirstHeroStaysInSquad()
    {
        GiveHeroes(1);
        Player.Tutorial = 1;
        Player.zoneID = 1;
        Player.stageID = 0;
        Assert.Equal(1, GetSavedCastle().mainHero1);
        SaveAndRestart();
        Player.Tutorial = 9;
        Assert.Equal(1, GetSavedCastle().mainHero1);
    }

    [Fact]
    public void MissingCastleRowIsRecreated()
    {
        PlayerManager.GetInstance().ds.connection.DeleteAll<CastleDBModel>();
        SaveAndRestart();
        Assert.Equal(1, GetSavedCastle().level);
        GetSavedCastle().mainHero2 = 2;
        Castles.UpdateCastle(GetSavedCastle());
        SaveAndRestart();
        Assert.Equal(2, GetSavedCastle().mainHero2);
    }
}
