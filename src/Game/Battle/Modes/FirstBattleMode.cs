namespace Tolvane.QV.Battle;

/// <summary>
/// The tutorial battle of a new player. It features a strong hero whom the player doesn't own yet, and it can't be
/// lost.
/// </summary>
/// <param name="hero">The ID of the hero, or 0 for the default one.</param>
public class FirstBattleMode(int hero = 0) : CampaignMode
{
    protected const int StrongCastleLevel = 10;

    public override LevelSaveModel Level { get; } =
        new()
        {
            zoneID = 1,
            id = 1,
            levelJsonPath = "Level_0_0.json",
        };
    public override int TrialHeroId => hero;
    public override int MinHeroes => 0;
    public override string SceneName => Game.TutorialScene;
    public override Price[] Prices => [];

    protected override bool TryPay() => true;

    public override bool CountsTowardsProgress => false;

    public override void ArrangeHud(BattleHud hud)
    {
        hud.HideOptionalParts(keepPauseButton: false);
        hud.Add(TutorialController.Create());
    }

    public override void OnBattleStart(CastleIngameController castle) { }

    public override Loadout?[] GetSquad() => [TrialHero.CreateLoadout(hero), null, null, null];

    public override IReadOnlyDictionary<int, Loadout> GetAllies() => new Dictionary<int, Loadout>();

    public override int GetCastleLevel(int playerCastleLevel) => StrongCastleLevel;

    public override bool HasAssistance => false;
    public override bool IsCastleDestructible => false;
    public override double SecondsToFirstHero => 0.1;

    // The player receives the first hero after this battle. Until then the home screen has nothing to offer, so return
    // to the title screen.
    public override string ExitSceneName => Player.Tutorial == 0 ? Game.SplashScene : base.ExitSceneName;

    public override void ShowVictoryPopup() => PopupManager.Open<PopupTutorialWin>();
}

/// <summary>A trial battle with a strong hero whom the player doesn't own yet.</summary>
/// <param name="hero">The ID of the hero.</param>
public sealed class TrialMode(int hero = 0) : FirstBattleMode(hero)
{
    public const string TrialScene = "TrialScene";

    public override string SceneName => TrialScene;
    public override LevelSaveModel Level { get; } =
        new()
        {
            zoneID = 1,
            id = 2,
            levelJsonPath = "Level_1_0.json",
        };

    public override void ArrangeHud(BattleHud hud)
    {
        hud.HideOptionalParts(keepPauseButton: true);
        hud.Waves.TitleLabel.Active = true;
    }

    public override (string TextKey, object[] Values) Location =>
        ("hero_on_trial", [Texts.Localize(TrialHero.CreateLoadout(TrialHeroId)!.Hero.name)]);
    public override bool UsesSkillsAutomatically => true;
    public override bool ShowsAllSkills => true;

    /// <summary>Whether the home screen opens the shop after this battle.</summary>
    public bool OpensShopAfterwards { get; set; }

    public override void ShowVictoryPopup() => PopupManager.Open<PopupTrialWin>();
}
