namespace Tolvane.QV.Battle;

/// <summary>
/// Trainers raise the heroes during a battle by themselves, whenever the coins allow. Each place of the squad has one: the first
/// works for some minutes after a video, and each is hired for good for gems or money, one after another.
/// </summary>
public sealed class AutoUpgradeHeroManager(HeroIngameCellUI[] listHeroInGame) : Component
{
    public const int VideoSeconds = 300;
    public const int GemPrice = 300;
    public const int FirstPack = 6000;
    const double Pause = 2;

    // By the place in the squad.
    static readonly Stored<bool>[] hired = Each(static place => Stored.Player($"auto.update.hero.{place}", false)),
        wanted = Each(static place => Stored.Player($"Auto_update_{place}", false));

    /// <summary>Left of the video for the first one.</summary>
    static readonly Stored<int> seconds = Stored.Player("auto.update.time.hero.0").Within(0, int.MaxValue);

    double counted;

    static Stored<T>[] Each<T>(Func<int, Stored<T>> value) => [.. Enumerable.Range(0, Squad.Places).Select(value)];

    /// <summary>Each needs the one before him.</summary>
    public static bool IsOffered(int place) => Opens.IsOpen(Feature.Bundles) && (place == 0 || hired[place - 1].Value);

    /// <summary>Seconds left of a video.</summary>
    public static int TimeLeft(int place) => place > 0 || hired[0].Value ? 0 : seconds.Value;

    static bool MayWork(int place) => IsOffered(place) && (hired[place].Value || TimeLeft(place) > 0);

    public static bool Works(int place) => wanted[place].Value && MayWork(place);

    /// <summary>Switches a trainer on or off; false when he must be hired first.</summary>
    public static bool Switch(int place)
    {
        if (!MayWork(place))
            return false;
        wanted[place].Value = !wanted[place].Value;
        return true;
    }

    /// <summary>False when he has been with the player before.</summary>
    public static bool Hire(int place) => !hired[place].Value && (hired[place].Value = wanted[place].Value = true);

    public static void HireForVideo()
    {
        seconds.Value = seconds.Value + VideoSeconds;
        wanted[0].Value = true;
    }

    protected override void OnStart() => Repeat(Pause, Pause, RaiseAll);

    void RaiseAll()
    {
        if (GamePlayController.instance is not { gameStatus: GameStatus.Play })
            return;
        // What the next level of each costs stays for them: no trainer empties the purse for his own hero.
        for (var place = 0; place < listHeroInGame.Length; place++)
            if (
                Works(place)
                && BattleMode.Current.HeroPrices.Held() is var held
                && held >= listHeroInGame.Sum(static hero => hero.NextPrice)
            )
                listHeroInGame[place].Train(held / listHeroInGame.Length);
    }

    /// <summary>The video's time passes only while there is somebody to train, and as fast as the player's own.</summary>
    protected override void OnFrame()
    {
        if (
            Time.Scale == 0
            || GamePlayController.instance is not { gameStatus: GameStatus.Play }
            || TimeLeft(0) == 0
            || !Works(0)
            || listHeroInGame[0].NextPrice == 0
        )
            return;
        counted += Time.RealDelta;
        if (counted < 1)
            return;
        counted--;
        if (--seconds.Value == 0)
            wanted[0].Value = false;
    }
}
