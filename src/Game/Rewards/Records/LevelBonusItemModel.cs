namespace Tolvane.QV.Rewards;

/// <summary>A number of units of one kind of reward; <see cref="bonusValue"/> is a currency's amount or a thing's id.</summary>
[Within(0)]
public sealed class LevelBonusItemModel
{
    public int id;
    public BonusItems.BonusItemType bonusItemTypes;
    public long bonusValue;
    public long numbBonus;

    [Within(0, 8)]
    public int itemRank = 1;
    public int extendValue;
}
