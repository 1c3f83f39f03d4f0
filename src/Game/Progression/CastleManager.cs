namespace Tolvane.QV.Progression;

/// <summary>The player's castle: its row, its design, and who stands in it.</summary>
public sealed class CastleManager
{
    public readonly ListCastle listCastle = FileUtils.LoadJsonFileWithtextAsset<ListCastle>(GameTextAssets.GetInstance().gameCastle);
    public CastleDBModel? curCastleDBModel;
    public CastleModel? curCastleModel;
    /// <summary>Heroes by place: 0 the main one, then left 1, right 1, left 2, right 2.</summary>
    public readonly Dictionary<int, CharacterModel> listSupportHero = [], listSupportHeroTutorial = [];

    public static CastleManager GetInstance() => Singletons.Get<CastleManager>();
    public DataService ds => PlayerManager.GetInstance().ds;

    public ListCastle GetlistCastle() => listCastle;
    public Dictionary<int, CharacterModel> GetListSupportHero() => listSupportHero;
    public Dictionary<int, CharacterModel> GetListSupportHeroTutorial() => listSupportHeroTutorial;

    /// <summary>Loads the castle once.</summary>
    public void GetCastleData()
    {
        if (curCastleDBModel != null) return;
        curCastleDBModel = ds.connection.Table<CastleDBModel>().LastOrDefault();
        curCastleModel = listCastle.listCastle.Find(castle => castle.castleId == curCastleDBModel?.id);
        if (curCastleDBModel == null || curCastleModel == null) return;
        curCastleModel.level = curCastleDBModel.level;
        curCastleModel.slotCastle = curCastleDBModel.heroes ?? "";
        var player = GameDataManager.GetInstance().playerData;
        if (player.playerdata is { Tutorial: 1, zoneID: 1, stageID: <= 1 } && player.listMainHeroesDB.Count > 0)
            curCastleDBModel.mainHero1 = player.listMainHeroesDB.Values.First().charID;
    }

    public void UpdateCastle(CastleDBModel castle)
    {
        ds.connection.Update(castle);
        PlayerManager.GetInstance().MarkChanged(nameof(CastleDBModel));
    }

    /// <summary>Back to a first castle without allies; the squad stays.</summary>
    public void ResetData()
    {
        GetCastleData();
        if (curCastleDBModel is { } castle)
        {
            (castle.level, castle.heroes) = (1, "");
            castle.leftHero1 = castle.leftHero2 = castle.rightHero1 = castle.rightHero2 = 0;
            UpdateCastle(castle);
        }
        Singletons.Drop<CastleManager>();
    }
}
