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
    public static IReadOnlyList<HomeEntry> At(HomePlace place) =>
        [.. InOrder(place).Where(static entry => entry.IsOpen)];

    public static HomeEntry? Of(Feature feature) => all.Find(entry => entry.Feature == feature);

    /// <summary>Puts the bubble of a place on its button: that something there is new, or behind how many of its cards something can be taken.</summary>
    public static void Mark(Pressable button, HomePlace place) =>
        Mark(button, At(place).Any(static entry => entry.IsUnnoticed), Waiting(place));

    /// <summary>What the bubble of a place counts.</summary>
    public static int Waiting(HomePlace place) =>
        At(place) is var here && here is [var only] ? only.Waiting : here.Count(static entry => entry.Waiting > 0);

    public static void Mark(Pressable button, HomeEntry entry, bool isFree = false) =>
        Mark(button, entry.IsNew, isFree ? entry.Ready() : entry.Waiting);

    static void Mark(Pressable button, bool isNew, int ready)
    {
        button.NewMark = isNew ? Texts.Of("home_new") : "";
        button.News = ready > 0 ? Numbers.Of(ready) : "";
    }

    static IEnumerable<HomeEntry> InOrder(HomePlace place) =>
        all.Where(entry => entry.Place == place)
            .OrderBy(static entry => !entry.IsFestive)
            .ThenBy(static entry => entry.Feature is { } feature ? Opens.At(feature) : int.MaxValue);
}
