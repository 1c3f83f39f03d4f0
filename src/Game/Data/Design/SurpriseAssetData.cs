namespace Tolvane.QV.Data;

/// <summary>The mystery gifts for subscribers, in the order in which they are given day by day.</summary>
public sealed class SurpriseAssetData
{
    public List<LevelBonusItemModel> listSurprise = [];
}
