namespace Tolvane.QV.Heroes;

/// <summary>What a weapon shoots, and the element that flashes at its muzzle and bursts where it hits.</summary>
/// <param name="weaponPrefabs">A shot that meets others on its way.</param>
/// <param name="look">The same shot when it is already decided whom it hits.</param>
/// <param name="shot">Its picture, one of "shots/".</param>
public sealed record WeaponBullet(Template weaponPrefabs, Template look, Element element, string shot);

/// <summary>The shots of all weapons.</summary>
public static class WeaponBulletData
{
    static readonly WeaponBullet plain = CreateFlying("bullet", Element.Plain, 0.62f);
    static readonly WeaponBullet piercing = CreateFlying("bullet-piercing", Element.Plain);
    static readonly WeaponBullet fire = CreateFlying("fire", Element.Fire);
    static readonly WeaponBullet ice = CreateFlying("ice", Element.Ice);
    static readonly WeaponBullet plasma = CreateFlying("plasma", Element.Electric);
    static readonly WeaponBullet pellets = CreateShotgunLoad("pellets", Element.Plain);
    static readonly WeaponBullet sparks = CreateShotgunLoad("fire", Element.Fire);
    static readonly WeaponBullet grenade = CreateGuided("grenade", 0.9f);
    static readonly WeaponBullet rocket = CreateGuided("rocket");
    static readonly WeaponBullet bomb = CreateGuided("bomb-round", 0.9f);

    static readonly Dictionary<int, WeaponBullet> byWeapon = new()
    {
        [2] = pellets,
        [7] = pellets,
        [16] = sparks,
        [4] = piercing,
        [12] = piercing,
        [9] = grenade,
        [14] = rocket,
        [20] = bomb,
        [15] = ice,
        [25] = ice,
        [17] = plasma,
        [18] = plasma,
        [19] = plasma,
        [21] = fire,
    };

    /// <summary>Those that cannons fire too.</summary>
    internal static WeaponBullet Plain => plain;
    internal static WeaponBullet Ice => ice;
    internal static WeaponBullet Rocket => rocket;

    /// <summary>By item id.</summary>
    public static WeaponBullet Get(int weponID) => byWeapon.GetValueOrDefault(weponID, plain);

    static WeaponBullet CreateFlying(string shot, Element element, float size = 0.9f) =>
        new(
            CreateBullet(shot, Effects.GetImpact(element), size, traced: element == Element.Plain),
            CreateFlight(shot, size),
            element,
            shot
        );

    static WeaponBullet CreateShotgunLoad(string shot, Element element) =>
        new(CreateBlast(shot, element), CreateFlight(shot, 0.9f), element, shot);

    static WeaponBullet CreateGuided(string shot, float size = 1) =>
        new(CreateRocket(shot, size), CreateFlight(shot, size), Element.Fire, shot);

    static Template CreateFlight(string shot, float size) =>
        new("Flying " + shot, () => new FlyingShot("shots/" + shot, size));

    /// <param name="kind">What a hit does, when it is more than a wound.</param>
    /// <param name="traced">Some of them draw a line.</param>
    public static Template CreateBullet(
        string shot,
        Template impact,
        float size = 0.9f,
        Func<BulletPlayerNormal>? kind = null,
        bool traced = false
    ) =>
        new(
            shot,
            () =>
            {
                var bullet = kind?.Invoke() ?? new();
                bullet._hitEffect = impact;
                if (traced)
                    bullet.Trace = new Trace();
                return new Sprite(Art.Get($"shots/{shot}"), size)
                {
                    Tag = "Bullet",
                    Components = [new Body(), new CircleCollider(0.2f), bullet],
                    Children = [bullet.Trace],
                };
            }
        );

    /// <summary>Small shots would be lost in a crowd.</summary>
    sealed class Trace : Node
    {
        const float Thick = 0.07f;
        const float Length = 1.5f;

        protected override void Paint(Painter painter) =>
            painter.Fill(new(-Thick / 2, -Length, Thick, Length), TraceColor);
    }

    internal static readonly Color TraceColor = "#FFF3B8C0";

    static Template CreateRocket(string shot, float size) =>
        new(
            "Guided " + shot,
            () =>
                new Sprite(Art.Get("shots/" + shot), size)
                {
                    Tag = "Bullet",
                    Children = [Effects.Smoke.Create()],
                    Components =
                    [
                        new Body(),
                        new CircleCollider(0.25f),
                        new RocketBullet(),
                        new BulletPlayerNormal { bulletType = BulletType.Missile, _hitEffect = Effects.Explosion },
                    ],
                }
        );

    /// <summary>A shotgun's load reaches everybody before the muzzle at once.</summary>
    static Template CreateBlast(string shot, Element element) =>
        new(
            "Load of " + shot,
            () =>
                new Node
                {
                    Tag = "Bullet",
                    Children =
                    [
                        new Particles(Art.Get("shots/" + shot))
                        {
                            InitialCount = 5,
                            Speed = (35, 50),
                            Spread = 6,
                            ParticleSeconds = (0.1f, 0.2f),
                            Size = 0.6f,
                            EndScale = 1,
                            IsInWorldSpace = true,
                            FacesMovement = true,
                        },
                    ],
                    Components =
                    [
                        new BoxCollider(1.8f, 12) { Offset = new(0, 6) },
                        new BulletPlayerNormal
                        {
                            bulletType = BulletType.Shotgun,
                            _hitEffect = Effects.GetImpact(element),
                        },
                    ],
                }
        );
}
