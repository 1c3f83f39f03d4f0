using SQLite;

namespace Tolvane.QV.Data;

/// <summary>One owned copy or stack of an item.</summary>
public sealed partial class ItemsDBModel
{
    [PrimaryKey, Unique]
    public int counterID { get; set; }
    public int id { get; set; }
    public int level { get; set; }
    public int numb { get; set; }
    public int equip { get; set; }
    public int evolutionLevel { get; set; }

    /// <summary>What levels for tickets were cheaper than for scrap. Each of them counts as much as the first level when the item is recycled.</summary>
    public double spared { get; set; }
}
