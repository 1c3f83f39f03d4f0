namespace Tolvane.QV.Battle;

/// <summary>The stage that the player has chosen: ten waves at most, and the castle must stand.</summary>
public class CampaignMode(LevelSaveModel? level = null) : BattleMode
{
    public CampaignMode(StagePlace place)
        : this(Game.listLevelSave.GetLevel(place.Zone, place.Stage)) { }

    public override LevelSaveModel? Level => level;
    public override LevelModel? Design => MapManager.GetInstance().GetLevel(Level);

    /// <summary>Kills and coins count for the player.</summary>
    public virtual bool Pays => true;

    public override string Scene => Game.GetGameplaySceneName(Level);
    public override string Title => Level is { } stage ? $"{Game.GetCityName(stage.Place.City)} {stage.Place}" : "";
    public override int? Stars =>
        Level is { } stage ? GameStageManager.GetInstance().GetGameStage(stage.zoneID, stage.id)?.numbStar ?? 0 : null;
    public override Price[] Prices => Stamina.Prices;

    protected override bool Pay() => Stamina.Pay();

    public override bool RetriesFree => true;

    public override string Road => Backdrop.RoadOf(Level?.zoneID ?? 1);

    public override WaveManager Waves(BattleHud hud)
    {
        won = null;
        return new EnemyWaveManager(hud.Waves, this);
    }

    public override IEnumerable<int> Expected =>
        Design?.listWaveLevel.SelectMany(static wave => wave.listEnemy).Select(static entry => entry.enemyID) ?? [];

    public override void Arrange(BattleHud hud)
    {
        if (Level is not { } stage)
            return;
        StandingBarriers.Build(new(stage.zoneID, stage.id));
    }

    public override void Begin(CastleIngameController castle)
    {
        if (Level is { } stage)
            castle.Node.Attach(new BattleLessons(castle, stage));
    }

    public override (string Term, object[] Values) Place => ("battle_stage", [Level?.zoneID ?? 1, Level?.id ?? 1]);
    public override (string Term, object[] Values, float Share) Progress =>
        WavesOf(EnemyWaveManager.Instance?.currentLevel, EnemyWaveManager.Instance?.curWave ?? 0) with
        {
            Share = EnemyWaveManager.Instance?.Beaten ?? 0,
        };

    StageWin? won;

    public override void Win()
    {
        if (EnemyWaveManager.Instance?.currentLevel is { } level && Pays)
            won ??= new(level, CastleIngameController.GetInstance()?.GetBloodPecent() ?? 0);
    }

    public override void ShowWin()
    {
        Win();
        if (won is not null)
            PopupManager.Open<PopupWinController>().ShowPopupWin(won);
    }

    public override void Leave() => EnemyWaveManager.Instance?.PayLoss();

    public override float SpeedUp =>
        Level?.zoneID switch
        {
            null or 1 => 1.5f,
            2 => 1.3f,
            _ => 1.2f,
        };
}
