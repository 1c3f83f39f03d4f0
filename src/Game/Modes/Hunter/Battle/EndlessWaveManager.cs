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
    public static IEnumerable<int> Cast => [.. smallEnemy, .. normailEnemy, .. bigEnemy];

    readonly LevelModel currentLevel = FileUtils.LoadTextEncodeFile<LevelModel>("Level/MiniWave_1_0");
    readonly BossModel _curbossLevel = curBossHunter.Now;

    /// <summary>Who was beaten at this level before comes back stronger.</summary>
    readonly float grown = 1 + PerVictory * BossHunterManager.GetInstance().RecordOf(curBossHunter).win;

    /// <summary>Waves sent so far.</summary>
    public int numbWave;
    public Enemy? enemyBoss;

    /// <summary>The boss has fallen.</summary>
    public bool isEndGame;

    /// <summary>Those whom the boss has brought with him.</summary>
    IEnumerable<Enemy> People => listEnemy.Where(enemy => enemy != enemyBoss);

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
        model.damage = _curbossLevel.damage * grown;
        model.armor = _curbossLevel.armor * grown;
        enemyBoss = Enter(EnemyTemplates.All[curBossHunter.bossID - 1], entrance, model);
        BeginAnger();
        Run(FindPace(enemyBoss));
        Run(SpawnNewWaveAfterBoss());
        Run(UseSkills());
    }

    IEnumerator<Wait> SpawnNewWaveAfterBoss()
    {
        while (true)
        {
            yield return Wait.Seconds(Rest);
            for (var waves = Chance.Range(3, 5); waves > 0; waves--)
            {
                SpawmNewWave();
                yield return Wait.Seconds(Chance.Range(15, 25));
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
        var wave = Chance.Pick(currentLevel.listWaveLevel).Copy();
        Dictionary<int, int> players = new()
        {
            [1] = Chance.Pick(smallEnemy),
            [2] = Chance.Pick(smallEnemy),
            [3] = Chance.Pick(normailEnemy),
            [14] = Chance.Pick(bigEnemy),
            [16] = Chance.Pick(normailEnemy),
        };
        foreach (var entry in wave.listEnemy)
            entry.enemyID = players.GetValueOrDefault(entry.enemyID, entry.enemyID);
        // Their hit points are shared out by kind. Together they strike about as hard as he does.
        var blood = DrawBlood() / wave.listEnemy.Sum(static entry => Design(entry).trueBlood);
        var damage = _curbossLevel.damage / wave.listEnemy.Sum(static entry => Design(entry).trueDamage);
        var growth = grown + PerFiveWaves * (numbWave / 5);
        foreach (var entry in wave.listEnemy)
            SpawmEnemyRandom(entry, blood * growth, damage * growth);
    }

    static EnemyModel Design(EnemyWaveModel entry) => Game.GetEnemyEndlessWithID(entry.enemyID)!;

    double DrawBlood() => Chance.Range((int)_curbossLevel.minWaveBlood, (int)_curbossLevel.maxWaveBlood + 1);

    void SpawmEnemyRandom(EnemyWaveModel entry, double blood, double damage)
    {
        var model = Design(entry).Copy();
        model.extraHighSpeed = 0;
        model.speed = WaveSpeed * angryPower;
        model.blood = model.trueBlood * blood;
        model.damage = model.trueDamage * damage * angryPower;
        Run(FindPace(Enter(EnemyTemplates.All[entry.enemyID - 1], Field.Cell(entry.posX, entry.posY), model)));
    }

    protected override void Pay(Enemy enemy)
    {
        CountKill(enemy._curEnemy!);
        if (enemy == enemyBoss)
            OnBossDie();
    }

    protected override void FieldIsEmpty() { }

    void OnBossDie()
    {
        isEndGame = true;
        OnGameOver();
        // The shock of his fall takes his people along. They bring nothing.
        Delay(enemyBoss!.GetEnemyRenderer().Moment("die", "down"), ResetEnemy);
        Battle?.Win();
    }

    public override void OnGameOver()
    {
        base.OnGameOver();
        panel.End();
    }
}
