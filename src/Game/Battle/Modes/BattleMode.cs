namespace Tolvane.QV.Battle;

/// <summary>
/// The rules of one kind of battle, such as a boss hunt. The scene, the castle, the heroes and the popups follow them.
/// To add a kind, derive a class, override the members that differ and call <see cref="Register"/>.
/// </summary>
public abstract class BattleMode : ChosenBattle
{
    static readonly CampaignMode defaultMode = new();

    /// <summary>The mode of the battle that the player chose last, or the campaign mode if none was chosen.</summary>
    public static BattleMode Current
    {
        get => Game.Battle as BattleMode ?? defaultMode;
        set => Game.Battle = value;
    }

    /// <summary>Registers the scene in which a kind of battle takes place.</summary>
    /// <param name="scene">The name of the scene.</param>
    /// <param name="createDefault">Creates the mode to use if the chosen battle does not take place in this scene.</param>
    public static void Register(string scene, Func<BattleMode> createDefault) =>
        Scenes.Register(
            scene,
            () =>
                BattleScene.Build(
                    scene,
                    Game.Battle is BattleMode chosen && chosen.Scene == scene ? chosen : createDefault()
                )
        );

    /// <summary>
    /// Starts a battle: takes its price and opens its scene. Returns false, without taking anything, if too few heroes
    /// are available, the player can't pay or another scene is already opening.
    /// </summary>
    /// <param name="skipPayment">Whether the battle is free this time.</param>
    public static bool Start(BattleMode mode, bool skipPayment = false)
    {
        var main = MainController.GetInstance();
        if (main.IsChangingScene || !Squad.EnsureEnoughHeroes(mode) || !skipPayment && !mode.TryPay())
            return false;
        Current = mode;
        main.goToScecen(mode.Scene);
        return true;
    }

    // Before the battle

    /// <summary>The name of the scene in which the battle takes place.</summary>
    public abstract string Scene { get; }

    /// <summary>The title of the page on which the player prepares for the battle.</summary>
    public virtual string Title => Texts.Localize(Location.Term, Location.Values);

    /// <summary>
    /// The number of stars that the player has won in this battle before, from 0 to 3, or null if the battle awards no
    /// stars.
    /// </summary>
    public virtual int? Stars => null;

    /// <summary>The localisation key of a hint shown before the battle, or null.</summary>
    public virtual string? Note => null;

    /// <summary>The price of the battle, shown on the start button. Empty if the battle is free.</summary>
    public virtual Price[] Prices => [];

    /// <summary>Takes the price of the battle. If the player can't pay, shows a message and returns false.</summary>
    protected virtual bool TryPay() => true;

    /// <summary>Whether the player can retry for free, from the pause menu or after a defeat.</summary>
    public virtual bool HasFreeRetries => false;

    /// <summary>The price of a retry. Empty if retries are free.</summary>
    public Price[] RetryPrices => HasFreeRetries ? [] : Prices;

    // The battlefield

    /// <summary>The name of the background picture, without its prefix "scene/field-".</summary>
    public abstract string RoadName { get; }

    /// <summary>
    /// Creates the component that spawns the enemies. Called once per battle, including retries, so reset the state of
    /// the previous battle here. The component starts when all heroes are in place.
    /// </summary>
    public abstract WaveManager CreateWaveManager(BattleHud hud);

    /// <summary>The IDs of the enemies in order of appearance, used to load their pictures in advance.</summary>
    public virtual IEnumerable<int> ExpectedEnemyIds => [];

    /// <summary>
    /// Called when the battle opens. Override it to add the widgets of this mode and to hide those it doesn't need.
    /// </summary>
    public virtual void ArrangeHud(BattleHud hud) { }

    // The defenders

    /// <summary>Returns the heroes in the four slots of the castle, with null for an empty slot.</summary>
    public virtual Loadout?[] GetTeam() =>
        [
            .. Enumerable
                .Range(0, Squad.SlotCount)
                .Select(static slot => Squad.FindHero(slot) is { } hero ? Loadout.CreateForBattle(hero) : null),
        ];

    /// <summary>Returns the allies by slot number. The first slot is 1.</summary>
    public virtual IReadOnlyDictionary<int, Loadout> GetAllies() =>
        AllyLineUp.Deployed.ToDictionary(static entry => entry.Key, static entry => Loadout.FromHero(entry.Value));

    /// <summary>Returns the castle level that applies in this battle.</summary>
    /// <param name="playerCastleLevel">The level of the player's castle.</param>
    public virtual int GetCastleLevel(int playerCastleLevel) => playerCastleLevel;

    /// <summary>Whether automatic upgrades, the auto-tapper, supply drones and birds are available.</summary>
    public virtual bool HasHelpers => true;

