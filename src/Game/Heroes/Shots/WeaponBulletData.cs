namespace Tolvane.QV.Heroes;

/// <summary>What a weapon shoots, and the element that flashes at its muzzle and bursts where it hits.</summary>
public sealed record WeaponBullet(Template weaponPrefabs, Element element);

/// <summary>The shots of all weapons.</summary>
public static class WeaponBulletData
{
    static readonly WeaponBullet plain = Flying("bullet", Element.Plain), pellets = new(Blast(), Element.Fire), ice = Flying("ice", Element.Ice),
        plasma = Flying("plasma", Element.Electric), rocket = new(Rocket(), Element.Fire);

    static readonly Dictionary<int, WeaponBullet> byWeapon = new()
    {
        [2] = pellets, [7] = pellets, [16] = pellets, [9] = rocket, [14] = rocket, [20] = rocket,
        [15] = ice, [25] = ice, [17] = plasma, [18] = plasma, [19] = plasma, [21] = plasma,
    };

    /// <summary>By item id.</summary>
    public static WeaponBullet Get(int weponID) => byWeapon.GetValueOrDefault(weponID, plain);

    static WeaponBullet Flying(string shot, Element element) => new(Bullet(shot, Effects.Impact(element)), element);

    public static Template Bullet(string shot, Template impact, float size = 0.9f) => new(shot, () => new Sprite(Art.Get($"shots/{shot}"), size)
    {
        Tag = "Bullet",
        Components = [new Body(), new CircleCollider(0.2f), new BulletPlayerNormal { _hitEffect = impact }],
    });
    static Template Rocket() => new("rocket", static () => new Sprite(Art.Get("shots/rocket"), 1)
    {
        Tag = "Bullet",
        Children = [Effects.Smoke.Make()],
        Components = [new Body(), new CircleCollider(0.25f), new RocketBullet(), new BulletPlayerNormal { bulletType = BulletType.Missile, _hitEffect = Effects.Explosion }],
    });
    /// <summary>A shotgun's load reaches everybody before the muzzle at once.</summary>
    static Template Blast() => new("pellets", static () => new Node
    {
        Tag = "Bullet",
        Children = [new Particles(Art.Get("shots/pellets")) { Burst = 5, Speed = (35, 50), Spread = 6, Lifetime = (0.1f, 0.2f), Size = 0.6f, Shrink = 1, Loose = true }],
        Components = [new BoxCollider(1.8f, 12) { Offset = new(0, 6) }, new BulletPlayerNormal { bulletType = BulletType.Shotgun, _hitEffect = Effects.Impact(Element.Plain) }],
    });
}
