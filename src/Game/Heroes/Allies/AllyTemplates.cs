namespace Tolvane.QV.Heroes;

/// <summary>The functions that create the allies for a battle.</summary>
public static class AllyTemplates
{
    /// <summary>
    /// The scale of an ally's figure. It is smaller than a hero's, because allies are further away from the viewer.
    /// </summary>
    const float AllyScale = 0.74f;

    /// <summary>
    /// The function that creates each ally's node, by ally ID. Allies and main heroes have separate IDs.
    /// </summary>
    public static readonly IReadOnlyDictionary<int, Func<Node>> CreateById = new Dictionary<int, Func<Node>>
    {
        [1] = static () =>
            CreateAlly(
                "allies/01-elf-archer",
                new ElftArcherHero { bulletPrefab = arrow, soundShoot = SoundManager.Arrow_Shoot }
            ),
        [2] = static () => CreateAlly("allies/02-monk", new MonkHero { bulletPrefab = bead }),
        [3] = static () =>
            CreateAlly("allies/03-ice-mage", new IceMageHero { bulletPrefab = ice, soundShoot = "hero-frost" }),
        [4] = static () =>
            CreateAlly("allies/04-white-mage", new WhiteMageHero { bulletPrefab = light, soundShoot = "hero-light" }),
        [5] = static () =>
            CreateAlly(
                "allies/05-fire-mage",
                new FireSupportHeroController { bulletPrefab = fire, soundShoot = "fire-whoosh" }
            ),
        [6] = static () => CreateAlly("allies/06-ent", new EntHeroController { bulletPrefab = rock }),
        [7] = static () =>
            CreateAlly("allies/07-giant-guardian", new GiantGuardianController { soundShoot = "electric" }),
        [8] = static () =>
            CreateAlly(
                "allies/08-green-dragon",
                new GreenDragonHeroController { bulletPrefab = dragonFire, soundShoot = "fire-whoosh" }
            ),
        [9] = static () =>
            CreateAlly("allies/09-seraph", new SeraphHero { bulletPrefab = light, soundShoot = "Seraph" }),
    };

    static readonly Template arrow = CreateShot("arrow", Element.Plain);
    static readonly Template bead = CreateShot("bead", Element.Plain, 0.6f);
    static readonly Template light = CreateShot("light", Element.Electric);
    static readonly Template fire = CreateShot("fire", Element.Fire);
    static readonly Template dragonFire = CreateShot("dragon-fire", Element.Poison);
    static readonly Template ice = WeaponBulletData.CreateBullet(
        "ice",
        Effects.GetImpact(Element.Ice),
        createComponent: static () => new IceMageBullet()
    );
    static readonly Template rock = WeaponBulletData.CreateBullet(
        "stone",
        Effects.Dust,
        1,
        static () => new EntRockByDirection()
    );

    static Template CreateShot(string pictureName, Element element, float size = 0.9f) =>
        WeaponBulletData.CreateBullet(pictureName, Effects.GetImpact(element), size);

    static Node CreateAlly(string figureName, SupportHeroInGameController controller) =>
        new(Path.GetFileName(figureName))
        {
            Children =
            [
                new Sprite(Art.Get("ui/stand-field"), 1.25f),
                new Figure(figureName) { UniformScale = AllyScale },
                MainHeroTemplates.CreateStatusIndicator("Stun", Effects.StunStars, 2),
            ],
            Components = [controller],
        };
}
