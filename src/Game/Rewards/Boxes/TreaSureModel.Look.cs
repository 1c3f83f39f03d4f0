namespace Tolvane.QV.Rewards;

public sealed partial class TreaSureModel
{
    /// <summary>The picture of the closed box.</summary>
    internal string Picture => GameAssetDataManager.GetInstance().treasuareSprAssetData.GetSprite(Numbers.Format(id))!;

    /// <summary>The picture of the key for this box.</summary>
    internal string KeyPicture => Picture.Replace("/chest-", "/key-", StringComparison.Ordinal);

    /// <summary>The number of keys that the player has for this box.</summary>
    internal int KeyCount => DevuriSaveGameManager.instance.treasureSaveData.GetTreasureKey(id);
}
