namespace Tolvane.QV.Items;

/// <summary>The type of an item. <see cref="All"/> is used only to filter lists.</summary>
public enum ItemType
{
    Weapon = 1,
    Armor,
    Artifact,
    Material,
    Recipe,
    All,
}

/// <summary>The element of an item, as given in the game's data.</summary>
public enum ItemPassiveType
{
    Fire,
    Water,
    Earth,
    Air,
}

/// <summary>The class of a weapon.</summary>
public enum WeaponType
{
    Pistol,
    Smg,
    ShotGun,
    Assault,
    Sniper,
    Missile,
    Scifi,
}

/// <summary>The order of a list of items, which are sorted by combat power, level, evolution or ID.</summary>
public enum ItemSortType
{
    DPS,
    LEVEL,
    RANK,
    TYPE,
}
