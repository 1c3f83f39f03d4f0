namespace Tolvane.QV.Battle;

/// <summary>
/// Uses up a store of seconds, but only while the battle runs. What is left is written now and then, not every second, so the
/// store may grow meanwhile.
/// </summary>
/// <param name="real">Whether a battle that is sped up uses no more of them.</param>
public sealed class BoostTimer(Stored<int> stock, bool real = false) : Component
{
    /// <summary>A stock that never ends.</summary>
    public const int Unlimited = 999_999;
    const int Written = 20;
    double secondsUsed;

    /// <summary>Whole seconds.</summary>
    public int Left => IsUnlimited ? Unlimited : Math.Max(0, stock.Value - (int)Math.Ceiling(secondsUsed));
    public bool IsActive => stock.Value > secondsUsed;
    public bool IsUnlimited => stock.Value >= Unlimited;

    /// <summary>Called when nothing is left.</summary>
    public Action? Ended { get; init; }

    protected override void OnFrame()
    {
        if (
            !IsActive
            || IsUnlimited
            || Time.Scale == 0
            || GamePlayController.instance is { gameStatus: not GameStatus.Play }
        )
            return;
        secondsUsed += real ? Time.RealDelta : Time.Delta;
        if (secondsUsed >= Written)
            SaveUsage((int)secondsUsed);
        if (!IsActive)
            Ended?.Invoke();
    }

    protected override void OnDisable() => SaveUsage((int)Math.Ceiling(secondsUsed));

    void SaveUsage(int seconds)
    {
        if (seconds == 0)
            return;
        if (!IsUnlimited)
            stock.Value -= seconds;
        secondsUsed = Math.Max(0, secondsUsed - seconds);
    }
}
