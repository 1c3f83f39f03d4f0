namespace Tolvane.QV.Progression;

/// <summary>The player's castle: its row and its design.</summary>
public sealed class CastleManager
{
    public readonly ListCastle listCastle = FileUtils.LoadJsonFileWithtextAsset<ListCastle>(
        GameTextAssets.GetInstance().gameCastle
    );
    public readonly CastleDBModel curCastleDBModel;
    public readonly CastleModel curCastleModel;

    public CastleManager()
    {
        curCastleDBModel =
            PlayerManager.GetInstance().ds.connection.Table<CastleDBModel>().LastOrDefault()
            ?? new() { id = 1, level = 1 };
        curCastleModel = (
            listCastle.listCastle.Find(castle => castle.castleId == curCastleDBModel.id) ?? listCastle.listCastle[0]
        ).WithRow(curCastleDBModel);
        FieldFirstHero();
    }

    /// <summary>The first battles are fought before the player has seen a squad.</summary>
    void FieldFirstHero()
    {
        if (Player is not { Tutorial: 1, zoneID: 1, stageID: <= 1 } || Owned.listMainHeroesDB.Count == 0)
            return;
        curCastleDBModel.mainHero1 = Owned.listMainHeroesDB.Values.First().charID;
        UpdateCastle(curCastleDBModel);
    }

    public static CastleManager GetInstance() => Singletons.Get<CastleManager>();

    public void UpdateCastle(CastleDBModel castle) => PlayerManager.GetInstance().SaveRow(castle);
}
