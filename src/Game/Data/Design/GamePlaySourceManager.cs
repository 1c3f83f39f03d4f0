namespace Tolvane.QV.Data;

/// <summary>The design tables that battles use.</summary>
public sealed class GamePlaySourceManager
{
    public static GamePlaySourceManager GetInstance() => Singletons.Get<GamePlaySourceManager>();

    public readonly DevuriSkillAssetData devuriSkillsAssetData = DesignAsset.Get<DevuriSkillAssetData>();
    public readonly ItemSupportAssetData itemIngameAssetData = DesignAsset.Get<ItemSupportAssetData>();
}
