namespace Tolvane.QV.Shop;

/// <summary>A pack that is currently offered.</summary>
/// <param name="End">The time at which the offer ends, or null if it has no end.</param>
public sealed record Offer(InAppModel Pack, DateTime? End = null)
{
    /// <summary>The number of seconds until the offer ends. 0 if it has ended or has no time limit.</summary>
    public double SecondsLeft => End is { } end ? Math.Max(0, (end - Now).TotalSeconds) : 0;

    /// <summary>
    /// The time until the offer ends as text, such as "1 d 13 h". It is "00" if the offer has ended or has no time
    /// limit.
    /// </summary>
    public string TimeLeftText => MPHelper.FormatTimeLeft((int)SecondsLeft);
}
