namespace Tolvane.QV.Frame;

/// <summary>Where things stand on the home screen: the six groups beside the city, the player's picture, and the tabs.</summary>
public enum HomeSection
{
    Gifts,
    Quests,
    Letters,
    Events,
    Challenges,
    Offers,
    Profile,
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
public sealed record HomeEntry(HomeSection Section, Icon Icon, string Name, Action? Open = null)
{
    /// <summary>It stands there from the stage that opens the feature.</summary>
    public HomeEntry(HomeSection place, Feature feature, Action? open = null)
        : this(place, Features.Get(feature).Icon ?? Icons.Star, Features.Get(feature).Name, open) => Feature = feature;

    public Feature? Feature { get; }

    /// <summary>For what comes and goes, such as letters and festivals.</summary>
    public Func<bool> IsPresent { get; init; } = static () => true;

    /// <summary>For a season only: it stands before the others, and its group wears its picture.</summary>
    public bool IsFestive { get; init; }

    /// <summary>How much can be taken now, without paying and without a video.</summary>
    public Func<int> Ready { get; init; } = static () => 0;

    /// <summary>The player has the coins for its next step. That counts on the way there, too, but chooses no page.</summary>
    public Func<bool> CanAfford { get; init; } = static () => false;
    internal int BadgeCount => Math.Max(Ready(), CanAfford() ? 1 : 0);

    /// <summary>How things stand, in a few words.</summary>
    public Func<string> StatusText { get; init; } = static () => "";

    /// <summary>The time that is left or to wait, where the player should see it pass; it is asked every second.</summary>
    public Func<string> TimeText { get; init; } = static () => "";

    /// <summary>In a tab of several pages: its own.</summary>
    public Func<Widget>? CreatePage { get; init; }

    /// <summary>The place where it happens, for a card as wide as the page.</summary>
    public Func<Widget>? CreateScene { get; init; }

    public bool IsOpen => (Feature is not { } feature || Features.IsUnlocked(feature)) && IsPresent();
    public bool IsNew => IsNotYet(SeenState.Visited);

    /// <summary>Not even its card was seen.</summary>
    internal bool IsCardUnseen => IsNotYet(SeenState.CardSeen);

    bool IsNotYet(SeenState seen) =>
        Feature is { } feature
        && Features.Get(feature).Introduction != Introduction.None
        && SeenFeatures.Get(feature) < seen;

    public void Visit()
    {
        MarkSeen(SeenState.Visited);
        Open?.Invoke();
    }

    /// <summary>Its card was seen.</summary>
    public void MarkCardSeen() => MarkSeen(SeenState.CardSeen);

    void MarkSeen(SeenState seen)
    {
        if (Feature is { } feature)
            SeenFeatures.MarkSeen(feature, seen);
    }
}
