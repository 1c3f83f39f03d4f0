namespace Tolvane.QV.Data;

/// <summary>The gifts of the four great weeks in the calendar of daily gifts. See <see cref="GreatWeek"/>.</summary>
[Within(0)]
public sealed class GreatWeekAssetData
{
    /// <summary>The minimum number of coins on the fourth day of each week.</summary>
    public int coins;

    /// <summary>The number of gems on the sixth day of each week.</summary>
    public int gems;

    /// <summary>
    /// The sets of gear from which the player chooses on the second day. There is one for each hero class.
    /// </summary>
    public GearSet[] sets = [];

    /// <summary>The item ID of the ring that belongs to every set.</summary>
    public int ring;

    /// <summary>The ID of the ally on the last day of each week.</summary>
    public int[] lastAllies = [];

    /// <summary>The items on the fifth day of each week.</summary>
    public WeekItem[] items = [];

    /// <summary>The item IDs of a weapon and the armour that belongs to it.</summary>
    [Within(0)]
    public sealed class GearSet
    {
        public int weapon;
        public int armor;
    }

    /// <summary>The item IDs for one week. The player's main hero decides which of the items the player gets.</summary>
    [Within(0)]
    public sealed class WeekItem
    {
        public int hero2;
        public int hero3;
        public int others;
    }
}
