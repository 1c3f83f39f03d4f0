namespace Tolvane.QV.Heroes;

/// <summary>
/// Finds the nearest enemy for a fighter and makes the fighter attack it. If automatic fire is off, the fighter still
/// gets a target, because skills need one.
/// </summary>
public sealed class MainHeroAuto(Fighter hero) : Component
{
    /// <summary>The maximum distance to a target in world units, regardless of the fighter's own range.</summary>
    const float SearchRange = 50;

    /// <summary>The player's settings for automatic fire and automatic skills.</summary>
    public static readonly Stored<bool> AutoFireSetting = Stored.ForPlayer("AutoAttack", true),
        AutoSkillSetting = Stored.ForPlayer("AutoSkill", false);

    /// <summary>The interval between two searches in seconds. A target that has died is replaced immediately.</summary>
    public float _delayTimeFindEnemy = 0.3f;

    /// <summary>The enemies to choose from, or null for all enemies on the field.</summary>
    public ListEnemyOnRange? enemyOnRange;

    /// <summary>The current target, or null.</summary>
    public Enemy? targetEnemy
    {
        get;
        private set => field = value.IfAlive();
    }

    /// <summary>
    /// Whether the hero or ally attacks automatically even if the player has switched off automatic fire.
    /// </summary>
    public bool IgnoresAutoFireSetting { get; init; }
    float _tempTime;

    protected override void OnFrame()
    {
        if (GamePlayController.instance is { gameStatus: not GameStatus.Play })
            return;
        _tempTime -= Time.DeltaSeconds;
        if (_tempTime <= 0 || !targetEnemy.IsValidTarget())
            hero.targetEnemy = targetEnemy = GetNearestEnemy();
        if (_tempTime <= 0)
            _tempTime = _delayTimeFindEnemy;
        if (targetEnemy is { } enemy && (IgnoresAutoFireSetting || AutoFireSetting.Value))
            hero.Fight(enemy);
    }

    /// <summary>Returns the nearest enemy within the fighter's range, or null.</summary>
    public Enemy? GetNearestEnemy()
    {
        return (enemyOnRange ?? ListEnemyOnRange.instance)?.FindNearest(
            Node.WorldPosition,
            Math.Min(SearchRange, hero.heroData.GetHeroAtkRange())
        );
    }
}
