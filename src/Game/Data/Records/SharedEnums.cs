namespace Tolvane.QV.Data;

/// <summary>The class of a hero, or the class that can equip an item.</summary>
public enum CharacterType
{
    Knight,
    Archer,
    Magic,
    Assault,
    Spy,
    Engineer,
    Sniper,
    All,
    Material,
}

/// <summary>
/// The kind of damage that an attack does. With <see cref="TeamPercent"/>, it is a percentage of the damage of all
/// heroes.
/// </summary>
public enum DamageType
{
    Physic,
    Magic,
    TrueDamage,
    TeamPercent,
}

/// <summary>The rarity of an item.</summary>
public enum GameItemsType
{
    Common,
    Rare,
    Epic,
    Legendary,
}

/// <summary>The rank of a hero, an ally or an item, from the lowest to the highest.</summary>
public enum ItemRank
{
    C,
    B,
    A,
    S,
    SS,
    SSS,
    X,
    Z,
}

/// <summary>The currencies that have a picture in <see cref="GamePrefabsManager"/>.</summary>
public enum MoneyType
{
    Gem,
    Coin,
    ResearchPoint,
    Scrap,
    Token,
}
