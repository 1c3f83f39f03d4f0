namespace Tolvane.QV.Shop;

/// <summary>A pack that is currently offered.</summary>
/// <param name="End">The time at which the offer ends, or null if it has no end.</param>
public sealed record Offer(InAppModel Pack, DateTime? End = null)
{
    /// <summary>The seconds until the offer ends, or 0 if it has no end.</summary>
    public double SecondsLeft => End is { } end ? Math.Max(0, (end - Now).TotalSeconds) : 0;

    /// <summary>The remaining time as text, for the home screen.</summary>
    public string TimeText => MPHelper.FormatTimeLeft((int)SecondsLeft);
}
