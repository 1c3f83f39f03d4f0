namespace Tolvane.QV.Data;

/// <summary>
/// The game's clock. It takes its time from the network once and then goes on by itself, so that a device clock that
/// is moved while the game runs changes nothing.
/// </summary>
public sealed class AntiCheatManager : Component
{
    const int MinuteSeconds = 60;
    const int FirstBelievedYear = 2020;

#pragma warning disable RS0030 // It begins with the computer's clock, and falls back on it.
    static DateTime ComputerTime => Device.Now;
#pragma warning restore RS0030

    static AntiCheatManager? instance;
    Routine? getServerTime;

    /// <summary>In whole minutes since it was set.</summary>
    public DateTime _timeNow
    {
        get;
        private set
        {
            field = value;
            setAt = Time.RealNow;
        }
    } = ComputerTime;
    double setAt = Time.RealNow;

    /// <summary>To the second.</summary>
    public DateTime ExactNow => _timeNow.AddSeconds(Time.RealNow - setAt);

    public static AntiCheatManager GetInstance() =>
        instance.IfAlive() ?? (instance = Scenes.Persistent.Add(new Node("clock")).Attach(new AntiCheatManager()));

    protected override void OnCreate() => OnlineTime.RequestTime(OnlineTimeCallback);

    public void OnlineTimeCallback(bool success, DateTime utc)
    {
        if (!success || Destroyed)
            return;
        _timeNow = utc.Year < FirstBelievedYear ? ComputerTime : utc.ToLocalTime();
    }

    /// <summary>The computer slept, and the game stood still meanwhile. What it knows of the time of day must not.</summary>
    public static void AddSleepTime(double seconds)
    {
        if (instance.IfAlive() is not { } clock)
            return;
        // Its minute goes on where it was.
        var setAt = clock.setAt;
        clock._timeNow = clock._timeNow.AddSeconds(seconds);
        clock.setAt = setAt;
    }

    /// <summary>Starts the clock's own minutes; once is enough.</summary>
    public void GetCurrentServerTime()
    {
        if (getServerTime is not null)
            return;
        // The time at the title has passed too.
        _timeNow = ExactNow;
        getServerTime = Run(GetServerTime());
    }

    IEnumerator<Wait> GetServerTime()
    {
        while (true)
        {
            yield return Wait.RealSeconds(MinuteSeconds);
            _timeNow = _timeNow.AddMinutes(1);
        }
    }
}
