namespace Tolvane.QV.Modes;

/// <summary>
/// Sends the bosses of a tier one at a time, each stronger than the last, until the time is up or the squad has fallen. What
/// is taken of their lives counts, the last one's too.
/// </summary>
public sealed class BossWaveManager(WaveHud hud, BossEventPanel panel, int bossTiger) : WaveManager
{
    const double LeadIn = 5;
    const double BossInterval = 2;

    /// <summary>For whoever ends the fight before a boss who still lives, however it ended.</summary>
    public const double SurvivingBossPoints = 500;

    /// <summary>Seconds that a fight can take.</summary>
    public const double MaxSeconds = LeadIn + GameConstant.bossPlayTime;

    /// <summary>Within the reach of every gun.</summary>
    static readonly Vector2 bossPos = new(0, -0.2f);

    static readonly Template[] listEnemyAssets =
    [
        .. EnemyTemplates.LeaderIds.Select(EnemyTemplates.CreateEventBossTemplate),
    ];

    public static BossWaveManager? Instance => Current as BossWaveManager;
    public static IReadOnlyList<BossTierModel> Tiers => DesignAsset.Get<BossEventAssetData>().bossEventModel.listTiger;

    readonly BossTierModel _bossTierModel = Tiers[bossTiger - 1];
    Enemy? curBoss;
    double numbBossPoint;
    double totalDMG;

    /// <summary>Bosses beaten so far.</summary>
    public int bossNumb { get; private set; }

    /// <summary>Seconds left.</summary>
    public int curPlayTime { get; private set; } = GameConstant.bossPlayTime;

    /// <summary>With what the present boss has lost.</summary>
    public double GetTotalDamage() =>
        totalDMG + (curBoss is null ? 0 : curBoss.startBlood - Math.Max(0, curBoss.blood));

    /// <summary>With the present boss's share.</summary>
    public double GetBossPoint() =>
        curBoss is null
            ? numbBossPoint
            : Math.Floor(numbBossPoint + (1 - curBoss.HealthShare) * _bossTierModel.bossPoint) + SurvivingBossPoints;

    public bool IsBossAlive => curBoss is not null;
    public bool IsTimeUp => curPlayTime == 0;

    protected override void OnStart()
    {
        panel.ShowTime(curPlayTime);
        Run(SpawmBoss(LeadIn));
        Run(TimePlayCounter());
    }

    IEnumerator<Wait> TimePlayCounter()
    {
        yield return Wait.Seconds(LeadIn);
        while (curPlayTime > 0)
        {
            yield return Wait.Seconds(1);
            panel.ShowTime(--curPlayTime);
        }
        Battle?.Lose();
    }

    IEnumerator<Wait> SpawmBoss(double delayTime)
    {
        yield return Wait.Seconds(delayTime);
        hud.ShowPlace(BattleMode.Current.Location);
        var next = bossNumb % EnemyTemplates.LeaderIds.Length;
        if (Game.GetEnemyEndlessWithID(EnemyTemplates.LeaderIds[next]) is not { } design)
            yield break;
        var model = design.Copy();
        model.speed = 0;
        model.enemyType = EnemyType.Boss;
        (model.blood, model.damage) = _bossTierModel.Boss(bossNumb + 1);
        curBoss = AddEnemy(listEnemyAssets[next], bossPos, model);
        Run(DesyncAnimation(curBoss));
    }

    /// <summary>They come alone.</summary>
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
        if (BossTierModel.GetStrengthFactor(bossNumb + 1) is > 1 and var times)
            hud._panelWaveStep.Announce("", Texts.Localize("boss_siege_champion", times), hold: (float)BossInterval);
        Run(SpawmBoss(BossInterval));
    }

    public override void CollectMoney(double value)
    {
        base.CollectMoney(value);
        hud.Coins.SetText(curMoney);
    }
}
