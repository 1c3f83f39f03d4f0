namespace Tolvane.QV.Battle;

/// <summary>The name, picture and description of a battle item.</summary>
public sealed class ItemSkillAssetData
{
    public string name = "";
    public int id;
    public string Image = "";
    public string description = "";
    public string howToUsed = "";
    public Rarity rarity;
}

/// <summary>The name, picture and description of a barrier that the player gets as a reward.</summary>
public sealed class ItemOtherAssetData
{
    public string name = "";
    public int id;
    public string Image = "";
    public string description = "";
    public string howToUsed = "";
    public Rarity rarity;
}
