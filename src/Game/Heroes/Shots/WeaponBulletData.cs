namespace Tolvane.QV.Heroes;

/// <summary>What a weapon shoots, the flash at its muzzle and the burst where it hits.</summary>
public sealed record WeaponBullet(Template weaponPrefabs, Template weaponFire, Template impact);

/// <summary>The shots of all weapons.</summary>
public static class WeaponBulletData
{
    static readonly WeaponBullet plain = Of("bullet", "plain"), pellets = new(Blast("fire"), Muzzle("fire"), Impact("plain")),
        ice = Of("ice", "ice"), plasma = Of("plasma", "electric"), rocket = new(Rocket(), Muzzle("fire"), Impact("fire"));

    static readonly Dictionary<int, WeaponBullet> byWeapon = new()
    {
        [2] = pellets, [7] = pellets, [16] = pellets, [9] = rocket, [14] = rocket, [20] = rocket,
        [15] = ice, [25] = ice, [17] = Of("plasma", "electric"), [18] = Of("bullet-piercing", "electric"), [19] = plasma, [21] = plasma,
    };

    /// <summary>By item id.</summary>
    public static WeaponBullet Get(int weponID) => byWeapon.GetValueOrDefault(weponID, plain);

    static WeaponBullet Of(string shot, string element) => new(Bullet(shot, element), Muzzle(element), Impact(element));
    static Template Muzzle(string element) => ShotEffects.Flash($"effects/muzzle-{element}", 1.1f, 0.08f);
    static Template Impact(string element) => ShotEffects.Flash($"effects/impact-{element}", 0.9f, 0.16f);

    public static Template Bullet(string shot, string element, float size = 0.9f) => new(shot, () => new Sprite(Art.Get($"shots/{shot}"), size)
    {
        Tag = "Bullet",
        Components = [new Body(), new CircleCollider(0.2f), new BulletPlayerNormal { _hitEffect = Impact(element) }],
    });
    static Template Rocket() => new("rocket", () => new Sprite(Art.Get("shots/rocket"), 1)
    {
        Tag = "Bullet",
        Components = [new Body(), new CircleCollider(0.25f), new RocketBullet(), new BulletPlayerNormal { bulletType = BulletType.Missile, _hitEffect = ShotEffects.Explosion }],
    });
    /// <summary>A shotgun's load reaches everybody before the muzzle at once.</summary>
    static Template Blast(string element) => new("pellets", () => new Sprite(Art.Get("shots/pellets"), 1.4f)
    {
        Tag = "Bullet",
        Components =
        [
            new BoxCollider(1.8f, 12) { Offset = new(0, 6) }, new Passing("Bullet", 0.1f),
            new BulletPlayerNormal { bulletType = BulletType.Shotgun, _hitEffect = Impact(element) },
        ],
    });
}
