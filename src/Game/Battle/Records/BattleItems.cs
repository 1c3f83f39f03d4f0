namespace Tolvane.QV.Battle;

/// <summary>The description of a battle item that takes effect immediately, such as a repair kit.</summary>
public sealed class ItemSkillAssetData
{
    public string name = "";
    public int id;
    public string Image = "";
    public string description = "";
    public string howToUsed = "";
    public Rarity rarity;
}

/// <summary>The description of a battle item that the player places on the field, such as a barrier.</summary>
public sealed class ItemOtherAssetData
{
    public string name = "";
    public int id;
    public string Image = "";
    public string description = "";
    public string howToUsed = "";
    public Rarity rarity;
}
