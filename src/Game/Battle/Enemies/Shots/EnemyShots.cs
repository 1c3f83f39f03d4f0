namespace Tolvane.QV.Battle;

/// <summary>The templates of what enemies shoot and throw.</summary>
public static class EnemyShots
{
    static readonly Template spikes = Effects.Impact(Element.Poison);
    static readonly Template splinters = Effects.Impact(Element.Plain);
    static readonly Template flames = Effects.Impact(Element.Fire);
    static readonly Template frost = Effects.Impact(Element.Ice);

    /// <summary>Little, since a burst of such shots feeds one fire after another.</summary>
    const float Burns = 0.05f;

    public static readonly Template Thorn = Shot(
        "shots/thorn",
        0.7f,
        static () => new ThornBullet { Points = true, exploreObj = spikes }
    );
    public static readonly Template Bullet = Shot(
        "shots/bullet",
        0.7f,
        static () =>
            new ThornBullet
            {
                Points = true,
                speed = 9,
                exploreObj = splinters,
            }
    );
    public static readonly Template Rock = Thrown("stone");
    public static readonly Template Axe = Thrown("axe");
    public static readonly Template Wrench = Thrown("wrench");
    public static readonly Template Bone = Thrown("bone");
    public static readonly Template Ham = Prop("20-ham", 1);
    public static readonly Template Seed = Prop("21-thorn-seed", 1, spikes);
    public static readonly Template Stone = Shot(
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
    public static readonly Template FireBall = Shot(
        "bosses/props/23-fireball",
        1,
        static () => new ThornBullet { exploreObj = flames, Burns = Burns }
    );
    public static readonly Template Soul = Shot(
        "bosses/props/24-soul-bolt",
        1.1f,
        static () => new ThornBullet { exploreObj = spikes }
    );
    public static readonly Template Mud = Prop("25-mud-ball", 1);
    public static readonly Template Snowball = Prop("28-snowball", 1, frost);
    public static readonly Template Bomb = Shot(
        "bosses/props/29-bomb",
        1.3f,
        static () => new BigFireBall { speed = 2, exploreObj = Effects.Explosion },
        "BossSkillBullet"
    );
    public static readonly Template LavaBall = Prop("30-lava-ball", 1.1f, flames, Burns);
    public static readonly Template KingsSoul = Shot(
        "bosses/props/35-soul",
        1.2f,
        static () => new ThornBullet { exploreObj = frost }
    );

    static Template Thrown(string picture) =>
        Shot("shots/" + picture, 0.95f, static () => new ThornBullet { Spin = 400, exploreObj = splinters });

    static Template Prop(string picture, float size, Template? burst = null, float burns = 0) =>
        Shot(
            "bosses/props/" + picture,
            size,
            () =>
                new ThornBullet
                {
                    Spin = 300,
                    exploreObj = burst ?? splinters,
                    Burns = burns,
                }
        );

    static Template Shot(string picture, float size, Func<ThornBullet> flight, string tag = "EnemyBullet") =>
        new(
            Path.GetFileName(picture),
            () =>
                new Sprite(Art.Get(picture), size)
                {
                    Tag = tag,
                    Components = [new Body(), new CircleCollider(size * 0.3f), flight()],
                }
        );
}
