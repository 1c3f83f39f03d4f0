namespace Tolvane.QV.Home;

/// <summary>The page of a group: a card for each thing there, and one for the next to come.</summary>
public sealed class HomeGroupUI : BasePopup
{
    readonly Grid cards = new() { Gap = 16, GapDown = 24, Fills = true, WidensLast = true };
    readonly PopupFrame frame;
    readonly Column body;

    public HomeGroupUI() => frame = new("", Close) { Body = body = new Column { Gap = Style.Gap, Across = null, Children = [cards] } };

    protected override Widget Build() => frame;

    /// <summary>A page with a single card would only be in the way.</summary>
    public static void Open(HomePlace place, string name)
    {
        var (here, next) = (HomeEntries.At(place), HomeEntries.NextAt(place));
        if (here is [var only] && next is null && place != HomePlace.Me)
        {
            only.Visit();
            return;
        }
        var page = PopupManager.Open<HomeGroupUI>();
        page.Fill(name, here, next);
        if (place == HomePlace.Me) page.ShowPlayer();
    }

    /// <summary>Above the cards who he is, and below them when his save was last copied to the cloud.</summary>
    void ShowPlayer()
    {
        body.Add(PlayerHeader.Template()).SiblingIndex = 0;
        if (ProfileController.LastCopy is { } copied) body.Add(new Row { Gap = 12, Children = [new Image("noto:cloud", 48), new Label(copied, Style.Soft)] });
    }

    void Fill(string name, IReadOnlyList<HomeEntry> here, HomeEntry? next)
    {
        frame.Ribbon.Title.Text = name;
        foreach (var entry in here) entry.Notice();
        HomeCard[] all = [.. here.Select(static entry => new HomeCard(entry)), .. next is null ? [] : (HomeCard[])[new(next)]];
        // Places where one fights or celebrates show themselves, in cards as wide as the page.
        cards.Columns = Array.Exists(all, static card => card.IsWide) ? 1 : 2;
        foreach (var card in all) cards.Add(card);
        Run(HomeCard.Watch(cards));
    }
}
