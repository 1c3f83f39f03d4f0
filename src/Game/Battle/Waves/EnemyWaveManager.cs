namespace Tolvane.QV.Battle;

/// <summary>
/// Sends the waves of a campaign battle, one after another or at once when the field is empty, and sees to it that the
/// battle is won. It begins when its object is switched on: the heroes stand then.
/// </summary>
public sealed partial class EnemyWaveManager(WaveHud hud) : Component
{
    public static EnemyWaveManager? Instance { get => field.Alive(); private set; }

    /// <summary>The last enemy is seen to fall, and its coin to arrive, before the rewards open.</summary>
    const double LastFall = 1.2;

    /// <summary>A hero's id (−1 for none) and the enemy that died.</summary>
    public event Action<int, Enemy>? OnEnemyKill;

    /// <summary>Index of the next wave.</summary>
    public int curWave;
    /// <summary>Whether the delay before a wave runs, and how long it is.</summary>
    public bool waveStart;
    public float curTime;
    /// <summary>The last wave is on the field.</summary>
    public bool checkEndGame;
    public LevelModel? currentLevel;
    public GameStageDBModel? gameStageDBModel;
    /// <summary>Whom the player still has to beat.</summary>
    public readonly List<Enemy> listEnemy = [];
    /// <summary>Deaths of this battle.</summary>
    public int numbEnemyKill;
    /// <summary>Coins earned in this battle.</summary>
    public double curMoney;
    /// <summary>Coins are divided by this on a stage played again.</summary>
    public float replayValue = 1;

    Routine? _SpawnEnemy;

    static GamePlayController? Battle => GamePlayController.instance;
    static bool Scripted => Battle is { isTutorial: true } or { isTrial: true };

    int WaveCount => currentLevel?.listWaveLevel.Count ?? 0;
    int Number => currentLevel?.Number ?? 1;

    protected override void OnCreate()
    {
        Instance = this;
        Game.gamePlayType = GamePlayType.Campain;
    }
    protected override void OnStart() => Run(StartLevel());

    IEnumerator<Wait> StartLevel()
    {
        yield return Wait.Seconds(0.2);
        if ((currentLevel = MapManager.GetInstance().GetLevel(Entry())) is not { } level) yield break;
        gameStageDBModel = Scripted ? null : GameStageManager.GetInstance().GetGameStage(level.zoneId, level.id);
        replayValue = RemoteSettingSaveGame.GetInstance().replayValue * (gameStageDBModel?.dailyPlay ?? 0);
        hud.ShowLevel(level);
        curWave = 0;
        if (WaveCount > 0) NextWave();
        hud.Coins.SetText(curMoney);
    }

    internal static LevelSaveModel? Entry() => Battle switch
    {
        { isTrial: true } => new() { id = 2, levelJsonPath = "Level_1_0.json" },
        { isTutorial: true } => new() { id = 1, levelJsonPath = "Level_0_0.json" },
        _ => Game.curLevelSelect,
    };

    void NextWave()
    {
        Stop(_SpawnEnemy);
        _SpawnEnemy = Run(SpawnWave());
    }

    IEnumerator<Wait> SpawnWave()
    {
        var wave = currentLevel!.listWaveLevel[curWave];
        if (curWave == 0) wave.delayTime = 1;
        else if (currentLevel.levelWaveDelay > 0) wave.delayTime = currentLevel.levelWaveDelay;
        waveStart = true;
        curTime = wave.delayTime;
        // A lesson may hold the battle while time runs on; then the wave waits anew.
        do yield return Wait.Seconds(curTime);
        while (Battle is { gameStatus: not GameStatus.Play });
        SendWave(wave);
        waveStart = false;
        X2SpeedDBAccess.instance?.SaveTimeX2();
        if (curWave < WaveCount) NextWave();
    }

    void SendWave(WaveModel wave)
    {
        AddToBar(wave);
        hud.ShowWave(Number, curWave, WaveCount);
        _currentWave = wave;
        curSpawmEnemy = wave.listEnemy.Count;
        curWave++;
        checkEndGame = curWave >= WaveCount;
        foreach (var entry in wave.listEnemy) Run(Spawn(entry));
        // An empty last wave has nobody whose death would end the battle.
        if (checkEndGame && listEnemy.Count == 0) Win();
    }

    /// <summary>The castle has fallen: everybody freezes.</summary>
    public void OnGameOver()
    {
        Stop(_SpawnEnemy);
        foreach (var enemy in listEnemy)
        {
            enemy.Enabled = false;
            enemy._moveObj?.Enabled = false;
            enemy.SetBodySpeed(0);
        }
    }

    void Win()
    {
        checkEndGame = false;
        Battle?.DoSlowMotion(() =>
        {
            if (Battle is not { gameStatus: not GameStatus.GameOver } battle) return;
            // Nothing takes the victory back now.
            battle.gameStatus = GameStatus.Idle;
            CastleIngameController.GetInstance()?.EndFight(won: true);
            Delay(LastFall, static () => GamePopupInGameController.instance?.ShowPopupWin());
        });
    }
}
