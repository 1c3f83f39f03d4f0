namespace Tolvane.QV.Frame;

/// <summary>
/// A label with the remaining time until a moment. Its text needs the placeholder {0} for the time.
/// <code>new CountDown("wheel_next_free") { SecondsLeft = 3600, Ended = Refresh }</code>
/// </summary>
public sealed class CountDown : Label
{
    DateTime startTime;
    double duration;
    int shownSeconds = -1;

    public CountDown(string text = "{0}", TextStyle? style = null)
        : base(text, style) => Add(new Clock(this));

    /// <summary>
    /// The remaining time in seconds. Setting it starts the countdown. The time in sleep mode also counts.
    /// </summary>
    public double SecondsLeft
    {
        // Don't calculate with seconds since a fixed date. They are less exact, and could round a very short time to 0.
        // A handler of Ended that sets the remaining time again would then call itself endlessly.
        get => Math.Max(0, duration - (Now - startTime).TotalSeconds);
        set
        {
            startTime = Now;
            duration = value;
            shownSeconds = -1;
            UpdateText();
        }
    }

    /// <summary>
    /// Called once when the time is up. If the label is hidden at that moment, the call waits until it is visible.
    /// </summary>
    public Action? Ended { get; set; }

    void UpdateText()
    {
        var seconds = (int)Math.Ceiling(SecondsLeft);
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        Values = [MPHelper.FormatTimeLeft(seconds)];
        if (seconds == 0)
            Ended?.Invoke();
    }

    sealed class Clock(CountDown label) : Component
    {
        protected override void OnFrame() => label.UpdateText();
    }
}
