namespace Tolvane.QV.Battle;

/// <summary>The scripted battle in which a new player learns to fight, with a strong hero who isn't his. It can't be lost.</summary>
public class FirstBattleMode(int hero = 0) : CampaignMode
{
    protected const int StrongCastle = 10;

    public override LevelSaveModel Level { get; } =
        new()
        {
            zoneID = 1,
            id = 1,
            levelJsonPath = "Level_0_0.json",
        };
    public override int TrialHeroId => hero;
    public override int MinHeroes => 0;
    public override string Scene => Game.TutorialScene;
    public override Price[] Prices => [];

    protected override bool TryPay() => true;

    public override bool CountsForPlayer => false;

    public override void ArrangeHud(BattleHud hud)
    {
        hud.ShowMinimal(mayPause: false);
        hud.Add(TutorialController.Create());
    }

    public override void OnBattleStart(CastleIngameController castle) { }

    public override Loadout?[] GetTeam() => [TrialHero.CreateLoadout(hero), null, null, null];

    public override IReadOnlyDictionary<int, Loadout> Allies() => new Dictionary<int, Loadout>();

    public override int GetCastleLevel(int own) => StrongCastle;

    public override bool HasHelpers => false;
    public override bool CastleCanFall => false;
    public override double SecondsToFirstHero => 0.1;

    /// <summary>Only the end of the first battle brings a hero, and without one there is nothing to do at home: the title leads back here.</summary>
    public override string ExitScene => Player.Tutorial == 0 ? Game.SplashScene : base.ExitScene;

    public override void ShowWin() => PopupManager.Open<PopupTutorialWin>();
}

/// <summary>Shows a hero who could be won at full strength, skills and all.</summary>
public sealed class TrialMode(int hero = 0) : FirstBattleMode(hero)
{
    public const string TrialScene = "TrialScene";

    public override string Scene => TrialScene;
    public override LevelSaveModel Level { get; } =
        new()
        {
            zoneID = 1,
            id = 2,
            levelJsonPath = "Level_1_0.json",
        };

    public override void ArrangeHud(BattleHud hud)
    {
        hud.ShowMinimal(mayPause: true);
        hud.Waves.PlaceLabel.Active = true;
    }

    public override (string Term, object[] Values) Location =>
        ("hero_on_trial", [Texts.Localize(TrialHero.CreateLoadout(TrialHeroId)!.Hero.name)]);
    public override bool UsesSkillsAutomatically => true;
    public override bool ShowsAllSkills => true;

    /// <summary>The player wants to look for him as soon as he is home.</summary>
    public bool OpensChestsAtHome { get; set; }

    public override void ShowWin() => PopupManager.Open<PopupTrialWin>();
}
