namespace Tolvane.QV.Progression;

/// <summary>The player's castle, as a saved row and as a model with its design data.</summary>
public sealed class CastleManager
{
    /// <summary>The design data of all castles.</summary>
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
        AddFirstHeroToSquad();
    }

    /// <summary>
    /// Puts the first hero of a new player into the squad, because the first battles start before the player can choose
    /// heroes. Does nothing if the player isn't new.
    /// </summary>
    void AddFirstHeroToSquad()
    {
        if (Player is not { Tutorial: 1, zoneID: 1, stageID: <= 1 } || Owned.listMainHeroesDB.Count == 0)
            return;
        curCastleDBModel.mainHero1 = Owned.listMainHeroesDB.Values.First().charID;
        UpdateCastle(curCastleDBModel);
    }

    public static CastleManager GetInstance() => Singletons.Get<CastleManager>();

    public void UpdateCastle(CastleDBModel castle) => PlayerManager.GetInstance().SaveRow(castle);
}
