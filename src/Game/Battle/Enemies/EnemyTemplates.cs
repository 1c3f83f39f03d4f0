namespace Tolvane.QV.Battle;

/// <summary>The design of a kind of enemy: its appearance, its behaviour and its abilities.</summary>
/// <param name="FigureName">The name of the figure that displays the enemy.</param>
/// <param name="CreateEnemy">Creates the component that controls the enemy.</param>
sealed record EnemyKind(string FigureName, Func<Enemy> CreateEnemy)
{
    const float AuraRadius = 1;

    /// <summary>The height of the enemy as a share of the height of its picture.</summary>
    public float RelativeHeight { get; init; } = 1;

    /// <summary>The pattern in which the enemy walks.</summary>
    public MoveObject.Move Movement { get; init; } = MoveObject.Move.LoopVertical;

    /// <summary>The factories of additional components, such as skills.</summary>
    public Func<Component>[] ExtraComponents { get; init; } = [];

    /// <summary>The armour that the enemy adds to others near it, or 0.</summary>
    public float AuraArmour { get; init; }

    /// <summary>Returns a new enemy of this kind.</summary>
    /// <param name="id">The ID of the kind of enemy.</param>
    public Node Create(int id)
    {
        var body = new EnemyBody(FigureName, RelativeHeight);
        var fighter = CreateEnemy();
        fighter.enemyID = id;
        DevuriBaseSpineManager.Apply(body.Figure);
        var size = new Vector2(body.Figure.Bounds.Width * 0.9f, body.Height);
        // Extend the collider to the feet, so that all enemies stop at the wall. The small differences keep them from
        // forming one line.
        var below = id % 6 * 0.06f;
        return new()
        {
            Tag = "Enemy",
            Layer = "Enemy",
            UniformScale = Field.FighterSize,
            Children = AuraArmour > 0 ? [body, CreateArmourAura(id)] : [body],
            Components =
            [
                new BoxCollider(size.X, size.Y + below) { Offset = new(0, (size.Y - below) / 2) },
                new MoveObject { move = Movement },
                fighter,
                .. ExtraComponents.Select(static part => part()),
            ],
        };
    }

    Node CreateArmourAura(int id) =>
        new("Cover")
        {
            Tag = "EnemyBuff",
            Components =
            [
                new CircleCollider(AuraRadius),
                new EnemyBuff
                {
                    BuffInfo = new() { EnemyId = id, BuffValue = AuraArmour },
                },
            ],
        };
}

/// <summary>The templates of all enemies.</summary>
public static class EnemyTemplates
{
    static readonly EnemyKind[] kinds =
    [
        Zombie("01-shambler"),
        Zombie("02-butcher", Throws(EnemyShots.Ham)),
        Zombie("03-barrel"),
        Zombie("04-schoolboy") with
        {
            RelativeHeight = 0.82f,
        },
        Zombie("05-leader", Skill(5)),
        Zombie("06-miner", Throws(EnemyShots.Rock)),
        Zombie("07-chef", Throws(EnemyShots.Ham)),
        Zombie("08-nurse", Skill(3)),
        Zombie("09-soldier", Skill(1, EnemyShots.Bullet)),
        Zombie("10-drum-major", Skill(7)),
        Zombie("11-diver", Throws(EnemyShots.Mud)),
        Zombie("12-lumberjack", Throws(EnemyShots.Axe)),
        Zombie("13-riot-policeman") with
        {
            AuraArmour = 4,
        },
        Zombie("14-sumo"),
        Zombie("15-biker-king", Throws(EnemyShots.Wrench)),
        Zombie("16-imp") with
        {
            RelativeHeight = 0.8f,
            Movement = MoveObject.Move.ZigZagMove2,
        },
        Zombie("17-ironclad", Throws(EnemyShots.Rock)),
        new("enemies/18-gentleman-ghost", static () => new DevuriMaleGhost()),
        new("enemies/19-lady-ghost", static () => new DevuriFemaleGhost()) { Movement = MoveObject.Move.ZigZagMove },
        Giant("20-butcher-king", Skill(1, EnemyShots.Ham, "throw")),
        Giant("21-mother-thorn", Skill(1, EnemyShots.Seed)),
        Giant("22-stone-golem", Skill(1, EnemyShots.Stone, "throw"), static () => new BossSkillLaser()),
        new("bosses/23-azuhan", static () => new BossDevuri3 { skill2Bullet = EnemyShots.FireBall }),
        new("bosses/24-black-hand", static () => new BossDevuriJPControl()),
        Giant("25-swamp-kraken", Skill(1, EnemyShots.Mud, "throw")),
        new("bosses/26-twin-heads", static () => new()) { ExtraComponents = [Skill(8)] },
        new("bosses/27-boar-rider", static () => new BossDevuri1 { showPower = "cast" }),
        Giant("28-ice-yeti", Skill(1, EnemyShots.Snowball, "throw")),
        new("bosses/29-war-toad", static () => new BossDevuri1 { showPower = "cast" })
        {
            ExtraComponents = [Skill(1, EnemyShots.Bomb)],
        },
        new("bosses/30-lava-brute", static () => new BossDevuri3 { skill2Bullet = EnemyShots.LavaBall }),
        Zombie("31-bone-minion") with
        {
            RelativeHeight = 0.8f,
        },
        new("enemies/32-flag-ghost", static () => new DevuriWhiteGhost()),
        Zombie("33-spider", Skill(4)) with
        {
            RelativeHeight = 0.75f,
        },
        Zombie("34-child-spider") with
        {
            RelativeHeight = 0.5f,
            Movement = MoveObject.Move.ZigZagMove2,
            CreateEnemy = static () => new Enemy { CoinShare = 1 / 3f },
        },
        new("bosses/35-death-king", static () => new BossDeathKing()),
        Zombie("36-scarecrow") with
        {
            CreateEnemy = static () => new RisingEnemy(),
        },
        Zombie("37-puffball") with
        {
            CreateEnemy = static () => new BurstingEnemy(),
        },
        Zombie("38-powder-keg") with
        {
            CreateEnemy = static () => new PowderEnemy(),
        },
        Zombie("39-frogman") with
        {
            CreateEnemy = static () => new DivingEnemy(),
        },
        Zombie("40-bone-knight", Throws(EnemyShots.Bone)) with
        {
            CreateEnemy = static () => new RisingEnemy(),
        },
    ];

