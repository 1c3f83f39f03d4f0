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

    /// <summary>
    /// Registers a scene in which battles take place, so that it can be opened by its name. It shows the battle that
    /// the player has chosen. If none was chosen for this scene, <paramref name="createDefault"/> provides one.
    /// </summary>
    public static void Register(string sceneName, Func<BattleMode> createDefault) =>
        Scenes.Register(
            sceneName,
            () =>
                BattleScene.Build(
                    sceneName,
                    Game.Battle is BattleMode chosen && chosen.SceneName == sceneName ? chosen : createDefault()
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
        if (main.IsChangingScene || !Squad.CheckHeroCount(mode) || (!skipPayment && !mode.TryPay()))
            return false;
        Current = mode;
        main.goToScecen(mode.SceneName);
        return true;
    }

    // Before the battle

    /// <summary>The name of the scene in which the battle takes place.</summary>
    public abstract string SceneName { get; }

    /// <summary>
    /// The title of the battle, such as its stage. Shown on the page where the player prepares for the battle.
    /// </summary>
    public virtual string Title => Texts.Localize(Location.TextKey, Location.Values);

    /// <summary>
    /// The number of stars that the player has already earned in this battle, from 0 to 3, or null if the battle awards
    /// no stars.
    /// </summary>
    public virtual int? EarnedStars => null;

    /// <summary>The localisation key of a hint shown before the battle, or null if there is no hint.</summary>
    public virtual string? HintKey => null;

    /// <summary>
    /// The price of starting the battle, with one entry for each currency. Empty if the battle is free.
    /// </summary>
    public virtual Price[] Prices => [];

    /// <summary>
    /// Takes the price of the battle from the player and returns true. If the player can't afford it, shows a message
    /// and returns false.
    /// </summary>
    protected virtual bool TryPay() => true;

    /// <summary>Whether the player can restart the battle without paying its price again.</summary>
    public virtual bool HasFreeRestarts => false;

    /// <summary>The price of restarting the battle, with one entry for each currency. Empty if it is free.</summary>
    public Price[] RestartPrices => HasFreeRestarts ? [] : Prices;

    // The battlefield

    /// <summary>The name of the battlefield's background, such as "01-3" for the picture "scene/field-01-3".</summary>
    public abstract string BackgroundName { get; }

    /// <summary>
    /// Creates the component that spawns the enemies and updates the HUD. Called whenever the battle starts or
    /// restarts, so reset the state of the previous battle here.
    /// </summary>
    public abstract WaveManager CreateWaveManager(BattleHud hud);

    /// <summary>
    /// The IDs of the enemies that will appear, in order of appearance. Used to load their pictures in advance.
    /// </summary>
    public virtual IEnumerable<int> ExpectedEnemyIds => [];

    /// <summary>
    /// Adds the widgets of this mode to <paramref name="hud"/> and hides those that the mode doesn't need. Called when
    /// the battle opens.
    /// </summary>
    public virtual void ArrangeHud(BattleHud hud) { }

    // The defenders

    /// <summary>
    /// Returns the heroes of the squad with their equipment, one for each of the four hero slots. An empty slot is
    /// null.
    /// </summary>
    public virtual Loadout?[] GetSquad() =>
        [
            .. Enumerable
                .Range(0, Squad.SlotCount)
                .Select(static slot => Squad.FindHero(slot) is { } hero ? Loadout.CreateForBattle(hero) : null),
        ];

    /// <summary>
    /// Returns the allies that support the heroes in this battle, by ally slot number. The first slot is 1.
    /// </summary>
    public virtual IReadOnlyDictionary<int, Loadout> GetAllies() =>
        AllyLineUp.AlliesBySlot.ToDictionary(static entry => entry.Key, static entry => Loadout.FromHero(entry.Value));

    /// <summary>
    /// Returns the level of the castle in this battle. By default, this is <paramref name="playerCastleLevel"/>, the
    /// level that the player has reached.
    /// </summary>
    public virtual int GetCastleLevel(int playerCastleLevel) => playerCastleLevel;

    /// <summary>
    /// Whether the player gets assistance in this battle: automatic upgrades, automatic taps, supply drones and birds.
    /// </summary>
    public virtual bool HasAssistance => true;

    /// <summary>Whether the player's cannons take part in the battle.</summary>
    public virtual bool HasCannons => HasAssistance;

    /// <summary>
    /// Whether the player can place barriers. False if the enemies don't walk, because barriers would be useless.
    /// </summary>
    public virtual bool HasBarriers => true;

    /// <summary>The time in seconds from the opening of the battle to the appearance of the first hero.</summary>
    public virtual double SecondsToFirstHero => 1.1;

    /// <summary>The price list for hero upgrades during the battle.</summary>
    public virtual HeroLevelPricing HeroUpgradePrices => HeroLevelPricing.Coins;

    /// <summary>Called when all heroes have taken their positions, just before the first wave of enemies.</summary>
    public virtual void OnBattleStart(CastleIngameController castle) { }

    /// <summary>The currency that supply crates, drones and birds bring to the player during the battle.</summary>
    public virtual BonusItems.BonusItemType SupplyCurrency => BonusItems.BonusItemType.Coins;

    /// <summary>
    /// The amount of <see cref="SupplyCurrency"/> that a supply crate or drone contains. A bird carries at least an
    /// eighth of it.
    /// </summary>
    public virtual double SupplyAmount => HelpWorth.GetHeroHelpCoinsUpgrade();

    /// <summary>The factor for the money that automatic taps earn.</summary>
    public virtual int TapRewardFactor => 1;

    /// <summary>The saved setting that decides whether the heroes use their skills automatically.</summary>
    public virtual Stored<bool> AutoSkillSetting => MainHeroAuto.AutoSkillSetting;

    /// <summary>Whether the heroes use their skills automatically.</summary>
    public virtual bool UsesSkillsAutomatically => AutoSkillSetting.Value;

    /// <summary>
    /// Whether the battle shows a button for every skill of a hero, including passive and locked ones.
    /// </summary>
    public virtual bool ShowsAllSkills => false;

    // Damage and losses

    /// <summary>Whether each hero has hit points and can be defeated. If not, the castle takes all damage.</summary>
    public virtual bool HeroesHaveHealth => false;

    /// <summary>
    /// The seconds until a defeated hero returns to the battle, and the seconds for which the hero is then
    /// invulnerable. Null if heroes don't return.
    /// </summary>
    public virtual (float DelaySeconds, float InvulnerableSeconds)? Revival => null;

    /// <summary>Called when a hero has been defeated.</summary>
    public virtual void OnHeroDefeated(CharacterModel hero) { }

    /// <summary>
    /// Called when all heroes have been defeated, after <see cref="OnHeroDefeated"/>. The battle continues unless the
    /// mode ends it here.
    /// </summary>
    public virtual void OnSquadDefeated() { }

    /// <summary>Whether the castle can be destroyed. False in the tutorial and in trial battles.</summary>
    public virtual bool IsCastleDestructible => true;

    /// <summary>
    /// The factor for the damage of shots, skills and bombs to enemies, where 1 is normal. If IsCritical is true, all
    /// their hits are critical.
    /// </summary>
    public virtual (int Factor, bool IsCritical) DamageBoost => (1, false);

    // Progress and result

    /// <summary>
    /// The location of the battle, such as its stage: a localisation key and the values for its placeholders.
    /// </summary>
    public abstract (string TextKey, object[] Values) Location { get; }

    /// <summary>
    /// The progress of the battle: a localisation key, the values for its placeholders, and the completed fraction from
    /// 0 to 1.
    /// </summary>
    public abstract (string TextKey, object[] Values, float Fraction) Progress { get; }

    /// <summary>
    /// Returns the progress of a battle after <paramref name="sentWaves"/> waves: a localisation key, the values for
    /// its placeholders, and the completed fraction from 0 to 1.
    /// </summary>
    /// <param name="level">The level, which counts as a single wave if it is null because it isn't loaded yet.</param>
    protected static (string TextKey, object[] Values, float Fraction) GetWaveProgress(LevelModel? level, int sentWaves)
    {
        var waveCount = Math.Max(1, level?.listWaveLevel.Count ?? 0);
        return ("battle_wave", [sentWaves, waveCount], (float)sentWaves / waveCount);
    }

    /// <summary>Whether the player can restart the battle, from the pause menu or after a defeat.</summary>
    public virtual bool CanRestart => true;

    /// <summary>The name of the scene that opens after the battle.</summary>
    public virtual string ExitSceneName => GameDataManager.HomeScene;

    /// <summary>Called when the battle is won. Pay out and save the rewards here, before they are shown.</summary>
    public virtual void OnWin() { }

    /// <summary>
    /// Opens the popup that appears when the battle is won. Its last button must leave the battle with
    /// <see cref="GamePlayController.HomeScene"/>.
    /// </summary>
    public abstract void ShowVictoryPopup();

    /// <summary>
    /// The coins that the player gets if the battle ends now without a victory. They are paid automatically when the
    /// battle is lost and when the player leaves it.
    /// </summary>
    public virtual double DefeatPayout => 0;

    /// <summary>Called when the battle is lost. Save the result here, before it is shown.</summary>
    public virtual void OnLose() { }

    /// <summary>Called when the player leaves or restarts the battle before it is won or lost.</summary>
    public virtual void OnLeave() { }

    /// <summary>
    /// The localisation key of a warning shown before the player leaves the battle, or null if there is no warning.
    /// </summary>
    public virtual string? LeavingWarningKey => null;

    /// <summary>Opens the popup that appears when the battle is lost.</summary>
    public virtual void ShowDefeatPopup() => PopupManager.Open<PopupLoseController>().ShowPopupLose();

    /// <summary>The factor by which the speed-up button accelerates the game, such as 1.5.</summary>
    public abstract float SpeedUpFactor { get; }

    /// <summary>Whether the player has unlocked the button that speeds up the game.</summary>
    public virtual bool CanSpeedUp => Features.IsUnlocked(Feature.SpeedUp);
}
