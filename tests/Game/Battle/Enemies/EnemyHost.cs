namespace Tolvane.QV.Tests;

/// <summary>
/// The base class of enemy tests: a battle without heroes and waves, in which only the test spawns enemies.
/// </summary>
public abstract class EnemyHost : BattleHost
{
    protected const float EnemyHealth = 100;
    protected const float EnemyDamage = 1000;

    protected EnemyHost()
    {
        StartStage(1, 1);
        KillAllEnemies();
        foreach (var hero in Engine.FindAll<MainHeroIngameController>())
            hero.Node.Active = false;
        Waves.Node.Active = false;
        RepairCastle();
    }

    protected static Enemy Spawn(
        int id,
        Vector2 at = default,
        Action<EnemyModel>? change = null,
        EnemyModel? model = null
    )
    {
        model ??= new EnemyModel
        {
            charID = id,
            blood = EnemyHealth,
            atkRate = 1,
            speed = 6,
            damage = EnemyDamage,
        };
        change?.Invoke(model);
        var enemy = Pools.Get("Test").Rent(EnemyTemplates.All[id - 1], at).GetRequired<Enemy>();
        enemy.SetEnemy(model);
        Engine.Step(1 / 60f);
        return enemy;
    }

    /// <summary>
    /// The number of hits on the castle since the last repair. Rounded, because the castle heals a little.
    /// </summary>
    protected static double CastleHitCount => Math.Round((Castle.blood - Castle.curBlood) / EnemyDamage);

    protected static void RepairCastle()
    {
        Castle.curBlood = Castle.blood = Castle.maxCastleBlood = 1e9;
        Castle.castleArmor = 0;
    }

    protected static void MakeBoss(EnemyModel model) => model.enemyType = EnemyType.Boss;

    protected static Enemy Respawn(Enemy enemy)
    {
        Pools.Get("Test").Return(enemy.Node);
        return Spawn(enemy.enemyID);
    }
}
