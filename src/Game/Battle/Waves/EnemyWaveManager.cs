namespace Tolvane.QV.Battle;

/// <summary>
/// The wave manager of a campaign battle. It sends the next wave after a delay, or as soon as the field is empty. The
/// battle is won when the last wave is defeated.
/// </summary>
public sealed partial class EnemyWaveManager(WaveHud hud, CampaignMode mode) : WaveManager
{
    /// <summary>The wave manager of the current battle, or null if it isn't a campaign battle.</summary>
    public static EnemyWaveManager? Instance => Current as EnemyWaveManager;

    /// <summary>The index of the next wave, which is also the number of waves sent so far.</summary>
    public int curWave;

    /// <summary>Whether the delay before the next wave is running.</summary>
    public bool waveStart;

    /// <summary>The delay before the next wave in seconds.</summary>
    public float curTime;

    /// <summary>Whether the last wave was sent, so that the battle is won when no enemy is left.</summary>
    public bool checkEndGame;

    /// <summary>
    /// The level of the battle, with enemies weakened by earlier defeats. Null until the battle starts.
    /// </summary>
    public LevelModel? currentLevel;

    /// <summary>The player's saved result on this stage, or null if there is none.</summary>
    public GameStageDBModel? gameStageDBModel;

    /// <summary>The number by which coins are divided on a repeated stage. Values up to 1 have no effect.</summary>
    public float replayValue = 1;

    Routine? _SpawnEnemy;

    /// <summary>
    /// The fraction of the stage that the player has completed, from 0 to 1. The current wave counts in proportion to
    /// the health of the enemies that have been killed.
    /// </summary>
    public float CompletedFraction => Math.Max(0, curWave - waveHealth.HealthFraction) / Math.Max(1, WaveCount);

    int WaveCount => currentLevel?.listWaveLevel.Count ?? 0;
    int StageNumber => currentLevel?.Number ?? 1;

    protected override void OnStart() => Run(StartLevel());

    IEnumerator<Wait> StartLevel()
    {
        yield return Wait.Seconds(0.2);
        if (MapManager.GetInstance().GetLevel(mode.Level) is not { } level)
            yield break;
        gameStageDBModel = mode.CountsTowardsProgress
            ? GameStageManager.GetInstance().GetGameStage(level.zoneId, level.id)
            : null;
        currentLevel = EnemyWeakening.Apply(level, gameStageDBModel);
        replayValue = RemoteSettingSaveGame.GetInstance().replayValue * (gameStageDBModel?.dailyPlay ?? 0);
        hud.ShowStage(level);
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
        // If a tutorial has paused the battle in the meantime, wait for the whole delay again.
        do yield return Wait.Seconds(curTime);
        while (Battle is { gameStatus: not GameStatus.Play });
        SendWave(currentLevel!.listWaveLevel[curWave]);
        waveStart = false;
        SendHelpIfDue(currentLevel, curWave, currentLevel.GetTotalBlood());
        if (curWave < WaveCount)
            NextWave();
    }

    void SendWave(WaveModel wave)
    {
        waveHealth.AddWave(
            ApplyRemoteHealthFactor(Math.Truncate(wave.GetTotalBlood(StageNumber, 1) * currentLevel!.levelBloodFactor))
        );
        hud.ShowWave(curWave, WaveCount);
        _currentWave = wave;
        curSpawmEnemy = wave.listEnemy.Count;
        curWave++;
        checkEndGame = curWave >= WaveCount;
        SoundManager.PlaySound(checkEndGame ? "wave-final" : "wave-start");
        foreach (var entry in wave.listEnemy)
            Run(Spawn(entry));
        // If the last wave is empty, there is no death that could end the battle.
        if (checkEndGame && listEnemy.Count == 0)
            Win();
    }

    void Win()
    {
        checkEndGame = false;
        Battle?.Win();
    }
}
