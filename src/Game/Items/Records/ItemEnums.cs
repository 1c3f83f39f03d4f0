namespace Tolvane.QV.Items;

public enum ItemType
{
    Weapon = 1,
    Armor,
    Artifact,
    Material,
    Recipe,
    All,
}

public enum ItemPassiveType
{
    Fire,
    Water,
    Earth,
    Air,
}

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

public enum ItemSortType
{
    DPS,
    LEVEL,
    RANK,
    TYPE,
}
