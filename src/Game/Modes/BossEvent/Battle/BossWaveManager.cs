namespace Tolvane.QV.Modes;

/// <summary>
/// Sends the bosses of a tier one at a time, with increasing strength. The battle ends when the time is up or all
/// heroes have fallen. Damage to the last boss also counts.
/// </summary>
public sealed class BossWaveManager(WaveHud hud, BossEventPanel panel, int bossTiger) : WaveManager
{
    const double SecondsBeforeFirstBoss = 5;
    const double SecondsBetweenBosses = 2;

    /// <summary>The extra points if a boss is still alive at the end of the fight.</summary>
    public const double SurvivingBossPoints = 500;

    /// <summary>The maximum duration of a fight in seconds.</summary>
    public const double MaxFightSeconds = SecondsBeforeFirstBoss + GameConstant.bossPlayTime;

    /// <summary>The position of the bosses, which all weapons can reach.</summary>
    static readonly Vector2 bossPos = new(0, -0.2f);

    static readonly Template[] listEnemyAssets =
    [
        .. EnemyTemplates.LeaderIds.Select(EnemyTemplates.CreateEventBossTemplate),
    ];

    /// <summary>The wave manager of the current fight, or null.</summary>
    public static BossWaveManager? Instance => Current as BossWaveManager;

    /// <summary>The design values of all difficulty tiers in the boss event. The first entry is tier 1.</summary>
    public static IReadOnlyList<BossTierModel> Tiers => DesignAsset.Get<BossEventAssetData>().bossEventModel.listTiger;

    readonly BossTierModel _bossTierModel = Tiers[bossTiger - 1];
    Enemy? curBoss;
    double numbBossPoint;
    double totalDMG;

    /// <summary>The number of defeated bosses.</summary>
    public int bossNumb { get; private set; }

    /// <summary>The remaining time in seconds.</summary>
    public int curPlayTime { get; private set; } = GameConstant.bossPlayTime;

    /// <summary>Returns the damage to all bosses, including the current one.</summary>
    public double GetTotalDamage() =>
        totalDMG + (curBoss is null ? 0 : curBoss.startBlood - Math.Max(0, curBoss.blood));

    /// <summary>
    /// Returns the points for all bosses. If a boss is still alive, its lost health counts in proportion, and
    /// <see cref="SurvivingBossPoints"/> are added.
    /// </summary>
    public double GetBossPoint() =>
        curBoss is null
            ? numbBossPoint
            : Math.Floor(numbBossPoint + (1 - curBoss.HealthFraction) * _bossTierModel.bossPoint) + SurvivingBossPoints;

    /// <summary>Whether there is a living boss on the battlefield.</summary>
    public bool IsBossAlive => curBoss is not null;
    public bool IsTimeUp => curPlayTime == 0;

    protected override void OnStart()
    {
        panel.ShowTime(curPlayTime);
        Run(SpawmBoss(SecondsBeforeFirstBoss));
        Run(TimePlayCounter());
    }

    IEnumerator<Wait> TimePlayCounter()
    {
        yield return Wait.Seconds(SecondsBeforeFirstBoss);
        while (curPlayTime > 0)
        {
            yield return Wait.Interval(1);
            panel.ShowTime(--curPlayTime);
        }
        Battle?.Lose();
    }

    IEnumerator<Wait> SpawmBoss(double delayTime)
    {
        yield return Wait.Seconds(delayTime);
        hud.ShowTitle(BattleMode.Current.Location);
        var bossIndex = bossNumb % EnemyTemplates.LeaderIds.Length;
        if (Game.GetEnemyEndlessWithID(EnemyTemplates.LeaderIds[bossIndex]) is not { } design)
            yield break;
        var model = design.Copy();
        model.speed = 0;
        model.enemyType = EnemyType.Boss;
        (model.blood, model.damage) = _bossTierModel.GetBossStats(bossNumb + 1);
        curBoss = AddEnemy(listEnemyAssets[bossIndex], bossPos, model);
        Run(VaryAnimationSpeed(curBoss));
    }

    // Bosses fight alone here, so skills that summon enemies have no effect.
    public override void BossCallEnemySpawn(Template template, Vector2 pos, int enemyID) { }

    protected override void HandleKill(Enemy enemy)
    {
        CountKill(enemy._curEnemy!);
        curBoss = null;
        numbBossPoint += _bossTierModel.bossPoint;
        totalDMG += enemy.startBlood;
        EnemyCoin.Send(enemy.Node.WorldPosition, _bossTierModel.bossPoint, hud.Coins);
    }

    protected override void OnFieldCleared()
    {
        bossNumb++;
        if (BossTierModel.GetStrengthFactor(bossNumb + 1) is > 1 and var factor)
            hud._panelWaveStep.Announce("", Texts.Localize("boss_siege_champion", factor));
        Run(SpawmBoss(SecondsBetweenBosses));
    }
}
