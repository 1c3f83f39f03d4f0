namespace Tolvane.QV.Events;

/// <summary>A season with its own event. It is repeated every year, according to the game's clock.</summary>
/// <param name="From">The first day of the season.</param>
/// <param name="Until">The last day of the season, which is included.</param>
public sealed record Festival(Feature Feature, (int Month, int Day) From, (int Month, int Day) Until)
{
    public static readonly Festival Halloween =
            new(Feature.Halloween, (10, 18), (11, 3))
            {
                Flyer = "flyers/bird-bat",
                FlyerSound = "bat",
                CaughtIcon = "noto:candy",
                Hint = "halloween_bats",
                Music = "home-halloween",
                GetPackIds = static () => IAPOfferManager.GetInstance().GetFestivalPackIds(isChristmas: false),
            },
        Christmas =
            new(Feature.Christmas, (12, 6), (1, 6))
            {
                Flyer = "flyers/bird-reindeer",
                CaughtIcon = "flyers/bird-reindeer",
                Hint = "xmas_hint",
                Music = "home-christmas",
                GetPackIds = static () => IAPOfferManager.GetInstance().GetFestivalPackIds(isChristmas: true),
            };

    static readonly Festival[] all = [Halloween, Christmas];

    /// <summary>The running festival in which the player can take part, or null.</summary>
    public static Festival? Active =>
        Array.Find(all, static festival => festival.IsRunning && Features.IsUnlocked(festival.Feature));

    /// <summary>The figure of the creature that flies across the screen.</summary>
    public required string Flyer { get; init; }

    /// <summary>The sound that is played when a creature appears, or null.</summary>
    public string? FlyerSound { get; init; }

    /// <summary>The icon of the things that the player collects by catching creatures.</summary>
    public required Icon CaughtIcon { get; init; }

    /// <summary>The localisation key of the message that announces the creatures.</summary>
    public required string Hint { get; init; }

    /// <summary>The music on the home screen.</summary>
    public required string Music { get; init; }

    /// <summary>A callback that returns the IDs of the packs that are sold during the festival.</summary>
    public required Func<int[]> GetPackIds { get; init; }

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
