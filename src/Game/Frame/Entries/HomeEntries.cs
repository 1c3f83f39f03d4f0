namespace Tolvane.QV.Frame;

/// <summary>
/// The entries of the home screen. Each subsystem registers its own entries:
/// <code>
/// HomeEntries.Register(
///     new(HomeSection.Gifts, Feature.Wheel, OpenWheel) { GetClaimableCount = static () => LuckyWheel.FreeSpins }
/// );
/// </code>
/// </summary>
public static class HomeEntries
{
    static readonly List<HomeEntry> all = [];

    public static void Register(HomeEntry entry) => all.Add(entry);

    public static void Clear() => all.Clear();

    /// <summary>
    /// Returns the entries in a section of the home screen that the player can use now. Seasonal entries are listed
    /// first, then the others in the order in which they are unlocked.
    /// </summary>
    public static IReadOnlyList<HomeEntry> GetAvailable(HomeSection section) =>
        [.. GetSorted(section).Where(static entry => entry.IsAvailable)];

    /// <summary>Returns the entry of the home screen that opens a feature, or null if there is none.</summary>
    public static HomeEntry? Find(Feature feature) => all.Find(entry => entry.Feature == feature);

    /// <summary>
    /// Updates the badges on the button of a section. The button has a "new" badge if the player hasn't seen all cards
    /// of the section, and a number badge with the result of <see cref="GetBadgeCount"/>.
    /// </summary>
    public static void UpdateBadge(Pressable button, HomeSection section) =>
        UpdateBadge(button, GetAvailable(section).Any(static entry => entry.IsCardUnseen), GetBadgeCount(section));

    /// <summary>
    /// Returns the number of entries in a section in which the player can claim something or afford an upgrade. If the
    /// section has only one entry, returns the number on its badge.
    /// </summary>
    public static int GetBadgeCount(HomeSection section)
    {
        var entries = GetAvailable(section);
        return entries.Count == 1 ? entries[0].BadgeCount : entries.Count(static entry => entry.BadgeCount > 0);
    }

    /// <summary>
    /// Updates the badges on the button of an entry: "new", and the number of things to claim there. An affordable
    /// upgrade also counts, unless <paramref name="freeOnly"/> is true.
    /// </summary>
    public static void UpdateBadge(Pressable button, HomeEntry entry, bool freeOnly = false) =>
        UpdateBadge(button, entry.IsNew, freeOnly ? entry.GetClaimableCount() : entry.BadgeCount);

    /// <summary>
    /// Returns whether a price is at most a tenth of the player's balance. A purchase can then have a badge, even if the
    /// player may be saving the currency for something else.
    /// </summary>
    public static bool IsCheap(double price, double balance) => price <= balance / 10;

    static void UpdateBadge(Pressable button, bool isNew, int count)
    {
        button.NewBadgeText = isNew ? Texts.Localize("home_new") : "";
        button.BadgeText = count > 0 ? Numbers.Format(count) : "";
    }

    static IEnumerable<HomeEntry> GetSorted(HomeSection section) =>
        all.Where(entry => entry.Section == section)
            .OrderBy(static entry => !entry.IsSeasonal)
            .ThenBy(static entry => entry.Feature is { } feature ? Features.GetRequiredStages(feature) : int.MaxValue);
}
