namespace Tolvane.QV.Frame;

/// <summary>Where things stand on the home screen: the six groups beside the city, the player's picture, and the tabs.</summary>
public enum HomePlace
{
    Gifts,
    Quests,
    Letters,
    Events,
    Challenges,
    Offers,
    Me,
    Shop,
    Workshop,
    Heroes,
    Upgrade,
    Endless,
}

/// <summary>
/// One thing behind a place of the home screen: a card on the page of a group, or a part of a tab, which only adds to the
/// tab's bubble. Its subsystem registers it beside its screens, see <see cref="HomeEntries"/>.
/// </summary>
/// <param name="Name">A term.</param>
/// <param name="Open">Not needed in a tab.</param>
public sealed record HomeEntry(HomePlace Place, Sign Sign, string Name, Action? Open = null)
{
    /// <summary>It stands there from the stage that opens the feature.</summary>
    public HomeEntry(HomePlace place, Feature feature, Action? open = null)
        : this(place, Opens.Of(feature).Sign ?? Signs.Star, Opens.Of(feature).Name, open) => Feature = feature;

    public Feature? Feature { get; }

    /// <summary>For what comes and goes, such as letters and festivals.</summary>
    public Func<bool> Here { get; init; } = static () => true;

    /// <summary>For a season only: it stands before the others, and its group wears its picture.</summary>
    public bool IsFestive { get; init; }

    /// <summary>How much can be taken now, without paying and without a video.</summary>
    public Func<int> Ready { get; init; } = static () => 0;

    /// <summary>The player has the coins for its next step. That counts on the way there, too, but chooses no page.</summary>
    public Func<bool> IsPayable { get; init; } = static () => false;
    internal int Waiting => Math.Max(Ready(), IsPayable() ? 1 : 0);

    /// <summary>How things stand, in a few words.</summary>
    public Func<string> State { get; init; } = static () => "";

    /// <summary>The time that is left or to wait, where the player should see it pass; it is asked every second.</summary>
    public Func<string> Clock { get; init; } = static () => "";

    /// <summary>In a tab of several pages: its own.</summary>
    public Func<Widget>? Page { get; init; }

    /// <summary>The place where it happens, for a card as wide as the page.</summary>
    public Func<Widget>? Scene { get; init; }

    public bool IsOpen => (Feature is not { } feature || Opens.IsOpen(feature)) && Here();
    public bool IsNew => IsBelow(Seen.Visited);

    /// <summary>Not even its card was seen.</summary>
    internal bool IsUnnoticed => IsBelow(Seen.OnItsPage);

    bool IsBelow(Seen seen) =>
        Feature is { } feature
        && Opens.Of(feature).Introduction != Introduction.None
        && SeenFeatures.Of(feature) < seen;

    public void Visit()
    {
        Note(Seen.Visited);
        Open?.Invoke();
    }

    /// <summary>Its card was seen.</summary>
    public void Notice() => Note(Seen.OnItsPage);

    void Note(Seen seen)
    {
        if (Feature is { } feature)
            SeenFeatures.Raise(feature, seen);
    }
}
