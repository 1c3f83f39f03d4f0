namespace Tolvane.QV.Events;

/// <summary>A season with an event of its own. It comes every year, by the game's clock.</summary>
/// <param name="Flyer">The creature that flies by and is counted.</param>
/// <param name="CaughtIcon">What a caught one brings: candy, or itself.</param>
/// <param name="Hint">Tells who sees the first one what to do.</param>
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

    /// <summary>The one that the player can take part in now.</summary>
    public static Festival? Active =>
        ((Festival[])[Halloween, Christmas]).FirstOrDefault(static festival =>
            festival.IsRunning && Features.IsUnlocked(festival.Feature)
        );

    public bool IsRunning => WasRunning(Current.Now);

    public bool WasRunning(DateTime then) => SecondsLeft(then) > 0;

    /// <summary>0 outside the season, which may reach into the next year.</summary>
    int SecondsLeft(DateTime now)
    {
        foreach (var year in (ReadOnlySpan<int>)[now.Year - 1, now.Year])
        {
            DateTime begin = new(year, From.Month, From.Day);
            DateTime end = new DateTime(year + (Until.Month < From.Month ? 1 : 0), Until.Month, Until.Day).AddDays(1);
            if (now >= begin && now < end)
                return (int)(end - now).TotalSeconds;
        }
        return 0;
    }

    /// <summary>How long it still lasts, in the player's language.</summary>
    public string Left => MPHelper.FormatTimeLeft(SecondsLeft(Current.Now));
}
