namespace Tolvane.QV.Battle;

/// <summary>
/// Help that comes by itself: a drone with coins or with a repair for whoever has a hard time, each once in a battle and not too
/// often, and now and then a bird that has found something.
/// </summary>
public sealed class HelpInGameControl : Component
{
    const int BirdFrom = 30;
    const int BirdUntil = 90;

    static readonly Stored<DateTime> coins = Stored.Player("TimeUsedHelpCoins", DateTime.MinValue);
    static readonly Stored<DateTime> repair = Stored.Player("TimeUsedHelpHP", DateTime.MinValue);
    static readonly Stored<DateTime> bird = Stored.Player("TimeBirdSupply", DateTime.MinValue);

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
        if (Player.Tutorial > 2 && IsDue(bird, GameConstant.timeBirdSupply))
            Delay(GameRandom.Range(BirdFrom, BirdUntil), SendBird);
    }

    /// <summary>Nothing is due for ever because the clock was once wrong.</summary>
    static bool IsDue(Stored<DateTime> last, int seconds) => Math.Abs((Now - last.Value).TotalSeconds) >= seconds;

    static bool IsPlaying => GamePlayController.instance is { gameStatus: GameStatus.Play, IsDecided: false };

    /// <summary>The coins came too long ago.</summary>
    public static bool IsCoinDroneDue => IsDue(coins, GameConstant.timeHelpCoins);

    public void CreateHelpCoins() =>
        usedHelpCoins |= SendDrone(usedHelpCoins, coins, GameConstant.timeHelpCoins, "flyers/drone-coin");

    public void CreateHelpHP() =>
        usedHelpHP |= SendDrone(usedHelpHP, repair, GameConstant.timeHelpHP, "flyers/drone-heart");

    bool SendDrone(bool used, Stored<DateTime> last, int seconds, string look)
    {
        if (used || !IsPlaying || !IsDue(last, seconds))
            return false;
        last.Value = Now;
        Flyer.Send(
            Node,
            look,
            right: true,
            "drone-loop",
            static _ => PopupManager.Open<DroneSupplyClaimUI>(),
            "Rotor_L",
            "Rotor_R"
        );
        return true;
    }

    public void SendBird()
    {
        if (!IsPlaying)
            return;
        bird.Value = Now;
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
