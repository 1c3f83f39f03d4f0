namespace Tolvane.QV.Pvp;

/// <summary>
/// How a kind of gun is fired in the arena: the clip of one shot, the seconds that a hand takes for each, and the percent by
/// which it hits harder. Slow guns do, so that every kind is worth carrying.
/// </summary>
readonly record struct PvpGrip(string Clip, float Ease, float Force)
{
    /// <summary>By the look of the gun.</summary>
    public static PvpGrip Of(ItemModel weapon) => weapon.gunSkinID switch
    {
        11 => new("shoot-heavy", 0.8f, 550),
        12 when weapon.weaponType == WeaponType.ShotGun => new("shoot-rifle", 0.5f, 390),
        12 => new("shoot-rifle", 0.12f, 0),
        13 => new("shoot-pistol", 0.25f, 125),
        14 => new("shoot-rifle", 0.12f, 0),
        15 => new("shoot-rifle", 0.12f, -5),
        _ => new("shoot-rifle", 0.8f, 440),
    };
}
