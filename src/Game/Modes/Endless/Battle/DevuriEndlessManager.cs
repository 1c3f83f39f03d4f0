namespace Tolvane.QV.Modes;

/// <summary>
/// Plays the endless battle: five waves a kilometre, each as soon as the last one is beaten, and then the next kilometre. It
/// begins where the run stands, and saves it with every wave.
/// </summary>
public sealed partial class DevuriEndlessManager(BattleHud hud, EndlessRoad road) : WaveManager
{
    const double Pause = 1;

    public static DevuriEndlessManager? Instance => Current as DevuriEndlessManager;

    /// <summary>Index of the next wave.</summary>
    public int curWave;
    public LevelModel currentLevel = new();

    readonly WaveHealth waveHealth = new(hud.Waves);
    WaveModel wave = new();
    Routine? _SpawnEnemy;

    /// <summary>A wave is on the road, and since when.</summary>
    bool isWaveActive;
    double waveStart;
    double shown = -1;

    static EndlessDBModel SavedRun => EndlessRun.SavedRun;
    static EndlessAssetData Growth => DesignAsset.Get<EndlessAssetData>();

    /// <summary>Seconds left to beat the wave with a bonus.</summary>
    public int counterTime =>
        isWaveActive ? Math.Max(0, EndlessLevelManager.WaveTime - (int)(Time.Now - waveStart)) : 0;

    protected override void OnStart()
    {
        curMoney = SavedRun.levelToken;
        BeginKilometre(SavedRun.levelWave);
        if (!EndlessRun.JustArrived.Value)
            return;
        EndlessRun.JustArrived.Value = false;
        hud.ToggleUpgrades();
    }

    protected override void OnDestroy() => EndlessRun.Save();

    void BeginKilometre(int from)
    {
        currentLevel = road.CreateLevel(SavedRun.numbKm);
        curWave = SavedRun.levelWave = Math.Clamp(from, 0, currentLevel.listWaveLevel.Count - 1);
        waveHealth.Clear();
        ShowKilometre();
        hud.Waves._levelWaveControl.SetupWave(currentLevel, curWave);
        NextWave();
    }

    void ShowKilometre()
    {
        var km = SavedRun.numbKm;
        var stone = $"endless_km_{SavedRun.numbKm}";
        hud.Waves.ShowPlace(BattleMode.Current.Location);
        // Its waves follow each other for hours; only the milestones are heard.
        SoundManager.PlaySound("wave-start");
        hud.Waves._panelWaveStep.Announce(
            km == 0 ? "endless_title"
                : Texts.Find(stone) is null ? Texts.Localize("endless_new_km", km)
                : "",
            Texts.Find(stone) ?? ""
        );
        Battle?.ChangeRoad(EndlessMode.GetRoadName(km));
    }

    void NextWave()
    {
        isWaveActive = false;
        Stop(_SpawnEnemy);
        _SpawnEnemy = Run(SpawnEnemy());
    }

    IEnumerator<Wait> SpawnEnemy()
    {
        do yield return Wait.Seconds(Pause);
        while (Battle is { gameStatus: not GameStatus.Play });
        wave = currentLevel.listWaveLevel[curWave];
        isWaveActive = true;
        waveStart = Time.Now;
        ClaimMoney();
        SaveProgress(curWave);
        waveHealth.AddWave(wave.listEnemy.Sum(Spawn));
        hud.Waves.ShowWave(curWave, currentLevel.listWaveLevel.Count);
        if (curWave > 0)
            Run(SpawmBoss());
        curWave++;
        OfferHelp(currentLevel, curWave, Growth.GetLevelBlood(SavedRun.numbKm));
    }

    /// <summary>Writes down where the run stands.</summary>
    void SaveProgress(int atWave)
    {
        SavedRun.levelWave = atWave;
        SavedRun.levelToken = curMoney;
        if (Battle is { } battle)
        {
            var played = (int)battle.timePlay;
            SavedRun.timePlay += played;
            battle.timePlay -= played;
        }
        EndlessRun.Save();
    }

    /// <summary>The tokens on the counter become the player's.</summary>
    public void ClaimMoney()
    {
        if (curMoney <= 0)
            return;
        var more =
            ReSearchSkillManager.GetInstance().GetBonusTokenPercent()
            + DevuriSubscriptionManager.GetInstance().GetPercentBonusToken();
        var claimed = curMoney * (1 + more / 100);
        curMoney = 0;
        SavedRun.levelToken = 0;
        Reward.Give([new(BonusItems.BonusItemType.EndlessToken, claimed)], CurrencySource.EndLess);
    }

    /// <summary>The counter shows all that can be spent, with what the wave has brought so far.</summary>
    protected override void OnFrame()
    {
        if (shown != Player.token + curMoney)
            hud.Waves.Coins.SetText(shown = Player.token + curMoney);
    }
}
