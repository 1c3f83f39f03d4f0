namespace Tolvane.QV.Modes;

/// <summary>The boosts of the running endless battle.</summary>
public sealed class GameBuffControl : Component
{
    static GameBuffControl? instance
    {
        get => field.IfAlive();
        set;
    }

    /// <summary>In the order of <see cref="EndlessBoost.All"/>.</summary>
    public readonly IReadOnlyList<BoostTimer> Timers =
    [
        .. EndlessBoost.All.Select(static boost => boost.CreateTimer()),
    ];

    protected override void OnCreate()
    {
        instance = this;
        foreach (var timer in Timers)
            Node.Attach(timer);
    }

    public static int Getx2Token() => IsActive(0) ? 2 : 1;

    public static int Getx2Damage() => IsActive(1) ? 2 : 1;

    /// <summary>Every hit is critical.</summary>
    public static bool Getx100Crit() => IsActive(2);

    static bool IsActive(int boost) => instance is { } boosts && boosts.Timers[boost].IsActive;
}
