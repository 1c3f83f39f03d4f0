namespace Tolvane.QV.Frame;

/// <summary>
/// A label with the remaining time until a moment. Its text needs the placeholder {0} for the time.
/// <code>new CountDown("wheel_next_free") { SecondsLeft = 3600, Ended = Refresh }</code>
/// </summary>
public sealed class CountDown : Label
{
    double end;
    int shown = -1;

    public CountDown(string text = "{0}", TextStyle? look = null)
        : base(text, look) => Add(new Clock(this));

    /// <summary>The time of the game clock in seconds. It continues while the computer sleeps.</summary>
    static double NowSeconds => (Now - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>The remaining time in seconds. Set it to start the countdown.</summary>
    public double Left
    {
        get => Math.Max(0, end - NowSeconds);
        set
        {
            end = NowSeconds + value;
            shown = -1;
            Show();
        }
    }

    /// <summary>
    /// Called once when the time is up. If the label is hidden at that moment, the call waits until it is visible.
    /// </summary>
    public Action? Ended { get; set; }

    void Show()
    {
        var seconds = (int)Math.Ceiling(Left);
        if (seconds == shown)
            return;
        shown = seconds;
        Values = [MPHelper.FormatTimeLeft(seconds)];
        if (seconds == 0)
            Ended?.Invoke();
    }

    sealed class Clock(CountDown label) : Component
    {
        protected override void OnFrame() => label.Show();
    }
}
