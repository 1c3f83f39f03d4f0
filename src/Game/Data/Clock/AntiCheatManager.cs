namespace Tolvane.QV.Data;

/// <summary>
/// The game clock. It takes the time from the network once and then measures the time itself, so that changing the
/// clock of the device during play has no effect.
/// </summary>
public sealed class AntiCheatManager : Component
{
    const int MinuteSeconds = 60;
    const int FirstBelievedYear = 2020,
        LastBelievedYear = 2200;

#pragma warning disable RS0030 // The clock starts with the time of the device and falls back on it.
    static DateTime ComputerTime => Device.Now;
#pragma warning restore RS0030

    static AntiCheatManager? instance;
    Routine? getServerTime;

    /// <summary>
    /// The current local time, updated only once per minute, and not before <see cref="GetCurrentServerTime"/> is
    /// called. Each update adds exactly one minute, even if it is late. For the exact time, use <see cref="ExactNow"/>.
    /// </summary>
    public DateTime _timeNow { get; private set; } = ComputerTime;

    /// <summary>The value of <see cref="Time.RealSeconds"/> at which <see cref="_timeNow"/> is exact.</summary>
    double exactAt = Time.RealSeconds;

    /// <summary>
    /// The current local time according to the game clock. Changes to the system time during play don't affect it.
    /// </summary>
    public DateTime ExactNow => _timeNow.AddSeconds(Time.RealSeconds - exactAt);

    public static AntiCheatManager GetInstance() =>
        instance.IfAlive() ?? (instance = Scenes.PersistentRoot.Add(new Node("clock")).Attach(new AntiCheatManager()));

    protected override void OnCreate() => OnlineTime.RequestTime(OnlineTimeCallback);

    /// <summary>
    /// Called when the time service has answered. Sets the clock, unless the request has failed. If the answer is
    /// obviously wrong, uses the time of the device.
    /// </summary>
    public void OnlineTimeCallback(bool success, DateTime utc)
    {
        if (!success || IsDestroyed)
            return;
        SetTime(utc.Year is >= FirstBelievedYear and <= LastBelievedYear ? utc.ToLocalTime() : ComputerTime);
    }

    void SetTime(DateTime time)
    {
        _timeNow = time;
        exactAt = Time.RealSeconds;
    }

    /// <summary>
    /// Moves the game clock forward by the given number of seconds. Call it after the computer has been in sleep mode,
    /// because the clock stops during that time.
    /// </summary>
    public static void AddSleepTime(double seconds)
    {
        if (instance.IfAlive() is { } clock)
            clock._timeNow = clock._timeNow.AddSeconds(seconds);
    }

    /// <summary>Starts updating <see cref="_timeNow"/> once per minute. Further calls have no effect.</summary>
    public void GetCurrentServerTime()
    {
        if (getServerTime is not null)
            return;
        // Include the time that has passed since the clock was set, for example on the title screen.
        SetTime(ExactNow);
        getServerTime = Run(GetServerTime());
    }

    IEnumerator<Wait> GetServerTime()
    {
        while (true)
        {
            yield return Wait.RealSeconds(MinuteSeconds);
            _timeNow = _timeNow.AddMinutes(1);
            // The wait ends with a frame, so slightly more than a minute has passed. Only ExactNow includes the rest.
            exactAt += MinuteSeconds;
        }
    }
}
