namespace Tolvane.QV.Rewards;

public sealed partial class TreaSureModel
{
    internal string Picture => GameAssetDataManager.GetInstance().treasuareSprAssetData.GetSprite(Numbers.Of(id))!;
    internal string KeyPicture => GamePrefabsManager.GetInstance().listImgKey[(int)treasureType];
    internal int Keys => DevuriSaveGameManager.instance.treasureSaveData.GetTreasureKey(id);
}