    /// <summary>Whether the player's cannons take part in the battle.</summary>
    public virtual bool HasCannons => HasHelpers;

    /// <summary>The delay in seconds before the first hero appears.</summary>
    public virtual double SecondsToFirstHero => 1.1;

    /// <summary>The prices of hero upgrades during the battle.</summary>
    public virtual HeroLevelPricing HeroPrices => HeroLevelPricing.Coins;

    /// <summary>Called when all heroes are in place, just before the first wave.</summary>
    public virtual void OnBattleStart(CastleIngameController castle) { }

    /// <summary>The currency that players find in crates and receive from drones and birds.</summary>
    public virtual BonusItems.BonusItemType RewardCurrency => BonusItems.BonusItemType.Coins;

    /// <summary>
    /// The amount of <see cref="RewardCurrency"/> in a crate or on a drone. A bird carries at least an eighth of it.
    /// </summary>
    public virtual double HelpAmount => HelpWorth.GetHeroHelpCoinsUpgrade();

    /// <summary>The factor by which the money that the auto-tapper earns is multiplied.</summary>
    public virtual int TapRewardFactor => 1;

    /// <summary>The player's setting for using skills automatically.</summary>
    public virtual Stored<bool> AutoSkillSetting => MainHeroAuto.AutoSkillSetting;

    /// <summary>Whether the heroes use their skills automatically.</summary>
    public virtual bool UsesSkillsAutomatically => AutoSkillSetting.Value;

    /// <summary>Whether all skills of a hero have a button, including passive and locked ones.</summary>
    public virtual bool ShowsAllSkills => false;

    // Damage and losses

    /// <summary>Whether each hero has hit points and can be defeated. If not, the castle takes all damage.</summary>
    public virtual bool HeroesHaveHealth => false;

    /// <summary>
    /// The seconds until a fallen hero returns, and the seconds for which the hero is then invulnerable. Null if heroes
    /// don't return.
    /// </summary>
    public virtual (float After, float Protected)? Revival => null;

    /// <summary>Called when a hero has fallen.</summary>
    public virtual void OnHeroFell(CharacterModel hero) { }

    /// <summary>Called when the last hero has fallen, after <see cref="OnHeroFell"/>.</summary>
    public virtual void OnSquadFell() { }

    /// <summary>Whether the castle can be destroyed. False in the tutorial and in hero trials.</summary>
    public virtual bool CastleCanFall => true;

    /// <summary>The factor for all damage to enemies, and whether all hits on them are critical.</summary>
    public virtual (int Damage, bool Critical) DamageBoost => (1, false);

    // Progress and result

    /// <summary>The location of the battle, as a localisation key and the values of its placeholders.</summary>
    public abstract (string Term, object[] Values) Location { get; }

    /// <summary>
    /// The progress of the battle, as a localisation key with its values and as a number from 0 to 1.
    /// </summary>
    public abstract (string Term, object[] Values, float Share) Progress { get; }

    /// <summary>Returns the progress of a battle that consists of the waves of a level.</summary>
    /// <param name="sentWaves">The number of waves sent so far.</param>
    protected static (string Term, object[] Values, float Share) GetWaveProgress(LevelModel? level, int sentWaves)
    {
        var waveCount = Math.Max(1, level?.listWaveLevel.Count ?? 0);
        return ("battle_wave", [sentWaves, waveCount], (float)sentWaves / waveCount);
    }

    /// <summary>Whether the player can restart the battle, from the pause menu or after a defeat.</summary>
    public virtual bool CanRestart => true;

    /// <summary>The name of the scene that opens after the battle.</summary>
    public virtual string ExitScene => GameDataManager.HomeScene;

    /// <summary>Called when the battle is won. Pay out and save the rewards here, before they are shown.</summary>
    public virtual void OnWin() { }

    /// <summary>Opens the popup for a victory.</summary>
    public abstract void ShowWin();

    /// <summary>
    /// Called when the player leaves an undecided battle. Pay out what was won so far, as after a defeat.
    /// </summary>
    public virtual void OnLeave() { }

    /// <summary>The localisation key of a warning shown before the player leaves the battle, or null.</summary>
    public virtual string? LeavingWarning => null;

    /// <summary>Opens the popup for a defeat.</summary>
    public virtual void ShowLoss() => PopupManager.Open<PopupLoseController>().ShowPopupLose();

    /// <summary>The factor by which the speed-up button accelerates the game.</summary>
    public abstract float SpeedUpFactor { get; }

    /// <summary>Whether the speed-up button is unlocked.</summary>
    public virtual bool CanSpeedUp => Features.IsUnlocked(Feature.SpeedUp);
}
