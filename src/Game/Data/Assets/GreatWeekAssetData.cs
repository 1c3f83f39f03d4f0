namespace Tolvane.QV.Data;

/// <summary>What the four weeks with greater gifts bring.</summary>
[Within(0)]
public sealed class GreatWeekAssetData
{
    public int coins;
    public int gems;

    /// <summary>An epic weapon and rare armour for each class of heroes; all have the same ring.</summary>
    public GearSet[] sets = [];
    public int ring;

    /// <summary>By week.</summary>
    public int[] lastAllies = [];
    public WeekItem[] items = [];

    [Within(0)]
    public sealed class GearSet
    {
        public int weapon;
        public int armor;
    }

    [Within(0)]
    public sealed class WeekItem
    {
        public int hero2;
        public int hero3;
        public int others;
    }
}
