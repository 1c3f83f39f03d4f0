namespace Tolvane.QV.Battle;

/// <summary>
/// Sends help during a battle. The coin drone may appear after half of the waves, and the repair drone with the last
/// wave if the castle is badly damaged. Both offer the same rewards and repairs. Sometimes, a bird delivers a gift.
/// </summary>
public sealed class HelpInGameControl : Component
{
    const int MinBirdDelay = 30;
    const int MaxBirdDelay = 90;

    static readonly Stored<DateTime> lastCoinDrone = Stored.ForPlayer("TimeUsedHelpCoins", DateTime.MinValue);
    static readonly Stored<DateTime> lastRepairDrone = Stored.ForPlayer("TimeUsedHelpHP", DateTime.MinValue);
    static readonly Stored<DateTime> lastBird = Stored.ForPlayer("TimeBirdSupply", DateTime.MinValue);

    public static HelpInGameControl? instance
    {
        get => field.IfAlive();
        private set;
    }

    bool usedHelpCoins;
    bool usedHelpHP;

    protected override void OnCreate() => instance = this;

    protected override void OnStart()
    {
        if (Player.Tutorial > 2 && IsDue(lastBird, GameConstant.timeBirdSupply))
            Delay(GameRandom.Range(MinBirdDelay, MaxBirdDelay), SendBird);
    }

    /// <summary>
    /// Returns whether enough time has passed since the last visit of a drone or bird. Visits must be at least
    /// <paramref name="intervalSeconds"/> apart.
    /// </summary>
    static bool IsDue(Stored<DateTime> lastVisit, int intervalSeconds) =>
        // A date in the future counts like one in the past, so that a wrong clock can't stop the visits.
        Math.Abs((Now - lastVisit.Value).TotalSeconds) >= intervalSeconds;

    static bool IsPlaying => GamePlayController.instance is { gameStatus: GameStatus.Play, IsDecided: false };

    /// <summary>Whether enough time has passed since the last visit of the coin drone.</summary>
    public static bool IsCoinDroneDue => IsDue(lastCoinDrone, GameConstant.timeHelpCoins);

    /// <summary>Sends the coin drone if it is due and hasn't appeared in this battle.</summary>
    public void CreateHelpCoins() =>
        usedHelpCoins |= SendDrone(usedHelpCoins, lastCoinDrone, GameConstant.timeHelpCoins, "flyers/drone-coin");

    /// <summary>Sends the repair drone if it is due and hasn't appeared in this battle.</summary>
    public void CreateHelpHP() =>
        usedHelpHP |= SendDrone(usedHelpHP, lastRepairDrone, GameConstant.timeHelpHP, "flyers/drone-heart");

    bool SendDrone(bool wasSent, Stored<DateTime> lastTime, int seconds, string figureName)
    {
        if (wasSent || !IsPlaying || !IsDue(lastTime, seconds))
            return false;
        lastTime.Value = Now;
        Flyer.Send(
            Node,
            figureName,
            isOnRight: true,
            "drone-loop",
            static _ => PopupManager.Open<DroneSupplyClaimUI>(),
            "Rotor_L",
            "Rotor_R"
        );
        return true;
    }

    /// <summary>
    /// Sends a bird onto the field. If the player taps it, the player receives a reward. Does nothing unless the battle
    /// is running.
    /// </summary>
    public void SendBird()
    {
        if (!IsPlaying)
            return;
        lastBird.Value = Now;
        Flyer.Send(
            Node,
            "flyers/bird-supply",
            isOnRight: false,
            "bird",
            static _ => BirdSupply.GiveReward(),
            "Wing_Near",
            "Wing_Far"
        );
    }
}
