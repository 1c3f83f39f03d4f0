namespace Tolvane.QV.Frame;

/// <summary>
/// The time that is left by the game's clock, in seconds: <c>new CountDown("wheel_next_free") { Left = 3600, Ended = Refresh }</c>. The term
/// has the place {0} for the time.
/// </summary>
public sealed class CountDown : Label
{
    double end;
    int shown = -1;

    public CountDown(string text = "{0}", TextStyle? look = null)
        : base(text, look) => Add(new Clock(this));

    /// <summary>Goes on while the computer sleeps.</summary>
    static double NowSeconds => (Now - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Setting it begins anew.</summary>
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

    /// <summary>Runs once when the time is up, or as soon as the label can be seen after that.</summary>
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
