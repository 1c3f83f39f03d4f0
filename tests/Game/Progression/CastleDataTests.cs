namespace Tolvane.QV.Tests.Progression;

public sealed class CastleDataTests : ProgressionHost
{
    static CastleManager Castles => CastleManager.GetInstance();

    static CastleDBModel Load()
    {
        Castles.GetCastleData();
        return Castles.curCastleDBModel!;
    }

    [Fact]
    public void The_first_hero_stays_in_the_squad()
    {
        Own(1);
        (Player.Tutorial, Player.zoneID, Player.stageID) = (1, 1, 0);
        Assert.Equal(1, Load().mainHero1);
        Reopen();
        Player.Tutorial = 9;
        Assert.Equal(1, Load().mainHero1);
    }

    [Fact]
    public void A_lost_castle_is_founded_anew()
    {
        PlayerManager.GetInstance().ds.connection.DeleteAll<CastleDBModel>();
        Reopen();
        Assert.Equal(1, Load().level);
        Load().mainHero2 = 2;
        Castles.UpdateCastle(Load());
        Reopen();
        Assert.Equal(2, Load().mainHero2);
    }

    [Fact]
    public void Allies_stand_in_the_castle_without_a_look_at_its_screen()
    {
        Own(1);
        PlayerManager.GetInstance().SaveAllyHeroes(new() { indexHero = 7, charID = 2, level = 3, evolutionLevel = 1 });
        MainThreadDispatcher.Instance.Finish();
        Owned.GetPlayerSaveData();
        var row = PlayerManager.GetInstance().ds.connection.Table<CastleDBModel>().Last();
        row.rightHero1 = 7;
        Castles.UpdateCastle(row);
        Load();
        Assert.Equal((2, 2), (Castles.listSupportHero.Single().Key, Castles.listSupportHero[2].charID));
    }
}
