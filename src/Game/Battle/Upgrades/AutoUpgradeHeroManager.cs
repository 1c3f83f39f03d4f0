namespace Tolvane.QV.Battle;

/// <summary>
/// Trainers raise the heroes during a battle by themselves, whenever the coins allow. Each place of the squad has one: the first
/// works for some minutes after a video, and each is hired for good for gems or money, one after another.
/// </summary>
public sealed class AutoUpgradeHeroManager(HeroIngameCellUI[] listHeroInGame) : Component
{
    public const int VideoSeconds = 300;
    public const int GemPrice = 300;
    public const int FirstPackId = 6000;
    const double UpgradeInterval = 2;

    // By the place in the squad.
    static readonly Stored<bool>[] hired = CreatePerPlace(static place =>
            Stored.Player($"auto.update.hero.{place}", false)
        ),
        enabled = CreatePerPlace(static place => Stored.Player($"Auto_update_{place}", false));

    /// <summary>Left of the video for the first one.</summary>
    static readonly Stored<int> seconds = Stored.Player("auto.update.time.hero.0").Within(0, int.MaxValue);

    double counted;

    static Stored<T>[] CreatePerPlace<T>(Func<int, Stored<T>> value) =>
        [.. Enumerable.Range(0, Squad.SlotCount).Select(value)];

    /// <summary>Each needs the one before him.</summary>
    public static bool IsOffered(int place) =>
        Features.IsUnlocked(Feature.Bundles) && (place == 0 || hired[place - 1].Value);

    /// <summary>Seconds left of a video.</summary>
    public static int GetSecondsLeft(int place) => place > 0 || hired[0].Value ? 0 : seconds.Value;

    static bool CanWork(int place) => IsOffered(place) && (hired[place].Value || GetSecondsLeft(place) > 0);

    public static bool IsWorking(int place) => enabled[place].Value && CanWork(place);

    /// <summary>Switches a trainer on or off; false when he must be hired first.</summary>
    public static bool TryToggle(int place)
    {
        if (!CanWork(place))
            return false;
        enabled[place].Value = !enabled[place].Value;
        return true;
    }

    /// <summary>False when he has been with the player before.</summary>
    public static bool TryHire(int place) => !hired[place].Value && (hired[place].Value = enabled[place].Value = true);

    public static void HireForVideo()
    {
        seconds.Value = seconds.Value + VideoSeconds;
        enabled[0].Value = true;
    }

    protected override void OnStart() => Repeat(UpgradeInterval, UpgradeInterval, UpgradeAll);

    void UpgradeAll()
    {
        if (GamePlayController.instance is not { gameStatus: GameStatus.Play })
            return;
        // What the next level of each costs stays for them: no trainer empties the purse for his own hero.
        for (var place = 0; place < listHeroInGame.Length; place++)
            if (
                IsWorking(place)
                && BattleMode.Current.HeroPrices.GetBalance() is var held
                && held >= listHeroInGame.Sum(static hero => hero.NextPrice)
            )
                listHeroInGame[place].UpgradeWithin(held / listHeroInGame.Length);
    }

    /// <summary>The video's time passes only while there is somebody to train, and as fast as the player's own.</summary>
    protected override void OnFrame()
    {
        if (
            Time.Scale == 0
            || GamePlayController.instance is not { gameStatus: GameStatus.Play }
            || GetSecondsLeft(0) == 0
            || !IsWorking(0)
            || listHeroInGame[0].NextPrice == 0
        )
            return;
        counted += Time.RealDelta;
        if (counted < 1)
            return;
        counted--;
        if (--seconds.Value == 0)
            enabled[0].Value = false;
    }
}
