namespace Tolvane.QV.Heroes;

/// <summary>Finds the nearest enemy for the hero of one place and keeps him firing at it, unless the player has switched that off.</summary>
public sealed class MainHeroAuto : Component
{
    /// <summary>Nobody looks farther than this.</summary>
    const float Sight = 50;

    /// <summary>The player's switches: heroes fire by themselves from the first battle on, their skills wait until he says so.</summary>
    public static readonly Stored<bool> Fire = Stored.Player("AutoAttack", true), Skills = Stored.Player("AutoSkill", false);

    /// <summary>Seconds between two searches; a target that is lost is replaced at once.</summary>
    public float _delayTimeFindEnemy = 0.3f;
    public ListEnemyOnRange? enemyOnRange;
    public Enemy? targetEnemy { get; private set => field = value.Alive(); }
    MainHeroIngameController? hero;
    float _tempTime;

    protected override void OnFrame()
    {
        if (!Fire.Value || GamePlayController.instance is { gameStatus: not GameStatus.Play }) return;
        hero ??= Get<MainHeroIngame>()?.mainHeroController;
        if (hero is null) return;
        _tempTime -= Time.Delta;
        if (_tempTime <= 0) _tempTime = _delayTimeFindEnemy;
        else if (targetEnemy.IsLive()) { Get<MainHeroIngame>()!.Attack(targetEnemy); return; }
        hero.targetEnemy = targetEnemy = GetNearestEnemy();
    }

    /// <summary>The nearest enemy within the hero's range, or none.</summary>
    public Enemy? GetNearestEnemy()
    {
        if (hero is null || (enemyOnRange ?? ListEnemyOnRange.instance) is not { } near) return null;
        return near.Nearest(Node.WorldPosition, Math.Min(Sight, hero.heroData.GetHeroAtkRange()));
    }
}
