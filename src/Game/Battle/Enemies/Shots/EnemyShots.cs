namespace Tolvane.QV.Battle;

/// <summary>The templates of the objects that enemies shoot and throw.</summary>
public static class EnemyShots
{
    static readonly Template spikes = Effects.GetImpact(Element.Poison);
    static readonly Template splinters = Effects.GetImpact(Element.Plain);
    static readonly Template flames = Effects.GetImpact(Element.Fire);
    static readonly Template frost = Effects.GetImpact(Element.Ice);

    /// <summary>
    /// The fraction of a fire shot's damage that the castle takes as burning damage every second. It is small, because a
    /// burst consists of many shots.
    /// </summary>
    const float BurnFraction = 0.05f;
    const float SoulStunSeconds = 3;

    public static readonly Template Thorn = CreateShot(
        "shots/thorn",
        0.7f,
        static () => new ThornBullet { PointsForward = true, exploreObj = spikes }
    );
    public static readonly Template Bullet = CreateShot(
        "shots/bullet",
        0.7f,
        static () =>
            new ThornBullet
            {
                PointsForward = true,
                speed = 9,
                exploreObj = splinters,
            }
    );
    public static readonly Template Rock = CreateThrown("stone");
    public static readonly Template Axe = CreateThrown("axe");
    public static readonly Template Wrench = CreateThrown("wrench");
    public static readonly Template Bone = CreateThrown("bone");
    public static readonly Template Ham = CreateBossProp("20-ham", 1);
    public static readonly Template Seed = CreateBossProp("21-thorn-seed", 1, spikes);
    public static readonly Template Stone = CreateShot(
        "bosses/props/22-stone",
        1.1f,
        static () =>
            new GolemStone
            {
                speed = 6,
                Spin = 200,
                exploreObj = splinters,
            }
    );
    public static readonly Template FireBall = CreateShot(
        "bosses/props/23-fireball",
        1,
        static () => new ThornBullet { exploreObj = flames, BurnDamageFraction = BurnFraction }
    );
    public static readonly Template Soul = CreateSoul("24-soul-bolt", 1.1f, spikes);
    public static readonly Template Mud = CreateBossProp("25-mud-ball", 1);
    public static readonly Template Snowball = CreateBossProp("28-snowball", 1, frost);
    public static readonly Template Bomb = CreateShot(
        "bosses/props/29-bomb",
        1.3f,
        static () => new BigFireBall { speed = 2, exploreObj = Effects.Explosion },
        "BossSkillBullet"
    );
    public static readonly Template LavaBall = CreateBossProp("30-lava-ball", 1.1f, flames, BurnFraction);
    public static readonly Template KingsSoul = CreateSoul("35-soul", 1.2f, frost);

    static Template CreateThrown(string picture) =>
        CreateShot("shots/" + picture, 0.95f, static () => new ThornBullet { Spin = 400, exploreObj = splinters });

    static Template CreateBossProp(
        string picture,
        float width,
        Template? impactEffect = null,
        float burnFraction = 0
    ) =>
        CreateShot(
            "bosses/props/" + picture,
            width,
            () =>
                new ThornBullet
                {
                    Spin = 300,
                    exploreObj = impactEffect ?? splinters,
                    BurnDamageFraction = burnFraction,
                }
        );

    /// <summary>Creates the template of a soul, a shot that damages and stuns all heroes.</summary>
    static Template CreateSoul(string picture, float width, Template impactEffect) =>
        CreateShot(
            "bosses/props/" + picture,
            width,
            () =>
                new ThornBullet
                {
                    exploreObj = impactEffect,
                    stun = SoulStunSeconds,
                    isAOE = true,
                }
        );

    static Template CreateShot(
        string picture,
        float width,
        Func<ThornBullet> createBullet,
        string tag = "EnemyBullet"
    ) =>
        new(
            Path.GetFileName(picture),
            () =>
                new Sprite(Art.Get(picture), width)
                {
                    Tag = tag,
                    Components = [new Body(), new CircleCollider(width * 0.3f), createBullet()],
                }
        );
}
