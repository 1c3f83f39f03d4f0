namespace Tolvane.QV.Heroes;

/// <summary>What each ally is on the castle, by id. Allies and main heroes count their ids apart.</summary>
public static class AllyTemplates
{
    /// <summary>Allies are drawn as large as heroes, but stand behind them.</summary>
    const float Size = 0.74f;

    public static readonly IReadOnlyDictionary<int, Func<Node>> All = new Dictionary<int, Func<Node>>
    {
        [1] = static () =>
            Ally(
                "allies/01-elf-archer",
                new ElftArcherHero { bulletPrefab = arrow, soundShoot = SoundManager.Arrow_Shoot }
            ),
        [2] = static () => Ally("allies/02-monk", new MonkHero { bulletPrefab = bead }),
        [3] = static () =>
            Ally("allies/03-ice-mage", new IceMageHero { bulletPrefab = ice, soundShoot = "hero-frost" }),
        [4] = static () =>
            Ally("allies/04-white-mage", new WhiteMageHero { bulletPrefab = light, soundShoot = "hero-light" }),
        [5] = static () =>
            Ally(
                "allies/05-fire-mage",
                new FireSupportHeroController { bulletPrefab = fire, soundShoot = "fire-whoosh" }
            ),
        [6] = static () => Ally("allies/06-ent", new EntHeroController { bulletPrefab = rock }),
        [7] = static () => Ally("allies/07-giant-guardian", new GiantGuardianController { soundShoot = "electric" }),
        [8] = static () =>
            Ally(
                "allies/08-green-dragon",
                new GreenDragonHeroController { bulletPrefab = dragonFire, soundShoot = "fire-whoosh" }
            ),
        [9] = static () => Ally("allies/09-seraph", new SeraphHero { bulletPrefab = light, soundShoot = "Seraph" }),
    };

    static readonly Template arrow = Shot("arrow", Element.Plain);
    static readonly Template bead = Shot("bead", Element.Plain, 0.6f);
    static readonly Template light = Shot("light", Element.Electric);
    static readonly Template fire = Shot("fire", Element.Fire);
    static readonly Template dragonFire = Shot("dragon-fire", Element.Poison);
    static readonly Template ice = WeaponBulletData.Bullet(
        "ice",
        Effects.Impact(Element.Ice),
        kind: static () => new IceMageBullet()
    );
    static readonly Template rock = WeaponBulletData.Bullet(
        "stone",
        Effects.Dust,
        1,
        static () => new EntRockByDirection()
    );

    static Template Shot(string shot, Element element, float size = 0.9f) =>
        WeaponBulletData.Bullet(shot, Effects.Impact(element), size);

    static Node Ally(string look, SupportHeroInGameController kind) =>
        new(Path.GetFileName(look))
        {
            Children =
            [
                new Sprite(Art.Get("ui/stand-field"), 1.25f),
                new Figure(look) { Zoom = Size },
                MainHeroTemplates.Mark("Stun", Effects.StunStars, 2),
            ],
            Components = [kind],
        };
}
