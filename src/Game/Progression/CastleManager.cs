namespace Tolvane.QV.Progression;

/// <summary>The player's castle: its row, its design, and who stands in it.</summary>
public sealed class CastleManager
{
    public readonly ListCastle listCastle = FileUtils.LoadJsonFileWithtextAsset<ListCastle>(GameTextAssets.GetInstance().gameCastle);
    public CastleDBModel? curCastleDBModel;
    public CastleModel? curCastleModel;
    /// <summary>Heroes by place: 0 the main one, then left 1, right 1, left 2, right 2.</summary>
    public readonly Dictionary<int, CharacterModel> listSupportHero = [];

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
        FieldAllies();
    }

    /// <summary>The first battles are fought before the player has seen a squad.</summary>
    void FieldFirstHero()
    {
        if (Player is not { Tutorial: 1, zoneID: 1, stageID: <= 1 } || Owned.listMainHeroesDB.Count == 0) return;
        curCastleDBModel!.mainHero1 = Owned.listMainHeroesDB.Values.First().charID;
        UpdateCastle(curCastleDBModel);
    }

    void FieldAllies()
    {
        var row = curCastleDBModel!;
        int[] places = [row.leftHero1, row.rightHero1, row.leftHero2, row.rightHero2];
        for (var i = 0; i < places.Length; i++)
            if (places[i] > 0 && Owned.GetAlliesHeroWithID(places[i]) is { } ally) listSupportHero[i + 1] = ally;
    }

    public void UpdateCastle(CastleDBModel castle) => ds.connection.Update(castle);
}
