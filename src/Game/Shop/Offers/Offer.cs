namespace Tolvane.QV.Shop;

/// <summary>A pack that is offered now, and until when.</summary>
public sealed record Offer(InAppModel Pack, DateTime? End = null)
{
    public double Left => End is { } end ? Math.Max(0, (end - Now).TotalSeconds) : 0;

    /// <summary>For a line on the home screen.</summary>
    public string TimeText => MPHelper.FormatTimeLeft((int)Left);
}
