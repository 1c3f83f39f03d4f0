namespace Tolvane.QV.Rewards;

public sealed partial class TreaSureModel
{
    internal string Picture => GameAssetDataManager.GetInstance().treasuareSprAssetData.GetSprite(Numbers.Format(id))!;

    /// <summary>Each kind of chest has a key of its own.</summary>
    internal string KeyPicture => Picture.Replace("/chest-", "/key-", StringComparison.Ordinal);
    internal int KeyCount => DevuriSaveGameManager.instance.treasureSaveData.GetTreasureKey(id);
}
