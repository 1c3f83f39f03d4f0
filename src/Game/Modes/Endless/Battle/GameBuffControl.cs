namespace Tolvane.QV.Modes;

/// <summary>The boosts of the current endless battle.</summary>
public sealed class GameBuffControl : Component
{
    static GameBuffControl? instance
    {
        get => field.IfAlive();
        set;
    }

    /// <summary>The remaining times, in the order of <see cref="EndlessBoost.All"/>.</summary>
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

    /// <summary>Returns the factor for tokens. It is 2 while the boost is active, or 1 if not.</summary>
    public static int Getx2Token() => IsActive(0) ? 2 : 1;

    /// <summary>
    /// Returns the factor for the damage of shots, skills and bombs. It is 2 while the boost is active, or 1 if not.
    /// </summary>
    public static int Getx2Damage() => IsActive(1) ? 2 : 1;

    /// <summary>Returns whether all hits by shots, skills and bombs are critical.</summary>
    public static bool Getx100Crit() => IsActive(2);

    static bool IsActive(int boostIndex) => instance is { } boosts && boosts.Timers[boostIndex].HasTimeLeft;
}
