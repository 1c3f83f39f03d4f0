namespace Tolvane.QV.Battle;

/// <summary>The design of a kind of enemy: its appearance, its behaviour and its abilities.</summary>
/// <param name="FigureName">The name of the figure that displays the enemy.</param>
/// <param name="CreateEnemy">Creates the component that controls the enemy.</param>
sealed record EnemyKind(string FigureName, Func<Enemy> CreateEnemy)
{
    const float AuraRadius = 1;

    /// <summary>The height of the enemy as a fraction of the height of its picture, from 0 to 1.</summary>
    public float HeightFraction { get; init; } = 1;

    /// <summary>Whether the enemy is drawn as a boss and therefore always large.</summary>
    public bool IsGiant => FigureName.StartsWith("bosses/", StringComparison.Ordinal);

    /// <summary>The pattern in which the enemy walks.</summary>
    public MoveObject.Move Movement { get; init; } = MoveObject.Move.LoopVertical;

    /// <summary>
    /// Functions that create additional components, such as skills. Each function is called once for every new enemy of
    /// this kind.
    /// </summary>
    public Func<Component>[] ExtraComponentFactories { get; init; } = [];

    /// <summary>The armour that the enemy adds to itself and to enemies near it, or 0 if it adds none.</summary>
    public float AuraArmour { get; init; }

    /// <inheritdoc cref="Enemy.CoinFactor"/>
    public double CoinFactor { get; init; } = 1;

