namespace Tolvane.QV.Frame;

/// <summary>
/// All that the home screen leads to; what nobody has registered is not there. A line beside a subsystem's screens is enough:
/// <c>HomeEntries.Register(new(HomePlace.Gifts, Feature.Wheel, Main.ShowPopupLuckySpin) { Ready = FreeSpins })</c>.
/// </summary>
public static class HomeEntries
{
    static readonly List<HomeEntry> all = [];

    public static void Register(HomeEntry entry) => all.Add(entry);

    public static void Clear() => all.Clear();

    /// <summary>What stands at a place now, in the order in which it opens.</summary>
    public static IReadOnlyList<HomeEntry> GetAvailable(HomeSection place) =>
        [.. InOrder(place).Where(static entry => entry.IsOpen)];

    public static HomeEntry? Find(Feature feature) => all.Find(entry => entry.Feature == feature);

    /// <summary>Puts the bubble of a place on its button: that something there is new, or behind how many of its cards something can be taken.</summary>
    public static void UpdateBadge(Pressable button, HomeSection place) =>
        UpdateBadge(button, GetAvailable(place).Any(static entry => entry.IsCardUnseen), GetBadgeCount(place));

    /// <summary>What the bubble of a place counts.</summary>
    public static int GetBadgeCount(HomeSection place) =>
        GetAvailable(place) is var here && here is [var only]
            ? only.BadgeCount
            : here.Count(static entry => entry.BadgeCount > 0);

    public static void UpdateBadge(Pressable button, HomeEntry entry, bool isFree = false) =>
        UpdateBadge(button, entry.IsNew, isFree ? entry.Ready() : entry.BadgeCount);

    static void UpdateBadge(Pressable button, bool isNew, int ready)
    {
        button.NewBadgeText = isNew ? Texts.Localize("home_new") : "";
        button.BadgeText = ready > 0 ? Numbers.Format(ready) : "";
    }

    static IEnumerable<HomeEntry> InOrder(HomeSection place) =>
        all.Where(entry => entry.Section == place)
            .OrderBy(static entry => !entry.IsFestive)
            .ThenBy(static entry => entry.Feature is { } feature ? Features.GetUnlockStage(feature) : int.MaxValue);
}
