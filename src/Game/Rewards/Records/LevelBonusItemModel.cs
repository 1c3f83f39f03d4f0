namespace Tolvane.QV.Rewards;

/// <summary>
/// A reward in the design data, as a number of units. For a currency, <see cref="bonusValue"/> is the amount in each
/// unit. For other things, it is the ID.
/// </summary>
[Within(0)]
public sealed class LevelBonusItemModel
{
    public int id;
    public BonusItems.BonusItemType bonusItemTypes;
    public long bonusValue;

    /// <summary>The number of units.</summary>
    public long numbBonus;

    /// <summary>The evolution level of the item or hero.</summary>
    [Within(0, 8)]
    public int itemRank = 1;

    /// <summary>The index of the tier, for the grand prize of the secret board.</summary>
    public int extendValue;
}
