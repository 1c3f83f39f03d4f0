namespace Tolvane.QV.Modes;

/// <summary>The rules of a boss hunt. Enemies keep arriving until the boss is dead, which wins the battle.</summary>
public sealed class BossHunterMode(BossHunterModel boss) : BattleMode
{
    /// <summary>The name of the scene in which the hunt takes place.</summary>
    public const string HuntScene = "BossHunterScene";

    BossHunterPanel? panel;
    BossHuntResult? winResult;

    /// <summary>The boss that is hunted.</summary>
    public BossHunterModel Boss => boss;

    /// <summary>Whether the player has won the battle and unlocked the next level of the boss with it.</summary>
    public bool HasUnlockedLevel => winResult is { UnlockedLevel: > 0 };
    public override string SceneName => HuntScene;
    public override Price[] Prices => [new(Icons.Attempt, "1")];

    // Only count the fight. The selection page has checked whether the player has any left today.
    protected override bool TryPay()
    {
        Player.bossHunterDaily++;
        return true;
    }

    public override string BackgroundName => "boss";

    public override WaveManager CreateWaveManager(BattleHud hud)
    {
        BossHunterManager.GetInstance().ChooseSkills(boss);
        panel = new(boss);
        winResult = null;
        return new EndlessWaveManager(hud.Waves, panel, boss);
    }

    public override IEnumerable<int> ExpectedEnemyIds => [boss.bossID, .. EndlessWaveManager.PossibleEnemyIds];

    public override void ArrangeHud(BattleHud hud)
    {
        // Enemies drop no coins, because the reward is paid when the boss dies.
        hud.Waves.Coins.Active = false;
        hud.Add(panel!);
    }

    public override (string TextKey, object[] Values) Location =>
        ("boss_place", [Texts.Localize(boss.bossName), boss.curLevel]);
    public override (string TextKey, object[] Values, float Fraction) Progress =>
        (
            "boss_wave",
            [EndlessWaveManager.Instance?.numbWave ?? 0],
            1 - (EndlessWaveManager.Instance?.enemyBoss?.HealthFraction ?? 1)
        );

    // Each fight counts towards the daily limit.
    public override bool CanRestart => false;
    public override string? LeavingWarningKey => BossHunterManager.HasUnlimitedHunts ? null : "boss_leave";
    public override string ExitSceneName => BossSceneControl.Scene;

    public override void OnWin() => winResult ??= BossHuntResult.RecordWin(boss);

    public override void ShowVictoryPopup()
    {
        OnWin();
        PopupManager.Open<PopupWinBossHunterUI>().ShowPopupWin(winResult!);
    }

    public override void OnLose() => BossHuntResult.RecordLoss(boss);

    public override void ShowDefeatPopup() => PopupManager.Open<PopupLoseBossController>().ShowPopupLose(boss);

    public override float SpeedUpFactor => 1.2f;
}
