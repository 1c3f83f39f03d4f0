namespace Tolvane.QV.Battle;

/// <summary>An item the player uses during a battle: a plane, a repair, a salvo.</summary>
public sealed class ItemSkillAssetData
{
    public string name = "";
    public int id;
    public string Image = "";
    public string description = "";
    public string howToUsed = "";
    public Rarity rarity;
}

/// <summary>An item the player sets up on the field: a barrier.</summary>
public sealed class ItemOtherAssetData
{
    public string name = "";
    public int id;
    public string Image = "";
    public string description = "";
    public string howToUsed = "";
    public Rarity rarity;
}
