namespace Tolvane.QV.Data;

/// <summary>What subscribers get each day on top, in turn.</summary>
public sealed class SurpriseAssetData
{
    public List<LevelBonusItemModel> listSurprise = [];
}
