namespace Tolvane.QV.Modes;

/// <summary>
/// Plays a hunt: four waves to begin with, the boss with the second of them, and then waves in groups until he falls. Each
/// wave makes him angrier, and in his anger he sends faster and stronger ones.
/// </summary>
public sealed partial class EndlessWaveManager(WaveHud hud, BossHunterPanel panel, BossHunterModel curBossHunter)
    : WaveManager
{
    const double First = 2;
    const double Between = 15;
    const double Rest = 30;
    const int OpeningWaves = 4;
    const int BossComesBefore = 2;
    const float WaveSpeed = 8;
    const float BossSpeed = 5;
    const float PerVictory = 0.1f;
    const float PerFiveWaves = 0.15f;

    static readonly int[] smallEnemy = [1, 2, 3, 4, 5, 16];
    static readonly int[] normailEnemy = [6, 7, 8, 9, 10, 11];
    static readonly int[] bigEnemy = [12, 13, 14, 15, 17];
    static readonly int[] miniBossEnemy = [26, 27];
    static readonly Vector2 entrance = new(0, Field.SpawnBottom);

    public static EndlessWaveManager? Instance => Current as EndlessWaveManager;

    /// <summary>Everybody who may come with a wave.</summary>
    public static IEnumerable<int> PossibleEnemyIds => [.. smallEnemy, .. normailEnemy, .. bigEnemy];

    readonly LevelModel currentLevel = FileUtils.LoadTextEncodeFile<LevelModel>("Level/MiniWave_1_0");
    readonly BossModel _curbossLevel = curBossHunter.CurrentStats;

    /// <summary>Who was beaten at this level before comes back stronger.</summary>
    readonly float victoryFactor = 1 + PerVictory * BossHunterManager.GetInstance().GetRecord(curBossHunter).win;

    /// <summary>Waves sent so far.</summary>
    public int numbWave;
    public Enemy? enemyBoss;

    /// <summary>The boss has fallen.</summary>
    public bool isEndGame;

    /// <summary>Those whom the boss has brought with him.</summary>
    IEnumerable<Enemy> Minions => listEnemy.Where(enemy => enemy != enemyBoss);

    protected override void OnStart()
    {
        hud.ShowProgress(0, "boss_wave", 1);
        Run(SpawnFirstStart());
    }

    IEnumerator<Wait> SpawnFirstStart()
    {
        yield return Wait.Seconds(First);
        for (var bossSpawn = OpeningWaves; bossSpawn > 0; )
        {
            SpawmNewWave();
            if (--bossSpawn == BossComesBefore)
                SpawnBoss();
            yield return Wait.Seconds(Between);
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
        BeginAnger();
        Run(DesyncAnimation(enemyBoss));
        Run(SpawnNewWaveAfterBoss());
        Run(UseSkills());
    }

    IEnumerator<Wait> SpawnNewWaveAfterBoss()
    {
        while (true)
        {
            yield return Wait.Seconds(Rest);
            for (var waves = GameRandom.Range(3, 5); waves > 0; waves--)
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
        Provoke();
        numbWave++;
        SoundManager.PlaySound("wave-start");
        hud.ShowProgress(0, "boss_wave", numbWave);
        var wave = GameRandom.Pick(currentLevel.listWaveLevel).Copy();
        Dictionary<int, int> players = new()
        {
            [1] = GameRandom.Pick(smallEnemy),
            [2] = GameRandom.Pick(smallEnemy),
            [3] = GameRandom.Pick(normailEnemy),
            [14] = GameRandom.Pick(bigEnemy),
            [16] = GameRandom.Pick(normailEnemy),
        };
        foreach (var entry in wave.listEnemy)
            entry.enemyID = players.GetValueOrDefault(entry.enemyID, entry.enemyID);
        // Their hit points are shared out by kind. Together they strike about as hard as he does.
        var blood = DrawWaveHealth() / wave.listEnemy.Sum(static entry => GetDesign(entry).trueBlood);
        var damage = _curbossLevel.damage / wave.listEnemy.Sum(static entry => GetDesign(entry).trueDamage);
        var growth = victoryFactor + PerFiveWaves * (numbWave / 5);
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
            DesyncAnimation(AddEnemy(EnemyTemplates.All[entry.enemyID - 1], Field.Cell(entry.posX, entry.posY), model))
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
        // The shock of his fall takes his people along. They bring nothing.
        Delay(enemyBoss!.GetEnemyRenderer().GetSecondsToEvent("die", "down"), ResetEnemy);
        Battle?.Win();
    }

    public override void OnGameOver()
    {
        base.OnGameOver();
        panel.End();
    }
}
