namespace Tolvane.QV.Pvp;

/// <summary>How a kind of gun is held: the clip of one shot, and the seconds that a hand takes for each when it doesn't hurry.</summary>
readonly record struct PvpGrip(string Clip, float Ease)
{
    /// <summary>By the look of the gun. Who has to reload often is quicker in between.</summary>
    public static PvpGrip Of(ItemModel weapon) => weapon.gunSkinID switch
    {
        11 => new("shoot-heavy", 0.1f),
        12 when weapon.weaponType == WeaponType.ShotGun => new("shoot-rifle", 0.13f),
        12 => new("shoot-rifle", 0.19f),
        13 => new("shoot-pistol", 0.15f),
        14 => new("shoot-rifle", 0.18f),
        15 => new("shoot-rifle", 0.2f),
        _ => new("shoot-rifle", 0.14f),
    };
}
