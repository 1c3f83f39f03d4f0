namespace Tolvane.QV.Rewards;

/// <summary>A possible prize of a box.</summary>
[Within(0)]
public sealed class TreasureItemModel
{
    /// <summary>The number of copies, or the amount of a currency.</summary>
    public int numb;

    /// <summary>Not used.</summary>
    public float dropRate;
    public BonusItems items = new();

    /// <summary>Not used.</summary>
    public GameItemsType itemRates;

    /// <summary>The evolution level of the item or hero.</summary>
    [Within(0, 8)]
    public int itemRank;
}
