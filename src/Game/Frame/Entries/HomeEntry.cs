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
    /// A callback that returns whether the entry is currently offered. Set it for entries that are only sometimes
    /// offered, such as those of seasonal events.
    /// </summary>
    public Func<bool> IsOffered { get; init; } = static () => true;

    /// <summary>
    /// Whether the entry belongs to a seasonal event, such as Halloween. It is then listed first, and the button of its
    /// section shows its icon.
    /// </summary>
    public bool IsSeasonal { get; init; }

    /// <summary>
    /// A callback that returns the number of rewards that the player can claim now without paying or watching a video.
    /// </summary>
    public Func<int> GetClaimableCount { get; init; } = static () => 0;

    /// <summary>
    /// A callback that returns whether the player can afford an upgrade on the entry's page. If so, the entry has a
    /// badge even if there is nothing to claim.
    /// </summary>
    public Func<bool> CanAffordUpgrade { get; init; } = static () => false;

    /// <summary>The number on the entry's badge, or 0 if the entry has no badge.</summary>
    internal int BadgeCount => Math.Max(GetClaimableCount(), CanAffordUpgrade() ? 1 : 0);

    /// <summary>A callback that returns a short status message for the entry's card, or an empty string.</summary>
    public Func<string> GetStatusText { get; init; } = static () => "";

    /// <summary>
    /// A callback that returns the remaining time or the waiting time for the entry's card, or an empty string. Called
    /// every second.
    /// </summary>
    public Func<string> GetTimeText { get; init; } = static () => "";

    /// <summary>
    /// A callback that creates the page of the entry, if the entry belongs to a tab with several pages. Null for all
    /// other entries.
    /// </summary>
    public Func<Widget>? CreatePage { get; init; }

    /// <summary>
    /// A callback that creates a picture or an animation that fills the entry's card, which is then as wide as the
    /// page. Null for a normal card.
    /// </summary>
    public Func<Widget>? CreateScene { get; init; }

    /// <summary>Whether the player has unlocked the entry and it is currently offered.</summary>
    public bool IsAvailable => (Feature is not { } feature || Features.IsUnlocked(feature)) && IsOffered();

    /// <summary>
    /// Whether the player hasn't opened the entry yet, so that it has a "new" badge. Always false if the entry has no
    /// feature, or one without an <see cref="Introduction"/>.
    /// </summary>
    public bool IsNew => IsSeenStateBelow(SeenState.Visited);

    /// <summary>
    /// Whether the player hasn't seen the entry's card on the home screen yet. Always false if the entry has no
    /// feature, or one without an <see cref="Introduction"/>.
    /// </summary>
    internal bool IsCardUnseen => IsSeenStateBelow(SeenState.CardSeen);

    bool IsSeenStateBelow(SeenState state) =>
        Feature is { } feature
        && Features.Get(feature).Introduction != Introduction.None
        && SeenFeatures.Get(feature) < state;

    /// <summary>
    /// Opens the screen of the entry, and records that the player has visited it. <see cref="IsNew"/> is then false.
    /// </summary>
    public void Visit()
    {
        MarkSeen(SeenState.Visited);
        Open?.Invoke();
    }

    /// <summary>
    /// Records that the player has seen the entry's card on the home screen. <see cref="IsCardUnseen"/> is then false.
    /// </summary>
    public void MarkCardSeen() => MarkSeen(SeenState.CardSeen);

    void MarkSeen(SeenState state)
    {
        if (Feature is { } feature)
            SeenFeatures.MarkSeen(feature, state);
    }
}
