namespace Tolvane.QV.Modes;

/// <summary>
/// The rules of endless battles. Each hero has health and revives after falling. The player upgrades heroes with
/// tokens, but these levels only apply to endless battles.
/// </summary>
public sealed class EndlessMode(EndlessRoad road) : BattleMode
{
    const string CampaignRoadScene = "EndlessGameplay";
    const int MinHeroesOnRoad = 3;
    const int KilometresForStar = 30;
    static readonly string[] roadNames = ["endless", "02-3", "05-1", "07-2", "09-3", "10-1"];

    /// <summary>Creates the mode with the type of road that is selected in the remote settings.</summary>
    public EndlessMode()
        : this(RemoteSettingSaveGame.GetInstance().newEndless ? new EndlessLevelManager() : new CampaignRoad()) { }

    /// <summary>Registers the scenes in which endless battles take place.</summary>
    public static void Register()
    {
        Register(GameDataManager.EndlessScene, static () => new EndlessMode(new EndlessLevelManager()));
        Register(CampaignRoadScene, static () => new EndlessMode(new CampaignRoad()));
    }

    /// <summary>The player's setting for automatic skills in endless battles. The campaign has its own.</summary>
    public static readonly Stored<bool> EndlessAutoSkillSetting = Stored.ForPlayer("endless.auto", false);

    static EndlessDBModel SavedRun => EndlessRun.SavedRun;
    static EndlessDataModel DesignValues => DesignAsset.Get<EndlessAssetData>().endlessDataModel;

    public override GamePlayType Type => GamePlayType.EndLess;
    public override string SceneName => road is CampaignRoad ? CampaignRoadScene : GameDataManager.EndlessScene;
    public override string Title => $"{Texts.Localize("endless")} {base.Title}";
    public override int? EarnedStars => Math.Clamp((SavedRun.numbKm - 1) / KilometresForStar, 0, 3);
    public override string HintKey => "endless_own_levels";
    public override int MinHeroes => MinHeroesOnRoad;

    public override int GetHeroLevel(CharacterModel hero) => EndlessSquad.GetLevel(hero);

    public override string BackgroundName => GetBackgroundName(SavedRun.numbKm);

    /// <summary>
    /// Returns the name of the background picture for a kilometre, which is a level of the endless mode.
    /// </summary>
    public static string GetBackgroundName(int kilometre) =>
        roadNames[DesignAsset.Get<EndlessAssetData>().GetBgEndless(kilometre) % roadNames.Length];

    public override WaveManager CreateWaveManager(BattleHud hud) => new DevuriEndlessManager(hud, road);

    public override IEnumerable<int> ExpectedEnemyIds => EndlessLevelManager.GetEnemyIds(SavedRun.numbKm);

    public override void ArrangeHud(BattleHud hud)
    {
        hud.Waves.Coins.CurrencyIcon = Icons.EndlessToken;
        hud.Waves.Coins.SetText(Player.token + SavedRun.levelToken);
        hud.Upgrades.AddHeroButton(new UpgradeHeroNumbControl(hud.Upgrades.listHeroInGame));
        var panel = hud.Add(new EndlessPanel(hud.listItemObj));
        hud.Add(new BannerStrip([.. hud.TopWidgets, panel]));
    }

    public override Stored<bool> AutoSkillSetting => EndlessAutoSkillSetting;

    public override Loadout?[] GetSquad() =>
        [
            .. base.GetSquad()
                .Select(loadout =>
                    loadout is null ? null : EndlessSquad.CreateLoadout(loadout.Hero, road.HasHeroLevelBonus)
                ),
        ];

    public override bool HasCannons => !RemoteSettingSaveGame.GetInstance().hideCannonEndless;
    public override HeroLevelPricing HeroUpgradePrices => road.HeroPrices;

    public override void OnBattleStart(CastleIngameController castle) =>
        EndlessSquad.SaveSquad(castle.listMainHero.Select(static slot => slot.mainHeroController!.CurHero!));

    public override BonusItems.BonusItemType SupplyCurrency => BonusItems.BonusItemType.EndlessToken;
    public override double SupplyAmount => road.GetTokens(SavedRun.numbKm);
    public override int TapRewardFactor => Math.Max(1, SavedRun.numbKm);

    public override bool HeroesHaveHealth => true;
    public override (float DelaySeconds, float InvulnerableSeconds)? Revival =>
        (
            ReSearchSkillManager.GetInstance().GetHeroDieTime(DesignValues.heroStunTime),
            ReSearchSkillManager.GetInstance().GetHeroProtectTime(DesignValues.heroProtectTime)
        );

    public override void OnHeroDefeated(CharacterModel hero) =>
        DevuriEndlessManager.Instance?.ShowMessage(
            Texts.Localize("endless_fallen", Texts.Localize(hero.name), Revival!.Value.DelaySeconds)
        );

    public override void OnSquadDefeated() => DevuriEndlessManager.Instance?.ReturnToPreviousKilometre();

    public override (int Factor, bool IsCritical) DamageBoost =>
        (GameBuffControl.Getx2Damage(), GameBuffControl.Getx100Crit());

    public override (string TextKey, object[] Values) Location => ("endless_km", [SavedRun.numbKm]);
    public override (string TextKey, object[] Values, float Fraction) Progress =>
        GetWaveProgress(DevuriEndlessManager.Instance?.currentLevel, DevuriEndlessManager.Instance?.curWave ?? 0);

    // An endless battle continues after a defeat, so there is nothing to restart.
    public override bool CanRestart => false;

    // An endless battle can't be won.
    public override void ShowVictoryPopup() { }

    public override float SpeedUpFactor => 2;
}
