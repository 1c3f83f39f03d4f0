namespace Tolvane.QV.Battle;

/// <summary>
/// A timer that uses up a stock of seconds, such as those of double speed, but only while the battle runs. It subtracts
/// the used seconds from the stock at intervals, so more can be added at any time.
/// </summary>
/// <param name="storedSeconds">The stored number of seconds.</param>
/// <param name="usesRealTime">Whether to count real seconds. If not, they run out faster while the game is sped up.</param>
public sealed class BoostTimer(Stored<int> storedSeconds, bool usesRealTime = false) : Component
{
    /// <summary>The number of seconds from which a stock counts as unlimited.</summary>
    public const int Unlimited = 999_999;
    const int SaveInterval = 20;
    double secondsUsed;

    /// <summary>
    /// The number of stored seconds that are left, rounded down. If the time is unlimited, this is
    /// <see cref="Unlimited"/>.
    /// </summary>
    public int SecondsLeft =>
        IsUnlimited ? Unlimited : Math.Max(0, storedSeconds.Value - (int)Math.Ceiling(secondsUsed));

    /// <summary>Whether any of the stored seconds are left. Always true if the time is unlimited.</summary>
    public bool HasTimeLeft => storedSeconds.Value > secondsUsed;
    public bool IsUnlimited => storedSeconds.Value >= Unlimited;

    /// <summary>Called when the stock is used up.</summary>
    public Action? Ended { get; init; }

    protected override void OnFrame()
    {
        if (
            !HasTimeLeft
            || IsUnlimited
            || Time.Scale == 0
            || GamePlayController.instance is { gameStatus: not GameStatus.Play }
        )
            return;
        secondsUsed += usesRealTime ? Time.RealDeltaSeconds : Time.DeltaSeconds;
        if (secondsUsed >= SaveInterval)
            SubtractUsedSeconds((int)secondsUsed);
        if (!HasTimeLeft)
            Ended?.Invoke();
    }

    protected override void OnDisable() => SubtractUsedSeconds((int)Math.Ceiling(secondsUsed));

    /// <summary>
    /// Subtracts <paramref name="usedSeconds"/> from the stored seconds, unless the time is unlimited. Also subtracts
    /// them from <see cref="secondsUsed"/>, so that they aren't counted twice.
    /// </summary>
    void SubtractUsedSeconds(int usedSeconds)
    {
        if (usedSeconds == 0)
            return;
        if (!IsUnlimited)
            storedSeconds.Value -= usedSeconds;
        secondsUsed = Math.Max(0, secondsUsed - usedSeconds);
    }
}
