using System.Numerics;

namespace Tolvane.QV.Battle;

/// <summary>Who each enemy is. The template of enemy id n is the (n − 1)th.</summary>
public static class EnemyTemplates
{
    const string Small = "enemies/", Giant = "bosses/";

    public static readonly IReadOnlyList<Template> All =
    [
        Zombie(1, "01-shambler"),
        Zombie(2, "02-butcher"),
        Zombie(3, "03-barrel"),
        Zombie(4, "04-schoolboy", 0.82f),
        Zombie(5, "05-leader", skill: static () => new() { skillID = 5 }),
        Zombie(6, "06-miner"),
        Zombie(7, "07-chef", 1.05f, static () => new() { skillID = 2, attackBulletPrefabs = EnemyShots.Ham }),
        Zombie(8, "08-nurse", skill: static () => new() { skillID = 3 }),
        Zombie(9, "09-soldier", skill: static () => new() { skillID = 1, attackBulletPrefabs = EnemyShots.Bullet }),
        Zombie(10, "10-drum-major", skill: static () => new() { skillID = 7 }),
        Zombie(11, "11-diver"),
        Zombie(12, "12-lumberjack"),
        Zombie(13, "13-riot-policeman"),
        Zombie(14, "14-sumo"),
        Zombie(15, "15-biker-king", 1.05f),
        Of(16, Small + "16-imp", static () => new(), 0.8f, way: MoveObject.Move.ZigZagMove2),
        Zombie(17, "17-ironclad", 1.05f),
        Of(18, Small + "18-gentleman-ghost", static () => new DevuriMaleGhost()),
        Of(19, Small + "19-lady-ghost", static () => new DevuriFemaleGhost(), way: MoveObject.Move.ZigZagMove),
        Walker(20, "20-butcher-king", EnemyShots.Ham, "throw"),
        Walker(21, "21-mother-thorn", EnemyShots.Seed),
        Walker(22, "22-stone-golem", EnemyShots.Stone, "throw"),
        Of(23, Giant + "23-azuhan", static () => new BossDevuri3 { skill2Bullet = EnemyShots.FireBall }),
        Of(24, Giant + "24-black-hand", static () => new BossDevuriJPControl()),
        Walker(25, "25-swamp-kraken", EnemyShots.Mud, "throw"),
        Of(26, Giant + "26-twin-heads", static () => new(), skill: static () => new() { skillID = 8 }),
        Of(27, Giant + "27-boar-rider", static () => new BossDevuri1 { showPower = "cast" }),
        Walker(28, "28-ice-yeti", EnemyShots.Snowball, "throw"),
        Walker(29, "29-war-toad", EnemyShots.Bomb, roar: "cast"),
        Of(30, Giant + "30-lava-brute", static () => new BossDevuri3 { skill2Bullet = EnemyShots.LavaBall }),
        Zombie(31, "31-bone-minion", 0.8f),
        Of(32, Small + "32-flag-ghost", static () => new DevuriWhiteGhost()),
        Of(33, Small + "33-spider", static () => new(), 0.75f, static () => new() { skillID = 4 }),
        Of(34, Small + "34-child-spider", static () => new(), 0.5f, way: MoveObject.Move.ZigZagMove2, name: "EnemyChildSpider"),
        Of(35, Giant + "35-death-king", static () => new BossDeathKing()),
    ];

    static Template Zombie(int id, string look, float tall = 0.95f, Func<DevuriSkill>? skill = null) => Of(id, Small + look, static () => new(), tall, skill);
    /// <summary>A boss on foot that throws something on its way.</summary>
    static Template Walker(int id, string look, Template shot, string clip = "cast", string roar = "roar") =>
        Of(id, Giant + look, () => new BossDevuri1 { showPower = roar }, skill: () => new() { skillID = 1, skillReferenceAsset = clip, attackBulletPrefabs = shot });

    /// <param name="tall">Height of the drawing as part of its page.</param>
    static Template Of(int id, string look, Func<Enemy> kind, float tall = 1, Func<DevuriSkill>? skill = null, MoveObject.Move way = MoveObject.Move.LoopVertical, string? name = null) =>
        new(name ?? "Enemy" + Path.GetFileName(look), () => Make(id, new EnemyBody(look, tall), kind(), skill?.Invoke(), way));

    static Node Make(int id, EnemyBody body, Enemy enemy, DevuriSkill? skill, MoveObject.Move way)
    {
        enemy.enemyID = id;
        DevuriBaseSpineManager.Apply(body.Figure);
        var size = new Vector2(body.Figure.Bounds.Width * 0.9f, body.Height);
        // All areas begin about at the feet, so that everybody is stopped by the wall, though not in one straight line.
        var below = Chance.Range(0, 0.35f);
        return new()
        {
            Tag = "Enemy",
            Layer = "Enemy",
            Children = [body],
            Components = [new BoxCollider(size.X, size.Y + below) { Offset = new(0, (size.Y - below) / 2) }, new MoveObject { move = way }, enemy, skill],
        };
    }
}
