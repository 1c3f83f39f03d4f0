namespace Tolvane.QV.Home;

/// <summary>The page of a group: a card for each thing there.</summary>
public sealed class HomeGroupUI : BasePopup
{
    readonly Grid cards = new()
    {
        Gap = 16,
        GapDown = 24,
        Fills = true,
        WidensLast = true,
    };
    readonly PopupFrame frame;
    readonly Column body;

    public HomeGroupUI() =>
        frame = new("", Close)
        {
            Body = body =
                new Column
                {
                    Gap = Style.Gap,
                    Across = null,
                    Children = [cards],
                },
        };

    protected override Widget Build() => frame;

    /// <summary>A page with a single card would only be in the way.</summary>
    public static void Open(HomePlace place, string name)
    {
        var here = HomeEntries.At(place);
        if (here is [var only] && place != HomePlace.Me)
        {
            only.Visit();
            return;
        }
        var page = PopupManager.Open<HomeGroupUI>();
        page.Fill(name, here);
        if (place == HomePlace.Me)
            page.ShowPlayer();
    }

    /// <summary>Above the cards who he is, and below them when his save was last copied to the cloud.</summary>
    void ShowPlayer()
    {
        body.Add(PlayerHeader.Template()).SiblingIndex = 0;
        if (ProfileController.LastCopy is { } copied)
            body.Add(new Row { Gap = 12, Children = [new Image("noto:cloud", 48), new Label(copied, Style.Soft)] });
    }

    void Fill(string name, IReadOnlyList<HomeEntry> here)
    {
        frame.Ribbon.Title.Text = name;
        // Places where one fights or celebrates show themselves, in cards as wide as the page.
        cards.Columns = here.Any(static entry => entry.Scene is not null) ? 1 : 2;
        foreach (var entry in here)
        {
            entry.Notice();
            cards.Add(new HomeCard(entry));
        }
        HomeCard.Watch(this, cards);
    }
}
