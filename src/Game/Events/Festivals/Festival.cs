namespace Tolvane.QV.Events;

/// <summary>A season with its own event. It is repeated every year, according to the game's clock.</summary>
/// <param name="Flyer">The figure of the creature that flies across the screen.</param>
/// <param name="CaughtIcon">The icon of the things that the player collects by catching creatures.</param>
/// <param name="Hint">The localisation key of the message that announces the creatures.</param>
/// <param name="From">The first day of the season.</param>
/// <param name="Until">The last day of the season, which is included.</param>
public sealed record Festival(
    Feature Feature,
    string Flyer,
    Icon CaughtIcon,
    string Hint,
    (int Month, int Day) From,
    (int Month, int Day) Until
)
{
    public static readonly Festival Halloween =
            new(Feature.Halloween, "flyers/bird-bat", "noto:candy", "halloween_bats", (10, 18), (11, 3)),
        Christmas =
            new(Feature.Christmas, "flyers/bird-reindeer", "flyers/bird-reindeer", "xmas_hint", (12, 6), (1, 6));

    /// <summary>The running festival in which the player can take part, or null.</summary>
    public static Festival? Active =>
        ((Festival[])[Halloween, Christmas]).FirstOrDefault(static festival =>
            festival.IsRunning && Features.IsUnlocked(festival.Feature)
        );

    public bool IsRunning => IsRunningAt(Current.Now);

    /// <summary>Returns whether the festival takes place at the given time.</summary>
    public bool IsRunningAt(DateTime time) => GetSecondsLeft(time) > 0;

    /// <summary>
    /// Returns the seconds from <paramref name="time"/> until the festival ends, or 0 if it isn't running at that time.
    /// </summary>
    int GetSecondsLeft(DateTime time)
    {
        foreach (var year in (ReadOnlySpan<int>)[time.Year - 1, time.Year])
        {
            DateTime begin = new(year, From.Month, From.Day);
            DateTime end = new DateTime(year + (Until.Month < From.Month ? 1 : 0), Until.Month, Until.Day).AddDays(1);
            if (time >= begin && time < end)
                return (int)(end - time).TotalSeconds;
        }
        return 0;
    }

    /// <summary>The time until the festival ends, as text in the player's language.</summary>
    public string TimeLeftText => MPHelper.FormatTimeLeft(GetSecondsLeft(Current.Now));
}
