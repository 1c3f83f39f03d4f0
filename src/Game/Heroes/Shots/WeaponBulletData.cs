namespace Tolvane.QV.Heroes;

/// <summary>The shots of a weapon, and the element that determines its muzzle flash and the effect of a hit.</summary>
/// <param name="weaponPrefabs">The template of a shot that hits the enemies in its path.</param>
/// <param name="FlightTemplate">
/// The template of a shot without collisions, for weapons that have already selected the enemy to hit.
/// </param>
/// <param name="PictureName">The name of the picture, without its folder "shots/".</param>
public sealed record WeaponBullet(Template weaponPrefabs, Template FlightTemplate, Element element, string PictureName);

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

    /// <summary>The default bullet, which most weapons and some cannons fire.</summary>
    internal static WeaponBullet DefaultBullet => plain;
    internal static WeaponBullet Ice => ice;
    internal static WeaponBullet Rocket => rocket;

    /// <summary>
    /// Returns the type of shot that a weapon fires. If the weapon has no shots of its own, they depend on its
    /// <see cref="BulletType"/>, because a shotgun with plain bullets would never hit.
    /// </summary>
    /// <param name="weaponId">The item ID of the weapon.</param>
    public static WeaponBullet GetForWeapon(int weaponId) =>
        byWeapon.GetValueOrDefault(weaponId)
        ?? Game.GetItemWithId(weaponId)?.bulletModel.bulletType switch
        {
            BulletType.Shotgun => pellets,
            BulletType.Missile => rocket,
            _ => plain,
        };

    static WeaponBullet CreateFlying(string pictureName, Element element, float size = 0.9f) =>
        new(
            CreateBullet(pictureName, Effects.GetImpact(element), size, hasTrail: element == Element.Plain),
            CreateFlight(pictureName, size),
            element,
            pictureName
        );

    static WeaponBullet CreateShotgunLoad(string pictureName, Element element) =>
        new(CreateShotgunBlast(pictureName, element), CreateFlight(pictureName, 0.9f), element, pictureName);

    static WeaponBullet CreateGuided(string pictureName, float size = 1) =>
        new(CreateRocket(pictureName, size), CreateFlight(pictureName, size), Element.Fire, pictureName);

    static Template CreateFlight(string pictureName, float size) =>
        new("Flying " + pictureName, () => new FlyingShot("shots/" + pictureName, size));

    /// <summary>
    /// Creates the template of a flying shot. <paramref name="width"/> is in world units.
    /// <paramref name="impactEffect"/> is shown where the shot hits, and <paramref name="hasTrail"/> determines whether
    /// it can draw a line behind it. <paramref name="createComponent"/> is only needed for shots with special
    /// behaviour.
    /// </summary>
    /// <param name="pictureName">The name of the picture, without its folder "shots/".</param>
    public static Template CreateBullet(
        string pictureName,
        Template impactEffect,
        float width = 0.9f,
        Func<BulletPlayerNormal>? createComponent = null,
        bool hasTrail = false
    ) =>
        new(
            pictureName,
            () =>
            {
                var bullet = createComponent?.Invoke() ?? new();
                bullet._hitEffect = impactEffect;
                if (hasTrail)
                    bullet.Trail = new ShotTrail();
                return new Sprite(Art.Get($"shots/{pictureName}"), width)
                {
                    Tag = "Bullet",
                    Components = [new Body(), new CircleCollider(0.2f), bullet],
                    Children = [bullet.Trail],
                };
            }
        );

    /// <summary>The line behind a small shot. Without it, the shot would be hard to see in a crowd.</summary>
    sealed class ShotTrail : Node
    {
        const float Thick = 0.07f;
        const float Length = 1.5f;

        protected override void Paint(Painter painter) =>
            painter.Fill(new(-Thick / 2, -Length, Thick, Length), TrailColor);
    }

    /// <summary>The colour of the line behind a shot.</summary>
    internal static readonly Color TrailColor = "#FFF3B8C0";

    static Template CreateRocket(string pictureName, float size) =>
        new(
            "Guided " + pictureName,
            () =>
                new Sprite(Art.Get("shots/" + pictureName), size)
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

    /// <summary>
    /// Creates the template of a shotgun blast, which hits all enemies in front of the weapon at once.
    /// <paramref name="pictureName"/> is the picture of the pellets. <paramref name="element"/> determines the visual
    /// effect of a hit.
    /// </summary>
    static Template CreateShotgunBlast(string pictureName, Element element) =>
        new(
            "Load of " + pictureName,
            () =>
                new Node
                {
                    Tag = "Bullet",
                    Children =
                    [
                        new Particles(Art.Get("shots/" + pictureName))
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
