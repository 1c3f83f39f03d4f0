namespace Tolvane.QV.Battle;

/// <summary>
/// What makes one kind of battle differ from the others. Scene, castle, fighters and popups ask it, so a new kind is a
/// class of its own and one <see cref="Register"/>. What is not overridden is as in the campaign.
/// </summary>
public abstract class BattleMode : ChosenBattle
{
    static readonly CampaignMode defaultMode = new();

    /// <summary>The mode of the running battle.</summary>
    public static BattleMode Current
    {
        get => Game.Battle as BattleMode ?? defaultMode;
        set => Game.Battle = value;
    }

    /// <summary>Makes a scene in which the chosen battle is fought; <paramref name="usual"/> where the scene opens without one.</summary>
    public static void Register(string scene, Func<BattleMode> usual) =>
        Scenes.Register(
            scene,
            () => BattleScene.Build(scene, Game.Battle is BattleMode chosen && chosen.Scene == scene ? chosen : usual())
        );

    /// <summary>The one way into a battle: takes what it costs and opens its scene, where enough heroes can go. A press while a scene changes costs nothing. False when it doesn't begin.</summary>
    public static bool Start(BattleMode mode, bool free = false)
    {
        var main = MainController.GetInstance();
        if (main.IsChangingScene || !Squad.EnsureEnoughHeroes(mode) || !free && !mode.TryPay())
            return false;
        Current = mode;
        main.goToScecen(mode.Scene);
        return true;
    }

    // The way in

    /// <summary>The name of its scene.</summary>
    public abstract string Scene { get; }

    /// <summary>What stands over the page on which the player prepares.</summary>
    public virtual string Title => Texts.Localize(Location.Term, Location.Values);

    /// <summary>Up to three for how far the player has come there; null where none are given.</summary>
    public virtual int? Stars => null;

    /// <summary>What would surprise him there, a term.</summary>
    public virtual string? Note => null;

    /// <summary>For the button that leads into it.</summary>
    public virtual Price[] Prices => [];

    /// <summary>Takes the price. False when there is too little left, which the player is told.</summary>
    protected virtual bool TryPay() => true;

    /// <summary>Who begins anew from the pause or after a defeat has paid already.</summary>
    public virtual bool HasFreeRetries => false;
    public Price[] RetryPrices => HasFreeRetries ? [] : Prices;

    // The field

    /// <summary>The road, a picture of "scene/field-".</summary>
    public abstract string RoadName { get; }

    /// <summary>Sends the enemies; it is switched on when the heroes stand. Asked once for each battle, also when one is fought again: what a mode keeps of a battle begins anew here.</summary>
    public abstract WaveManager CreateWaveManager(BattleHud hud);

    /// <summary>Enemies who will come, in that order, for their pictures.</summary>
    public virtual IEnumerable<int> ExpectedEnemyIds => [];

    /// <summary>Adds what this mode shows and takes away what it doesn't need.</summary>
    public virtual void ArrangeHud(BattleHud hud) { }

    // Who defends it

    /// <summary>Who stands in the four places of the castle.</summary>
    public virtual Loadout?[] GetTeam() =>
        [
            .. Enumerable
                .Range(0, Squad.SlotCount)
                .Select(static place => Squad.FindHero(place) is { } hero ? Loadout.CreateForBattle(hero) : null),
        ];

    /// <summary>The allies by their place, from 1.</summary>
    public virtual IReadOnlyDictionary<int, Loadout> Allies() =>
        AllyLineUp.Deployed.ToDictionary(static place => place.Key, static place => Loadout.FromHero(place.Value));

    public virtual int GetCastleLevel(int own) => own;

    /// <summary>Whether others than the heroes help: drones and birds, and the player's cannons.</summary>
    public virtual bool HasHelpers => true;
    public virtual bool HasCannons => HasHelpers;

    /// <summary>Seconds until the first hero appears.</summary>
    public virtual double SecondsToFirstHero => 1.1;

    /// <summary>What heroes are raised for on the pages of the battle.</summary>
    public virtual HeroLevelPricing HeroPrices => HeroLevelPricing.Coins;

    /// <summary>Everybody stands and the first wave may come.</summary>
    public virtual void OnBattleStart(CastleIngameController castle) { }

    /// <summary>What crates, birds and taps pay with.</summary>
    public virtual BonusItems.BonusItemType RewardCurrency => BonusItems.BonusItemType.Coins;

    /// <summary>How much of it lies in a crate or hangs from a drone. A bird carries an eighth.</summary>
    public virtual double HelpAmount => HelpWorth.GetHeroHelpCoinsUpgrade();

    /// <summary>How many times more than in the campaign a tap may earn.</summary>
    public virtual int TapRewardFactor => 1;

    /// <summary>The player's switch for skills that are used by themselves.</summary>
    public virtual Stored<bool> AutoSkillSetting => MainHeroAuto.Skills;
    public virtual bool UsesSkillsAutomatically => AutoSkillSetting.Value;

    /// <summary>Also the skills that work by themselves have their button, with level and effect.</summary>
    public virtual bool ShowsAllSkills => false;

    // Blows and losses

    /// <summary>Heroes have lives of their own, and enemies hit them; else the castle takes all blows.</summary>
    public virtual bool HeroesHaveHealth => false;

    /// <summary>Seconds until a fallen hero is back, and for which nobody can hurt him then. None: he doesn't return.</summary>
    public virtual (float After, float Protected)? Revival => null;

    /// <summary>One of the heroes has fallen.</summary>
    public virtual void OnHeroFell(CharacterModel hero) { }

    /// <summary>No hero stands any more.</summary>
    public virtual void OnSquadFell() { }

    /// <summary>A castle that can't fall belongs to a lesson.</summary>
    public virtual bool CastleCanFall => true;

    /// <summary>What all damage of the heroes is multiplied by, and whether all their hits are critical.</summary>
    public virtual (int Damage, bool Critical) DamageBoost => (1, false);

    // Progress and end

    /// <summary>Where the battle is fought: a term and its values.</summary>
    public abstract (string Term, object[] Values) Location { get; }

    /// <summary>How far it has come, in words and from 0 to 1.</summary>
    public abstract (string Term, object[] Values, float Share) Progress { get; }

    protected static (string Term, object[] Values, float Share) GetWaveProgress(LevelModel? level, int wave)
    {
        var waves = Math.Max(1, level?.listWaveLevel.Count ?? 0);
        return ("battle_wave", [wave, waves], (float)wave / waves);
    }

    /// <summary>The player can begin it anew from the pause.</summary>
    public virtual bool CanRestart => true;

    /// <summary>The scene to which the player returns.</summary>
    public virtual string ExitScene => GameDataManager.HomeScene;

    /// <summary>The last enemy has fallen: what is won is given and saved now, long before it is shown.</summary>
    public virtual void OnWin() { }

    public abstract void ShowWin();

    /// <summary>The player goes before it is decided. What he has won so far is his, as after a defeat.</summary>
    public virtual void OnLeave() { }

    /// <summary>What he is told before he does, where he would lose more than by a defeat.</summary>
    public virtual string? LeavingWarning => null;

    public virtual void ShowLoss() => PopupManager.Open<PopupLoseController>().ShowPopupLose();

    /// <summary>How much faster the speed-up button makes the game, and whether it is open yet.</summary>
    public abstract float SpeedUpFactor { get; }
    public virtual bool CanSpeedUp => Features.IsUnlocked(Feature.SpeedUp);
}
