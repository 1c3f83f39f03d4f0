namespace Tolvane.QV.Progression;

/// <summary>The player's castle: its row and its design.</summary>
public sealed class CastleManager
{
    public readonly ListCastle listCastle = FileUtils.LoadJsonFileWithtextAsset<ListCastle>(GameTextAssets.GetInstance().gameCastle);
    public CastleDBModel? curCastleDBModel;
    public CastleModel? curCastleModel;

    public static CastleManager GetInstance() => Singletons.Get<CastleManager>();
    public DataService ds => PlayerManager.GetInstance().ds;

    /// <summary>Loads the castle once.</summary>
    public void GetCastleData()
    {
        if (curCastleDBModel != null) return;
        curCastleDBModel = ds.connection.Table<CastleDBModel>().LastOrDefault();
        curCastleModel = listCastle.listCastle.Find(castle => castle.castleId == curCastleDBModel?.id);
        if (curCastleDBModel == null || curCastleModel == null) return;
        curCastleModel.level = curCastleDBModel.level;
        curCastleModel.slotCastle = curCastleDBModel.heroes ?? "";
        FieldFirstHero();
    }

    /// <summary>The first battles are fought before the player has seen a squad.</summary>
    void FieldFirstHero()
    {
        if (Player is not { Tutorial: 1, zoneID: 1, stageID: <= 1 } || Owned.listMainHeroesDB.Count == 0) return;
        curCastleDBModel!.mainHero1 = Owned.listMainHeroesDB.Values.First().charID;
        UpdateCastle(curCastleDBModel);
    }

    public void UpdateCastle(CastleDBModel castle) => ds.connection.Update(castle);
}
