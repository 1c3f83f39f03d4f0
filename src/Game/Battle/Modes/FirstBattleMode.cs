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
    public override int Guest => hero;
    public override int LeastHeroes => 0;
    public override string Scene => Game.TutorialScene;
    public override Price[] Prices => [];

    protected override bool Pay() => true;

    public override bool Pays => false;

    public override void Arrange(BattleHud hud)
    {
        hud.ShowLittle(mayPause: false);
        hud.Add(TutorialController.Template());
    }

    public override void Begin(CastleIngameController castle) { }

    public override Loadout?[] Team() => [TrialHero.Make(hero), null, null, null];

    public override IReadOnlyDictionary<int, Loadout> Allies() => new Dictionary<int, Loadout>();

    public override int CastleLevel(int own) => StrongCastle;

    public override bool HasHelpers => false;
    public override bool CastleFalls => false;
    public override double Arrival => 0.1;

    /// <summary>Only the end of the first battle brings a hero, and without one there is nothing to do at home: the title leads back here.</summary>
    public override string Exit => Player.Tutorial == 0 ? Game.SplashScene : base.Exit;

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

    public override void Arrange(BattleHud hud)
    {
        hud.ShowLittle(mayPause: true);
        hud.Waves.Stage.Active = true;
    }

    public override (string Term, object[] Values) Place =>
        ("hero_on_trial", [Texts.Of(TrialHero.Make(Guest)!.Hero.name)]);
    public override bool AutoSkill => true;
    public override bool ShowsAllSkills => true;

    /// <summary>The player wants to look for him as soon as he is home.</summary>
    public bool LeadsToChests { get; set; }

    public override void ShowWin() => PopupManager.Open<PopupTrialWin>();
}
