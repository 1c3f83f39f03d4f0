namespace Tolvane.QV.Modes;

/// <summary>
/// Sends the enemies of an endless battle. A kilometre consists of several waves, and the next one starts when all
/// enemies are dead. The run is saved at the start of each wave.
/// </summary>
public sealed partial class DevuriEndlessManager(BattleHud hud, EndlessRoad road) : WaveManager
{
    const double SecondsBetweenWaves = 1;

    /// <summary>The wave manager of the current endless battle, or null.</summary>
    public static DevuriEndlessManager? Instance => Current as DevuriEndlessManager;

    /// <summary>The index of the next wave in this kilometre.</summary>
    public int curWave;

    /// <summary>The waves of the current kilometre.</summary>
    public LevelModel currentLevel = new();

    readonly WaveHealth waveHealth = new(hud.Waves);
    WaveModel wave = new();
    Routine? _SpawnEnemy;

    /// <summary>Whether the current wave has started and is not yet defeated.</summary>
    bool isWaveActive;
    double waveStart;
    double shownTokens = -1;

    static EndlessDBModel SavedRun => EndlessRun.SavedRun;
    static EndlessAssetData DesignData => DesignAsset.Get<EndlessAssetData>();

    /// <summary>The seconds left to earn bonus points for the current wave, or 0.</summary>
    public int counterTime =>
        isWaveActive ? Math.Max(0, EndlessLevelManager.SecondsForBonus - (int)(Time.GameSeconds - waveStart)) : 0;

    protected override void OnCreate()
    {
        base.OnCreate();
        TimeAway.WokeUp += EndlessRun.CountAbsence;
        AddCleanup(static () => TimeAway.WokeUp -= EndlessRun.CountAbsence);
    }

    protected override void OnStart()
    {
        EndlessRun.KeepUnclaimedAbsence();
        curMoney = SavedRun.levelToken;
        BeginKilometre();
        RunEverySecond(SyncIfPlayerWasAway);
        Repeat(1, 1, ShowProgressDuringAbsence);
        if (!EndlessRun.HasJustTakenShortcut.Value)
            return;
        EndlessRun.HasJustTakenShortcut.Value = false;
        hud.ToggleUpgrades();
    }

    protected override void OnDestroy()
    {
        // The player may close the game while it is minimised.
        CountTimeInBackground();
        EndlessRun.Save();
    }

    /// <summary>Starts the current kilometre with the wave at which the run was last saved.</summary>
    void BeginKilometre()
    {
        currentLevel = road.CreateLevel(SavedRun.numbKm);
        curWave = SavedRun.levelWave = Math.Clamp(SavedRun.levelWave, 0, currentLevel.listWaveLevel.Count - 1);
        waveHealth.Clear();
        ShowKilometre();
        hud.Waves._levelWaveControl.SetupWave(currentLevel, curWave);
        NextWave();
    }

    void ShowKilometre()
    {
        var km = SavedRun.numbKm;
        var messageKey = $"endless_km_{SavedRun.numbKm}";
        hud.Waves.ShowTitle(BattleMode.Current.Location);
        // Play this sound once per kilometre, not once per wave. Waves can follow each other for hours.
        SoundManager.PlaySound("wave-start");
        hud.Waves._panelWaveStep.Announce(
            km == 0 ? "endless_title"
                : Texts.Find(messageKey) is null ? Texts.Localize("endless_new_km", km)
                : "",
            Texts.Find(messageKey) ?? ""
        );
        Battle?.ChangeBackground(EndlessMode.GetBackgroundName(km));
    }

    void NextWave()
    {
        isWaveActive = false;
        Stop(_SpawnEnemy);
        _SpawnEnemy = Run(SpawnEnemy());
    }

    IEnumerator<Wait> SpawnEnemy()
    {
        do yield return Wait.Seconds(SecondsBetweenWaves);
        while (Battle is { gameStatus: not GameStatus.Play });
        wave = currentLevel.listWaveLevel[curWave];
        isWaveActive = true;
        waveStart = Time.GameSeconds;
        ClaimMoney();
        SaveProgress(curWave);
        waveHealth.AddWave(wave.listEnemy.Sum(Spawn));
        hud.Waves.ShowWave(curWave, currentLevel.listWaveLevel.Count);
        if (curWave > 0)
            Run(SpawmBoss());
        curWave++;
        SendHelpIfDue(currentLevel, curWave, DesignData.GetLevelBlood(SavedRun.numbKm));
    }

    /// <summary>
    /// Saves the progress in the endless mode. <paramref name="waveIndex"/> is the wave of the current kilometre with
    /// which the player continues, from 0.
    /// </summary>
    void SaveProgress(int waveIndex)
    {
        SavedRun.levelWave = waveIndex;
        // Include the coins of the previous wave that are still flying. They are lost when the scene closes.
        SavedRun.levelToken = EarnedMoney;
        if (Battle is { } battle)
        {
            var seconds = (int)battle.timePlay;
            SavedRun.timePlay += seconds;
            battle.timePlay -= seconds;
        }
        EndlessRun.Save();
    }

    /// <summary>Gives the player the tokens collected since the last call, with all bonuses.</summary>
    public void ClaimMoney()
    {
        if (curMoney <= 0)
            return;
        var bonusPercent =
            ReSearchSkillManager.GetInstance().GetBonusTokenPercent()
            + DevuriSubscriptionManager.GetInstance().GetPercentBonusToken();
        var tokens = curMoney * (1 + bonusPercent / 100);
        curMoney = 0;
        SavedRun.levelToken = 0;
        Reward.Give([new(BonusItems.BonusItemType.EndlessToken, tokens)], CurrencySource.EndLess);
    }

    /// <summary>The player's total tokens, including those that are not claimed yet.</summary>
    public override double ShownMoney => Player.token + curMoney;

    protected override void OnFrame()
    {
        if (shownTokens != ShownMoney)
            hud.Waves.Coins.SetText(shownTokens = ShownMoney);
    }
}
