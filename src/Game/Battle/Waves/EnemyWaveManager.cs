namespace Tolvane.QV.Battle;

/// <summary>
/// Sends the waves of a campaign battle, one after another or at once when the field is empty, and sees to it that the
/// battle is won.
/// </summary>
public sealed partial class EnemyWaveManager(WaveHud hud, CampaignMode mode) : WaveManager
{
    public static EnemyWaveManager? Instance => Current as EnemyWaveManager;

    /// <summary>Index of the next wave.</summary>
    public int curWave;

    /// <summary>Whether the delay before a wave runs, and how long it is.</summary>
    public bool waveStart;
    public float curTime;

    /// <summary>The last wave is on the field.</summary>
    public bool checkEndGame;
    public LevelModel? currentLevel;
    public GameStageDBModel? gameStageDBModel;

    /// <summary>Coins are divided by this on a stage played again.</summary>
    public float replayValue = 1;

    Routine? _SpawnEnemy;

    /// <summary>How much of the stage is beaten, from 0 to 1. The wave on the field counts by what was done of it.</summary>
    public float BeatenShare => Math.Max(0, curWave - waveHealth.Left) / Math.Max(1, WaveCount);

    int WaveCount => currentLevel?.listWaveLevel.Count ?? 0;
    int StageNumber => currentLevel?.Number ?? 1;

    protected override void OnStart() => Run(StartLevel());

    IEnumerator<Wait> StartLevel()
    {
        yield return Wait.Seconds(0.2);
        if (MapManager.GetInstance().GetLevel(mode.Level) is not { } level)
            yield break;
        gameStageDBModel = mode.CountsForPlayer
            ? GameStageManager.GetInstance().GetGameStage(level.zoneId, level.id)
            : null;
        currentLevel = EnemyWeakening.Apply(level, gameStageDBModel);
        replayValue = RemoteSettingSaveGame.GetInstance().replayValue * (gameStageDBModel?.dailyPlay ?? 0);
        hud.ShowLevel(level);
        curWave = 0;
        if (WaveCount > 0)
            NextWave();
        hud.Coins.SetText(curMoney);
    }

    void NextWave()
    {
        Stop(_SpawnEnemy);
        _SpawnEnemy = Run(SpawnWave());
    }

    IEnumerator<Wait> SpawnWave()
    {
        waveStart = true;
        curTime = curWave == 0 ? 1 : currentLevel!.GetWaveDelay(curWave);
        // A lesson may hold the battle while time runs on; then the wave waits anew.
        do yield return Wait.Seconds(curTime);
        while (Battle is { gameStatus: not GameStatus.Play });
        SendWave(currentLevel!.listWaveLevel[curWave]);
        waveStart = false;
        OfferHelp(currentLevel, curWave, currentLevel.GetTotalBlood());
        if (curWave < WaveCount)
            NextWave();
    }

    void SendWave(WaveModel wave)
    {
        waveHealth.AddWave(
            ApplyRemoteFactor(Math.Truncate(wave.GetTotalBlood(StageNumber, 1) * currentLevel!.levelBloodFactor))
        );
        hud.ShowWave(curWave, WaveCount);
        _currentWave = wave;
        curSpawmEnemy = wave.listEnemy.Count;
        curWave++;
        checkEndGame = curWave >= WaveCount;
        SoundManager.PlaySound(checkEndGame ? "wave-final" : "wave-start");
        foreach (var entry in wave.listEnemy)
            Run(Spawn(entry));
        // An empty last wave has nobody whose death would end the battle.
        if (checkEndGame && listEnemy.Count == 0)
            Win();
    }

    void Win()
    {
        checkEndGame = false;
        Battle?.Win();
    }
}
