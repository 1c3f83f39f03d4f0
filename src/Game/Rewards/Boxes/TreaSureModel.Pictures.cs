namespace Tolvane.QV.Rewards;

public sealed partial class TreaSureModel
{
    /// <summary>The name of the picture that shows the closed box.</summary>
    internal string Picture => GameAssetDataManager.GetInstance().treasuareSprAssetData.GetSprite(Numbers.Format(id))!;

    /// <summary>The name of the picture that shows a key for this box.</summary>
    internal string KeyPicture => Picture.Replace("/chest-", "/key-", StringComparison.Ordinal);

    /// <summary>The number of keys for this box that the player has.</summary>
    internal int KeyCount => DevuriSaveGameManager.instance.treasureSaveData.GetTreasureKey(id);
}
