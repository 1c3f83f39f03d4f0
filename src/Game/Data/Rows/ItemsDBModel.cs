using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The saved row of an item. A row can contain several units.</summary>
public sealed partial class ItemsDBModel
{
    /// <summary>The counter ID, which identifies this copy of the item.</summary>
    [PrimaryKey, Unique]
    public int counterID { get; set; }

    /// <summary>The ID of the item's design.</summary>
    public int id { get; set; }
    public int level { get; set; }

    /// <summary>The number of units.</summary>
    public int numb { get; set; }

    /// <summary>1 if a hero or an ally has equipped the item, otherwise 0.</summary>
    public int equip { get; set; }
    public int evolutionLevel { get; set; }

    /// <summary>
    /// The scrap that the player saved by buying levels of the item with VIP tokens. Recycling the item doesn't refund
    /// it.
    /// </summary>
    public double spared { get; set; }
}
