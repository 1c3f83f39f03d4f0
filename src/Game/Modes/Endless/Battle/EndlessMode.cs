namespace Tolvane.QV.Modes;

/// <summary>A battle on the endless road. Heroes have lives of their own and return; tokens raise them, for this road only.</summary>
public sealed class EndlessMode(EndlessRoad road) : BattleMode
{
    const string OlderScene = "EndlessGameplay";
    const int LeastOnRoad = 3;
    const int KilometresForStar = 30;
    static readonly string[] roads = ["endless", "02-3", "05-1", "07-2", "09-3", "10-1"];

    /// <summary>The road that is open now.</summary>
    public EndlessMode()
        : this(RemoteSettingSaveGame.GetInstance().newEndless ? new EndlessLevelManager() : new BorrowedRoad()) { }

    public static void Register()
    {
        Register(GameDataManager.EndlessScene, static () => new EndlessMode(new EndlessLevelManager()));
        Register(OlderScene, static () => new EndlessMode(new BorrowedRoad()));
    }

    /// <summary>Who lets the road be walked for hours needn't do so in the campaign.</summary>
    public static readonly Stored<bool> AutoSkills = Stored.Player("endless.auto", false);

    static EndlessDBModel Row => EndlessRun.Row;
    static EndlessDataModel Tuning => DesignAsset.Get<EndlessAssetData>().endlessDataModel;

    public override GamePlayType Type => GamePlayType.EndLess;
    public override string Scene => road is BorrowedRoad ? OlderScene : GameDataManager.EndlessScene;
    public override string Title => $"{Texts.Of("endless")} {base.Title}";
    public override int? Stars => Math.Clamp((Row.numbKm - 1) / KilometresForStar, 0, 3);
    public override string Note => "endless_own_levels";
    public override int LeastHeroes => LeastOnRoad;

    public override int LevelOf(CharacterModel hero) => EndlessSquad.LevelOf(hero);

    public override string Road => RoadAt(Row.numbKm);

    /// <summary>The scenery changes on the way.</summary>
    public static string RoadAt(int km) => roads[DesignAsset.Get<EndlessAssetData>().GetBgEndless(km) % roads.Length];

    public override WaveManager Waves(BattleHud hud) => new DevuriEndlessManager(hud, road);

    public override IEnumerable<int> Expected => EndlessLevelManager.CastAt(Row.numbKm);

    public override void Arrange(BattleHud hud)
    {
        hud.Waves.Coins.Currency = Signs.EndlessToken;
        hud.Upgrades.AddTool(new UpgradeHeroNumbControl(hud.Upgrades.listHeroInGame));
        var panel = hud.Add(new EndlessPanel(hud.listItemObj));
        hud.Add(new BannerStrip([.. hud.Upper, panel]));
    }

    public override Stored<bool> SkillSwitch => AutoSkills;

    public override Loadout?[] Team() =>
        [.. base.Team().Select(place => place is null ? null : EndlessSquad.Loadout(place.Hero, road.Leaps))];

    public override bool HasCannons => !RemoteSettingSaveGame.GetInstance().hideCannonEndless;
    public override HeroPrices HeroPrices => road.HeroPrices;

    public override void Begin(CastleIngameController castle) =>
        EndlessSquad.Remember(castle.listMainHero.Select(static place => place.mainHeroController!.CurHero!));

    public override BonusItems.BonusItemType Money => BonusItems.BonusItemType.EndlessToken;
    public override double HelpMoney => road.Tokens(Row.numbKm);
    public override int TapWorth => Math.Max(1, Row.numbKm);

    public override bool HeroesFall => true;
    public override (float After, float Protected)? Rebirth =>
        (
            ReSearchSkillManager.GetInstance().GetHeroDieTime(Tuning.heroStunTime),
            ReSearchSkillManager.GetInstance().GetHeroProtectTime(Tuning.heroProtectTime)
        );

    public override void HeroFell(CharacterModel hero) =>
        DevuriEndlessManager.Instance?.Tell(Texts.Of("endless_fallen", Texts.Of(hero.name), Rebirth!.Value.After));

    public override void SquadFell() => DevuriEndlessManager.Instance?.StepBack();

    public override (int Damage, bool Critical) Boost => (GameBuffControl.Getx2Damage(), GameBuffControl.Getx100Crit());

    public override (string Term, object[] Values) Place => ("endless_km", [Row.numbKm]);
    public override (string Term, object[] Values, float Share) Progress =>
        WavesOf(DevuriEndlessManager.Instance?.currentLevel, DevuriEndlessManager.Instance?.curWave ?? 0);

    /// <summary>It goes on anyway.</summary>
    public override bool Repeats => false;

    /// <summary>Nobody wins here; the road has no end.</summary>
    public override void ShowWin() { }

    public override float SpeedUp => 2;
}
