namespace Tolvane.QV.Heroes;

/// <summary>Finds the nearest enemy for the fighter of one place and keeps him firing at it. Skills want a target also while nobody fires by himself.</summary>
public sealed class MainHeroAuto(Fighter hero) : Component
{
    /// <summary>Nobody looks farther than this.</summary>
    const float SearchRange = 50;

    /// <summary>The player's switches: heroes fire by themselves from the first battle on, their skills wait until he says so.</summary>
    public static readonly Stored<bool> Fire = Stored.Player("AutoAttack", true),
        Skills = Stored.Player("AutoSkill", false);

    /// <summary>Seconds between two searches; a target that is lost is replaced at once.</summary>
    public float _delayTimeFindEnemy = 0.3f;
    public ListEnemyOnRange? enemyOnRange;
    public Enemy? targetEnemy
    {
        get;
        private set => field = value.IfAlive();
    }

    /// <summary>Also when the player has switched off that heroes fire by themselves.</summary>
    public bool IgnoresSetting { get; init; }
    float _tempTime;

    protected override void OnFrame()
    {
        if (GamePlayController.instance is { gameStatus: not GameStatus.Play })
            return;
        _tempTime -= Time.Delta;
        if (_tempTime <= 0)
            _tempTime = _delayTimeFindEnemy;
        else if (targetEnemy.IsLive())
        {
            if (IgnoresSetting || Fire.Value)
                hero.Fight(targetEnemy);
            return;
        }
        hero.targetEnemy = targetEnemy = GetNearestEnemy();
    }

    /// <summary>The nearest enemy within the hero's range, or none.</summary>
    public Enemy? GetNearestEnemy()
    {
        return (enemyOnRange ?? ListEnemyOnRange.instance)?.FindNearest(
            Node.WorldPosition,
            Math.Min(SearchRange, hero.heroData.GetHeroAtkRange())
        );
    }
}
