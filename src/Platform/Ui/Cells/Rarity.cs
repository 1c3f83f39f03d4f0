namespace Tolvane.QV.Platform;

/// <summary>The rarity of an item or hero, which determines the colour of its frame.</summary>
public enum Rarity
{
    Common,
    Rare,
    Epic,
    Legendary,
}
