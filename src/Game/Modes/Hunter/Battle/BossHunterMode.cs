namespace Tolvane.QV.Modes;

/// <summary>One boss with his people against the castle. Waves come as long as he stands, and he decides the battle.</summary>
public sealed class BossHunterMode(BossHunterModel boss) : BattleMode
{
    public const string HuntScene = "BossHunterScene";

    BossHunterPanel? panel;
    BossHuntResult? won;

    public BossHunterModel Boss => boss;
    public override string Scene => HuntScene;
    public override Price[] Prices => [new(Icons.Attempt, "1")];

    /// <summary>It counts as one of the day. The page of the hunt knows who may fight one more.</summary>
    protected override bool TryPay()
    {
        Player.bossHunterDaily++;
        Owned.SavePlayerData();
        return true;
    }

    public override string RoadName => "boss";

    public override WaveManager CreateWaveManager(BattleHud hud)
    {
        BossHunterManager.GetInstance().ChooseSkills(boss);
        panel = new(boss);
        won = null;
        return new EndlessWaveManager(hud.Waves, panel, boss);
    }

    public override IEnumerable<int> ExpectedEnemyIds => [boss.bossID, .. EndlessWaveManager.PossibleEnemyIds];

    public override void ArrangeHud(BattleHud hud)
    {
        // He pays when he falls; his people bring nothing.
        hud.Waves.Coins.Active = false;
        hud.Add(panel!);
    }

    public override (string Term, object[] Values) Location =>
        ("boss_place", [Texts.Localize(boss.bossName), boss.curLevel]);
    public override (string Term, object[] Values, float Share) Progress =>
        (
            "boss_wave",
            [EndlessWaveManager.Instance?.numbWave ?? 0],
            1 - (EndlessWaveManager.Instance?.enemyBoss?.HealthShare ?? 1)
        );

    /// <summary>Each fight counts as one of the day.</summary>
    public override bool CanRestart => false;
    public override string? LeavingWarning => BossHunterManager.HasNoLimit ? null : "boss_leave";
    public override string ExitScene => BossSceneControl.Scene;

    public override void OnWin() => won ??= BossHuntResult.RecordWin(boss);

    public override void ShowWin()
    {
        OnWin();
        PopupManager.Open<PopupWinBossHunterUI>().ShowPopupWin(won!);
    }

    public override void ShowLoss() => PopupManager.Open<PopupLoseBossController>().ShowPopupLose(boss);

    public override float SpeedUpFactor => 1.2f;
}
