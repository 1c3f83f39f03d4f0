namespace Tolvane.QV.Battle;

/// <summary>
/// Manages the trainers, which upgrade the heroes automatically during a battle. There is one trainer for each slot of
/// the squad. The first one works for a few minutes after a video, and each can be hired permanently for gems or money.
/// </summary>
public sealed class AutoUpgradeHeroManager(HeroIngameCellUI[] listHeroInGame) : Component
{
    /// <summary>The time in seconds for which the first trainer works after one video.</summary>
    public const int VideoSeconds = 300;
    public const int GemPrice = 300;

    /// <summary>
    /// The ID of the pack that hires the first trainer. The packs for the other slots have the following IDs.
    /// </summary>
    public const int FirstPackId = 6000;
    const double UpgradeInterval = 2;

    // Both arrays are indexed by the slot in the squad.
    static readonly Stored<bool>[] hired = CreatePerSlot(static slot =>
            Stored.ForPlayer($"auto.update.hero.{slot}", false)
        ),
        enabled = CreatePerSlot(static slot => Stored.ForPlayer($"Auto_update_{slot}", false));

    /// <summary>The remaining seconds of the first trainer's time from videos.</summary>
    static readonly Stored<int> videoSecondsLeft = Stored.ForPlayer("auto.update.time.hero.0").Within(0, int.MaxValue);

    double secondFraction;

    static Stored<T>[] CreatePerSlot<T>(Func<int, Stored<T>> value) =>
        [.. Enumerable.Range(0, Squad.SlotCount).Select(value)];

    /// <summary>
    /// Returns whether the trainer that automatically upgrades the hero in a squad slot can be hired, or is already
    /// hired. The player must hire the trainers in the order of the slots.
    /// </summary>
    public static bool IsTrainerOffered(int slotIndex) =>
        Features.IsUnlocked(Feature.Bundles) && (slotIndex == 0 || hired[slotIndex - 1].Value);

    /// <summary>
    /// Returns whether the trainer that automatically upgrades the hero in a squad slot is hired permanently.
    /// </summary>
    public static bool IsTrainerHired(int slotIndex) => hired[slotIndex].Value;

    /// <summary>
    /// Returns the remaining time in seconds for which the trainer that automatically upgrades the hero in a squad slot
    /// is hired. 0 if the trainer is hired permanently or not at all.
    /// </summary>
    public static int GetTrainerSecondsLeft(int slotIndex) =>
        slotIndex > 0 || hired[0].Value ? 0 : videoSecondsLeft.Value;

    static bool CanWork(int slotIndex) =>
        IsTrainerOffered(slotIndex) && (hired[slotIndex].Value || GetTrainerSecondsLeft(slotIndex) > 0);

    /// <summary>
    /// Returns whether the trainer that automatically upgrades the hero in a squad slot is hired and switched on.
    /// </summary>
    public static bool IsTrainerWorking(int slotIndex) => enabled[slotIndex].Value && CanWork(slotIndex);

    /// <summary>
    /// Switches the trainer that automatically upgrades the hero in a squad slot on or off. Returns false and changes
    /// nothing if the player hasn't hired it.
    /// </summary>
    public static bool TryToggleTrainer(int slotIndex)
    {
        if (!CanWork(slotIndex))
            return false;
        enabled[slotIndex].Value = !enabled[slotIndex].Value;
        return true;
    }

    /// <summary>
    /// Permanently hires the trainer that automatically upgrades the hero in a squad slot, and switches it on. The
    /// caller must charge the player. Returns false and changes nothing if the trainer is already hired permanently.
    /// </summary>
    public static bool TryHireTrainer(int slotIndex) =>
        !hired[slotIndex].Value && (hired[slotIndex].Value = enabled[slotIndex].Value = true);

    /// <summary>
    /// Called when the player has watched a rewarded video. Hires the first hero's trainer for five more minutes, and
    /// switches it on.
    /// </summary>
    public static void AddFirstTrainerTime()
    {
        videoSecondsLeft.Value += VideoSeconds;
        enabled[0].Value = true;
    }

    protected override void OnStart() => Repeat(UpgradeInterval, UpgradeInterval, UpgradeAll);

    void UpgradeAll()
    {
        if (GamePlayController.instance is not { gameStatus: GameStatus.Play })
            return;
        // A trainer that buys several levels at once leaves the other heroes their share of the balance.
        for (var slot = 0; slot < listHeroInGame.Length; slot++)
            if (IsTrainerWorking(slot))
                listHeroInGame[slot]
                    .BuyAffordableLevels(BattleMode.Current.HeroUpgradePrices.GetBalance() / listHeroInGame.Length);
    }

    /// <summary>
    /// Counts down the time for which the first hero's trainer is hired. The countdown pauses while the battle is
    /// paused, the trainer is switched off, or the hero can't be upgraded further.
    /// </summary>
    protected override void OnFrame()
    {
        if (
            Time.Scale == 0
            || GamePlayController.instance is not { gameStatus: GameStatus.Play }
            || GetTrainerSecondsLeft(0) == 0
            || !IsTrainerWorking(0)
            || listHeroInGame[0].NextLevelPrice == 0
        )
            return;
        secondFraction += Time.RealDeltaSeconds;
        if (secondFraction < 1)
            return;
        secondFraction--;
        if (--videoSecondsLeft.Value == 0)
            enabled[0].Value = false;
    }
}