    /// <summary>The templates by enemy ID. The enemy with ID 1 has the index 0.</summary>
    public static readonly IReadOnlyList<Template> All =
    [
        .. kinds.Select(
            static (kind, i) => new Template("Enemy" + Path.GetFileName(kind.FigureName), () => kind.Create(i + 1))
        ),
    ];

    /// <summary>Returns the name of an enemy's figure, or null if there is no enemy with this ID.</summary>
    public static string? FindFigureName(int enemyID) => kinds.ElementAtOrDefault(enemyID - 1)?.FigureName;

    static EnemyKind Zombie(string look, params Func<Component>[] also) =>
        new("enemies/" + look, static () => new()) { ExtraComponents = also };

    static EnemyKind Giant(string look, params Func<Component>[] also) =>
        new("bosses/" + look, static () => new BossDevuri1()) { ExtraComponents = also };

    /// <summary>
    /// Returns a skill that throws something once, halfway to the castle. An enemy that is killed or stopped before
    /// throws nothing.
    /// </summary>
    static Func<Component> Throws(Template shot) => Skill(2, shot);

    static Func<Component> Skill(int id, Template? shot = null, string clip = "cast") =>
        () =>
            new DevuriSkill
            {
                skillID = id,
                skillReferenceAsset = clip,
                attackBulletPrefabs = shot ?? EnemyShots.Thorn,
            };

    /// <summary>The IDs of the enemies that appear as bosses in the endless mode and in the boss event.</summary>
    public static readonly int[] LeaderIds = [5, 10, 15, 20, 30, 35];
    const int FirstGiantId = 20;
    const float Larger = 1.5f;

    /// <summary>Returns a template for an enemy as a boss. Enemies that aren't giants are enlarged.</summary>
    public static Template CreateLeaderTemplate(int id) =>
        id < FirstGiantId ? new("Chief", () => Large(kinds[id - 1], id)) : All[id - 1];

    /// <summary>Returns a template for an enemy as the boss of the boss event.</summary>
    public static Template CreateEventBossTemplate(int id) =>
        new(
            "EventBoss",
            () =>
                Large(
                    kinds[id - 1] with
                    {
                        CreateEnemy = static () => new BossDevuriEvent1(),
                        ExtraComponents = [],
                    },
                    id
                )
        );

    static Node Large(EnemyKind kind, int id)
    {
        var boss = kind.Create(id);
        if (id < FirstGiantId)
            boss.UniformScale *= Larger;
        return boss;
    }
}
