namespace Tolvane.QV.Frame;

/// <summary>
/// The parts of the home screen with entries: the six groups next to the city, the player's profile, and the tabs.
/// </summary>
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
/// An entry of the home screen. In a group, it is a card on the group's page. In a tab, it only adds to the badge of
/// the tab. To register an entry, use <see cref="HomeEntries"/>.
/// </summary>
/// <param name="NameKey">The localisation key of the name.</param>
/// <param name="Open">Opens the screen of the entry. Can be null in a tab.</param>
public sealed record HomeEntry(HomeSection Section, Icon Icon, string NameKey, Action? Open = null)
{
    /// <summary>
    /// Creates an entry that appears when the player unlocks a feature. Its icon and name are those of the feature.
    /// </summary>
    public HomeEntry(HomeSection section, Feature feature, Action? open = null)
        : this(section, Features.Get(feature).Icon ?? Icons.Star, Features.Get(feature).NameKey, open) =>
        Feature = feature;

    public Feature? Feature { get; }

    /// <summary>
    /// Returns whether the entry is currently available. Set it for temporary entries, such as letters and festivals.
    /// </summary>
    public Func<bool> IsPresent { get; init; } = static () => true;

    /// <summary>
    /// Whether the entry belongs to a season. It is listed before the others, and its group shows its icon.
    /// </summary>
    public bool IsFestive { get; init; }

    /// <summary>
    /// Returns the number of things that the player can claim now without paying or watching a video.
    /// </summary>
    public Func<int> ReadyCount { get; init; } = static () => 0;

    /// <summary>
    /// Returns whether the player has enough coins for the next upgrade. If so, the entry has a badge even if there is
    /// nothing to claim.
    /// </summary>
    public Func<bool> CanAfford { get; init; } = static () => false;

    /// <summary>The number on the entry's badge. 0 if it has none.</summary>
    internal int BadgeCount => Math.Max(ReadyCount(), CanAfford() ? 1 : 0);

    /// <summary>Returns the status of the entry in a few words, or an empty text.</summary>
    public Func<string> StatusText { get; init; } = static () => "";

    /// <summary>
    /// Returns the time that remains or that the player must wait, or an empty text. Called every second.
    /// </summary>
    public Func<string> TimeText { get; init; } = static () => "";

    /// <summary>Creates the page of the entry, if it is in a tab with several pages.</summary>
    public Func<Widget>? CreatePage { get; init; }

    /// <summary>
    /// Creates the scene on the entry's card. The card is then as wide as the page. Null for a normal card.
    /// </summary>
    public Func<Widget>? CreateScene { get; init; }

    /// <summary>Whether the entry is unlocked and currently available.</summary>
    public bool IsOpen => (Feature is not { } feature || Features.IsUnlocked(feature)) && IsPresent();

    /// <summary>Whether the player hasn't opened the entry yet. If so, it has a "new" badge.</summary>
    public bool IsNew => IsSeenStateBelow(SeenState.Visited);

    /// <summary>Whether the player hasn't seen the entry's card yet.</summary>
    internal bool IsCardUnseen => IsSeenStateBelow(SeenState.CardSeen);

    bool IsSeenStateBelow(SeenState state) =>
        Feature is { } feature
        && Features.Get(feature).Introduction != Introduction.None
        && SeenFeatures.Get(feature) < state;

    /// <summary>Marks the entry as visited and opens its screen.</summary>
    public void Visit()
    {
        MarkSeen(SeenState.Visited);
        Open?.Invoke();
    }

    /// <summary>Marks the entry's card as seen.</summary>
    public void MarkCardSeen() => MarkSeen(SeenState.CardSeen);

    void MarkSeen(SeenState state)
    {
        if (Feature is { } feature)
            SeenFeatures.MarkSeen(feature, state);
    }
}
