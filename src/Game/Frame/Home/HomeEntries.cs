namespace Tolvane.QV.Frame;

/// <summary>
/// The entries of the home screen. Each subsystem registers its own entries:
/// <code>HomeEntries.Register(new(HomeSection.Gifts, Feature.Wheel, Main.ShowPopupLuckySpin) { ReadyCount =
/// CountFreeSpins })</code>
/// </summary>
public static class HomeEntries
{
    static readonly List<HomeEntry> all = [];

    public static void Register(HomeEntry entry) => all.Add(entry);

    public static void Clear() => all.Clear();

    /// <summary>
    /// Returns the available entries of a section. They are sorted by the stage that unlocks them, after the entries of
    /// the season.
    /// </summary>
    public static IReadOnlyList<HomeEntry> GetAvailable(HomeSection section) =>
        [.. GetSorted(section).Where(static entry => entry.IsOpen)];

    /// <summary>Returns the entry for a feature, or null if it isn't registered.</summary>
    public static HomeEntry? Find(Feature feature) => all.Find(entry => entry.Feature == feature);

    /// <summary>
    /// Shows on a button whether a section has a new entry, and the count from <see cref="GetBadgeCount"/>.
    /// </summary>
    public static void UpdateBadge(Pressable button, HomeSection section) =>
        UpdateBadge(button, GetAvailable(section).Any(static entry => entry.IsCardUnseen), GetBadgeCount(section));

    /// <summary>
    /// Returns the number of entries in a section where the player can claim something. If the section has only one
    /// entry, returns the count of that entry.
    /// </summary>
    public static int GetBadgeCount(HomeSection section) =>
        GetAvailable(section) is var entries && entries is [var entry]
            ? entry.BadgeCount
            : entries.Count(static entry => entry.BadgeCount > 0);

    /// <summary>
    /// Shows on a button whether an entry is new, and the number of things that the player can claim there.
    /// </summary>
    /// <param name="freeOnly">
    /// Whether to leave out upgrades that the player can afford, and count only what is free.
    /// </param>
    public static void UpdateBadge(Pressable button, HomeEntry entry, bool freeOnly = false) =>
        UpdateBadge(button, entry.IsNew, freeOnly ? entry.ReadyCount() : entry.BadgeCount);

    static void UpdateBadge(Pressable button, bool isNew, int count)
    {
        button.NewBadgeText = isNew ? Texts.Localize("home_new") : "";
        button.BadgeText = count > 0 ? Numbers.Format(count) : "";
    }

    static IEnumerable<HomeEntry> GetSorted(HomeSection section) =>
        all.Where(entry => entry.Section == section)
            .OrderBy(static entry => !entry.IsFestive)
            .ThenBy(static entry => entry.Feature is { } feature ? Features.GetUnlockStage(feature) : int.MaxValue);
}