    /// <summary>
    /// Returns a new node with an enemy of this kind, which isn't on the field yet. <paramref name="enemyId"/> is the
    /// ID of the kind.
    /// </summary>
    public Node Create(int enemyId)
    {
        var body = new EnemyBody(FigureName, HeightFraction);
        var enemy = CreateEnemy();
        enemy.enemyID = enemyId;
        enemy.CoinFactor = CoinFactor;
        DevuriBaseSpineManager.Apply(body.Figure);
        var size = new Vector2(body.Figure.Bounds.Width * 0.9f, body.Height);
        // Extend the collider to the feet, so that all enemies stop at the wall. The small differences keep them from
        // forming one line.
        var extension = enemyId % 6 * 0.06f;
        return new()
        {
            Tag = "Enemy",
            Layer = "Enemy",
            UniformScale = Field.FighterScale,
            Children = AuraArmour > 0 ? [body, CreateArmourAura(enemyId)] : [body],
            Components =
            [
                new BoxCollider(size.X, size.Y + extension) { Offset = new(0, (size.Y - extension) / 2) },
                new MoveObject { move = Movement },
                enemy,
                .. ExtraComponentFactories.Select(static createComponent => createComponent()),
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
        CreateZombie("01-shambler"),
        CreateZombie("02-butcher", CreateThrowSkill(EnemyShots.Ham)),
        CreateZombie("03-barrel"),
        CreateZombie("04-schoolboy") with
        {
            HeightFraction = 0.82f,
        },
        CreateZombie("05-leader", CreateSkill(5)),
        CreateZombie("06-miner", CreateThrowSkill(EnemyShots.Rock)),
        CreateZombie("07-chef", CreateThrowSkill(EnemyShots.Ham)),
        CreateZombie("08-nurse", CreateSkill(3)),
        CreateZombie("09-soldier", CreateSkill(1, EnemyShots.Bullet)),
        CreateZombie("10-drum-major", CreateSkill(7)),
        CreateZombie("11-diver", CreateThrowSkill(EnemyShots.Mud)),
        CreateZombie("12-lumberjack", CreateThrowSkill(EnemyShots.Axe)),
        CreateZombie("13-riot-policeman") with
        {
            AuraArmour = 4,
        },
        CreateZombie("14-sumo"),
        CreateZombie("15-biker-king", CreateThrowSkill(EnemyShots.Wrench)),
        CreateZombie("16-imp") with
        {
            HeightFraction = 0.8f,
            Movement = MoveObject.Move.ZigZagMove2,
        },
        CreateZombie("17-ironclad", CreateThrowSkill(EnemyShots.Rock)),
        new("enemies/18-gentleman-ghost", static () => new DevuriMaleGhost()),
        new("enemies/19-lady-ghost", static () => new DevuriFemaleGhost()) { Movement = MoveObject.Move.ZigZagMove },
        CreateGiant("20-butcher-king", CreateSkill(1, EnemyShots.Ham, "throw")),
        CreateGiant("21-mother-thorn", CreateSkill(1, EnemyShots.Seed)),
        CreateGiant("22-stone-golem", CreateSkill(1, EnemyShots.Stone, "throw"), static () => new BossSkillLaser()),
        new("bosses/23-azuhan", static () => new BossDevuri3 { skill2Bullet = EnemyShots.FireBall }),
        new("bosses/24-black-hand", static () => new BossDevuriJPControl()),
        CreateGiant("25-swamp-kraken", CreateSkill(1, EnemyShots.Mud, "throw")),
        new("bosses/26-twin-heads", static () => new()) { ExtraComponentFactories = [CreateSkill(8)] },
        new("bosses/27-boar-rider", static () => new BossDevuri1 { showPower = "cast" }),
        CreateGiant("28-ice-yeti", CreateSkill(1, EnemyShots.Snowball, "throw")),
        new("bosses/29-war-toad", static () => new BossDevuri1 { showPower = "cast" })
        {
            ExtraComponentFactories = [CreateSkill(1, EnemyShots.Bomb)],
        },
        new("bosses/30-lava-brute", static () => new BossDevuri3 { skill2Bullet = EnemyShots.LavaBall }),
        CreateZombie("31-bone-minion") with
        {
            HeightFraction = 0.8f,
        },
        new("enemies/32-flag-ghost", static () => new DevuriWhiteGhost()),
        CreateZombie("33-spider", CreateSkill(4)) with
        {
            HeightFraction = 0.75f,
        },
        CreateZombie("34-child-spider") with
        {
            HeightFraction = 0.5f,
            Movement = MoveObject.Move.ZigZagMove2,
            CoinFactor = 1 / 3f,
        },
        new("bosses/35-death-king", static () => new BossDeathKing()),
        CreateZombie("36-scarecrow") with
        {
            CreateEnemy = static () => new RisingEnemy(),
        },
        CreateZombie("37-puffball") with
        {
            CreateEnemy = static () => new BurstingEnemy(),
        },
        CreateZombie("38-powder-keg") with
        {
            CreateEnemy = static () => new PowderEnemy(),
        },
        CreateZombie("39-frogman") with
        {
            CreateEnemy = static () => new DivingEnemy(),
        },
        CreateZombie("40-bone-knight", CreateThrowSkill(EnemyShots.Bone)) with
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

    /// <summary>
    /// Returns the name of the figure that displays an enemy, or null if there is no enemy with this ID.
    /// </summary>
    public static string? FindFigureName(int enemyId) => kinds.ElementAtOrDefault(enemyId - 1)?.FigureName;

    /// <summary>Returns the <see cref="Enemy.CoinFactor"/> of an enemy. It is 1 for most enemies.</summary>
    public static double GetCoinFactor(int enemyId) => kinds[enemyId - 1].CoinFactor;

    static EnemyKind CreateZombie(string name, params Func<Component>[] extraComponents) =>
        new("enemies/" + name, static () => new()) { ExtraComponentFactories = extraComponents };

    static EnemyKind CreateGiant(string name, params Func<Component>[] extraComponents) =>
        new("bosses/" + name, static () => new BossDevuri1()) { ExtraComponentFactories = extraComponents };

    /// <summary>
    /// Returns a function that creates a throwing skill. The enemy throws an object created from
    /// <paramref name="shotTemplate"/>, but only once, when it is halfway to the castle.
    /// </summary>
    static Func<Component> CreateThrowSkill(Template shotTemplate) => CreateSkill(2, shotTemplate);

    static Func<Component> CreateSkill(int id, Template? shot = null, string clip = "cast") =>
        () =>
            new DevuriSkill
            {
                skillID = id,
                skillReferenceAsset = clip,
                attackBulletPrefabs = shot ?? EnemyShots.Thorn,
            };

    /// <summary>The IDs of the enemies that appear as bosses in the endless mode and in the boss event.</summary>
    public static readonly int[] LeaderIds = [5, 10, 15, 20, 30, 35];
    const float LeaderScale = 1.5f;

    /// <summary>
    /// Returns a template for the boss version of an enemy, which is one and a half times as large as the normal
    /// version. Giants keep their size.
    /// </summary>
    public static Template CreateBossTemplate(int enemyId) =>
        kinds[enemyId - 1].IsGiant ? All[enemyId - 1] : new("Chief", () => CreateLarge(kinds[enemyId - 1], enemyId));

    /// <summary>Returns a template for the version of an enemy that appears as a boss in the boss event.</summary>
    public static Template CreateEventBossTemplate(int enemyId) =>
        new(
            "EventBoss",
            () =>
                CreateLarge(
                    kinds[enemyId - 1] with
                    {
                        CreateEnemy = static () => new BossDevuriEvent1(),
                        ExtraComponentFactories = [],
                    },
                    enemyId
                )
        );

    static Node CreateLarge(EnemyKind kind, int id)
    {
        var boss = kind.Create(id);
        if (!kind.IsGiant)
            boss.UniformScale *= LeaderScale;
        return boss;
    }
}
