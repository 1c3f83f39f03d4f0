namespace Tolvane.QV.Modes;

/// <summary>
/// Sends the enemies of a boss hunt. The boss appears with the second wave, and the waves continue until the boss dies.
/// Each wave increases the boss's anger. While the boss is angry, new enemies are faster and stronger.
/// </summary>
public sealed partial class EndlessWaveManager(WaveHud hud, BossHunterPanel panel, BossHunterModel curBossHunter)
    : WaveManager
{
    const double SecondsBeforeFirstWave = 2;
    const double SecondsBetweenOpeningWaves = 15;
    const double SecondsBetweenWaveGroups = 30;
    const int OpeningWaves = 4;
    const int OpeningWavesAfterBoss = 2;
    const float WaveSpeed = 8;
    const float BossSpeed = 5;
    const float StrengthPerVictory = 0.1f;
    const float StrengthPerFiveWaves = 0.15f;

    static readonly int[] smallEnemy = [1, 2, 3, 4, 5, 16];
    static readonly int[] normailEnemy = [6, 7, 8, 9, 10, 11];
    static readonly int[] bigEnemy = [12, 13, 14, 15, 17];
    static readonly int[] miniBossEnemy = [26, 27];
    static readonly Vector2 entrance = new(0, Field.SpawnBottom);

    /// <summary>The wave manager of the current hunt, or null.</summary>
    public static EndlessWaveManager? Instance => Current as EndlessWaveManager;

    /// <summary>The IDs of all enemies that can appear in the waves of a boss hunt.</summary>
    public static IEnumerable<int> PossibleEnemyIds => [.. smallEnemy, .. normailEnemy, .. bigEnemy];

    readonly LevelModel currentLevel = FileUtils.LoadTextEncodeFile<LevelModel>("Level/MiniWave_1_0");
    readonly BossModel _curbossLevel = curBossHunter.CurrentStats;

    /// <summary>
    /// The factor for the strength of all enemies. It increases with each victory over the boss at this level.
    /// </summary>
    readonly float victoryFactor =
        1 + StrengthPerVictory * BossHunterManager.GetInstance().GetRecord(curBossHunter).win;

    /// <summary>The number of waves so far.</summary>
    public int numbWave;

    /// <summary>The boss, or null before it appears.</summary>
    public Enemy? enemyBoss;

    /// <summary>Whether the boss has died.</summary>
    public bool isEndGame;

    /// <summary>All enemies on the battlefield except the boss.</summary>
    IEnumerable<Enemy> Minions => listEnemy.Where(enemy => enemy != enemyBoss);

    protected override void OnStart()
    {
        hud.ShowProgress(0, "boss_wave", 1);
        Run(SpawnFirstStart());
    }

    IEnumerator<Wait> SpawnFirstStart()
    {
        yield return Wait.Seconds(SecondsBeforeFirstWave);
        for (var wavesLeft = OpeningWaves; wavesLeft > 0; )
        {
            SpawmNewWave();
            if (--wavesLeft == OpeningWavesAfterBoss)
                SpawnBoss();
            yield return Wait.Seconds(SecondsBetweenOpeningWaves);
        }
    }

    void SpawnBoss()
    {
        if (Game.GetEnemyEndlessWithID(curBossHunter.bossID) is not { } design)
            return;
        var model = design.Copy();
        model.speed = BossSpeed;
        model.enemyType = EnemyType.Boss;
        model.blood = _curbossLevel.blood;
        model.damage = _curbossLevel.damage * victoryFactor;
        model.armor = _curbossLevel.armor * victoryFactor;
        enemyBoss = AddEnemy(EnemyTemplates.All[curBossHunter.bossID - 1], entrance, model);
        ResetAnger();
        Run(VaryAnimationSpeed(enemyBoss));
        Run(SpawnNewWaveAfterBoss());
        Run(UseSkills());
    }

    IEnumerator<Wait> SpawnNewWaveAfterBoss()
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsBetweenWaveGroups);
            for (var wavesLeft = GameRandom.Range(3, 5); wavesLeft > 0; wavesLeft--)
            {
                SpawmNewWave();
                yield return Wait.Seconds(GameRandom.Range(15, 25));
            }
        }
    }

    void SpawmNewWave()
    {
        if (isEndGame)
            return;
        IncreaseAnger();
        numbWave++;
        SoundManager.PlaySound("wave-start");
        hud.ShowProgress(0, "boss_wave", numbWave);
        var wave = GameRandom.Pick(currentLevel.listWaveLevel).Copy();
        Dictionary<int, int> enemyIds = new()
        {
            [1] = GameRandom.Pick(smallEnemy),
            [2] = GameRandom.Pick(smallEnemy),
            [3] = GameRandom.Pick(normailEnemy),
            [14] = GameRandom.Pick(bigEnemy),
            [16] = GameRandom.Pick(normailEnemy),
        };
        foreach (var entry in wave.listEnemy)
            entry.enemyID = enemyIds.GetValueOrDefault(entry.enemyID, entry.enemyID);
        // Share the health and damage of the wave among its enemies, depending on their kind. Together they cause about
        // as much damage as the boss.
        var blood = DrawWaveHealth() / wave.listEnemy.Sum(static entry => GetDesign(entry).trueBlood);
        var damage = _curbossLevel.damage / wave.listEnemy.Sum(static entry => GetDesign(entry).trueDamage);
        var growth = victoryFactor + StrengthPerFiveWaves * (numbWave / 5);
        foreach (var entry in wave.listEnemy)
            SpawmEnemyRandom(entry, blood * growth, damage * growth);
    }

    static EnemyModel GetDesign(EnemyWaveModel entry) => Game.GetEnemyEndlessWithID(entry.enemyID)!;

    double DrawWaveHealth() => GameRandom.Range((int)_curbossLevel.minWaveBlood, (int)_curbossLevel.maxWaveBlood + 1);

    void SpawmEnemyRandom(EnemyWaveModel entry, double blood, double damage)
    {
        var model = GetDesign(entry).Copy();
        model.extraHighSpeed = 0;
        model.speed = WaveSpeed * angryPower;
        model.blood = model.trueBlood * blood;
        model.damage = model.trueDamage * damage * angryPower;
        Run(
            VaryAnimationSpeed(
                AddEnemy(EnemyTemplates.All[entry.enemyID - 1], Field.GetCellPosition(entry.posX, entry.posY), model)
            )
        );
    }

    protected override void HandleKill(Enemy enemy)
    {
        CountKill(enemy._curEnemy!);
        if (enemy == enemyBoss)
            OnBossDie();
    }

    protected override void OnFieldCleared() { }

    void OnBossDie()
    {
        isEndGame = true;
        OnGameOver();
        // The other enemies disappear when the boss reaches the ground, without a reward.
        Delay(enemyBoss!.GetEnemyRenderer().GetSecondsToEvent("die", "down"), ResetEnemy);
        Battle?.Win();
    }

    public override void OnGameOver()
    {
        base.OnGameOver();
        panel.HideBossSkills();
    }
}
