namespace Tolvane.QV.Battle;

/// <summary>
/// Sends help during a battle. A drone may appear once because the heroes are weak, and once because the castle is
/// damaged. Both offer the same prizes and repairs. Sometimes, a bird delivers a gift.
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
    /// Returns whether at least the given time has passed since the last visit. A date in the future counts like one in
    /// the past, so that a wrong clock can't stop the visits.
    /// </summary>
    static bool IsDue(Stored<DateTime> lastTime, int seconds) =>
        Math.Abs((Now - lastTime.Value).TotalSeconds) >= seconds;

    static bool IsPlaying => GamePlayController.instance is { gameStatus: GameStatus.Play, IsDecided: false };

    /// <summary>Whether enough time has passed since the last drone for weak heroes.</summary>
    public static bool IsCoinDroneDue => IsDue(lastCoinDrone, GameConstant.timeHelpCoins);

    /// <summary>Sends the drone for weak heroes, if it is due and hasn't appeared in this battle.</summary>
    public void CreateHelpCoins() =>
        usedHelpCoins |= SendDrone(usedHelpCoins, lastCoinDrone, GameConstant.timeHelpCoins, "flyers/drone-coin");

    /// <summary>Sends the drone for a damaged castle, if it is due and hasn't appeared in this battle.</summary>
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
            right: true,
            "drone-loop",
            static _ => PopupManager.Open<DroneSupplyClaimUI>(),
            "Rotor_L",
            "Rotor_R"
        );
        return true;
    }

    /// <summary>Sends a bird with a gift, which the player receives by tapping the bird.</summary>
    public void SendBird()
    {
        if (!IsPlaying)
            return;
        lastBird.Value = Now;
        Flyer.Send(
            Node,
            "flyers/bird-supply",
            right: false,
            "bird",
            static _ => BirdSupply.Collect(),
            "Wing_Near",
            "Wing_Far"
        );
    }
}
