namespace Tolvane.QV.Battle;

/// <summary>
/// A battle on a stage of the campaign. The player wins by defeating all waves before the castle is destroyed.
/// </summary>
/// <param name="level">The stage, or null for the default mode that applies before a battle is chosen.</param>
public class CampaignMode(LevelSaveModel? level = null) : BattleMode
{
    /// <summary>
    /// The castle's health in percent below which a battle counts as lost if the player leaves or restarts it.
    /// </summary>
    const float LostCastleHealth = 50;

    EnemyWaveManager? waves;
    StageWin? stageWin;

    /// <summary>Creates the mode for a battle on the given stage.</summary>
    public CampaignMode(StageId stage)
        : this(Game.listLevelSave.GetLevel(stage.Zone, stage.Stage)) { }

    public override LevelSaveModel? Level => level;
    public override LevelModel? StageDesign => MapManager.GetInstance().GetLevel(Level);

    /// <summary>
    /// Whether the player keeps the coins and gets credit for kills and for the victory. False in the tutorial and in
    /// trial battles.
    /// </summary>
    public virtual bool CountsTowardsProgress => true;

    public override string SceneName => Game.GetGameplaySceneName(Level);
    public override string Title =>
        Level is { } stage ? $"{Game.GetCityName(stage.StageId.CityIndex)} {stage.StageId}" : "";
    public override int? EarnedStars => Level is null ? null : SavedResult?.numbStar ?? 0;

    GameStageDBModel? SavedResult =>
        Level is { } stage ? GameStageManager.GetInstance().GetGameStage(stage.zoneID, stage.id) : null;

    public override Price[] Prices => Stamina.BattlePrice;

    protected override bool TryPay() => Stamina.TryPay();

    public override bool HasFreeRestarts => true;

    public override string BackgroundName => Backdrop.GetBackgroundName(Level?.zoneID ?? 1);

    public override WaveManager CreateWaveManager(BattleHud hud)
    {
        stageWin = null;
        return waves = new(hud.Waves, this);
    }

    public override IEnumerable<int> ExpectedEnemyIds =>
        StageDesign?.listWaveLevel.SelectMany(static wave => wave.listEnemy).Select(static entry => entry.enemyID)
        ?? [];

    public override void ArrangeHud(BattleHud hud)
    {
        if (Level is not { } stage)
            return;
        InitialBarriers.PlaceBarriers(new(stage.zoneID, stage.id));
    }

    public override void OnBattleStart(CastleIngameController castle)
    {
        if (Level is { } stage)
            castle.Node.Attach(new BattleTutorials(castle, stage));
    }

    public override (string TextKey, object[] Values) Location =>
        ("battle_stage", [Level?.zoneID ?? 1, Level?.id ?? 1]);
    public override (string TextKey, object[] Values, float Fraction) Progress =>
        GetWaveProgress(waves?.currentLevel, waves?.curWave ?? 0) with
        {
            Fraction = waves?.CompletedFraction ?? 0,
        };

    public override void OnWin()
    {
        if (waves is { currentLevel: { } level } && CountsTowardsProgress)
            stageWin ??= new(level, CastleIngameController.GetInstance()?.GetBloodPecent() ?? 0, waves.EarnedMoney);
    }

    public override void ShowVictoryPopup()
    {
        OnWin();
        if (stageWin is not null)
            PopupManager.Open<PopupWinController>().ShowPopupWin(stageWin);
    }

    public override double DefeatPayout =>
        waves is { currentLevel: { } level } && CountsTowardsProgress
            ? BattlePayout.GetDefeatCoins(waves.EarnedMoney + level.GetBonusCoins(0))
            : 0;

    public override void OnLose()
    {
        if (Level is not { } stage || SavedResult is not { } result)
            return;
        result.totalPlay++;
        GameStageManager.GetInstance().SaveGameStage(result);
        // The enemies will be weaker next time.
        EnemyWeakening.DefeatsSinceWin[stage.StageId.Number]++;
    }

    // Many players give up before the castle falls. They need weaker enemies just as much.
    public override void OnLeave()
    {
        if (
            CountsTowardsProgress
            && CastleIngameController.GetInstance() is { blood: > 0 } castle
            && castle.GetBloodPecent() < LostCastleHealth
        )
            OnLose();
    }

    public override float SpeedUpFactor =>
        Level?.zoneID switch
        {
            null or 1 => 1.5f,
            2 => 1.3f,
            _ => 1.2f,
        };
}
