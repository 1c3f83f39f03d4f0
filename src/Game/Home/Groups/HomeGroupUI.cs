namespace Tolvane.QV.Home;

/// <summary>The page of a group: a card for each thing there.</summary>
public sealed class HomeGroupUI : BasePopup
{
    readonly Grid cards = new()
    {
        Gap = 16,
        RowGap = 24,
        StretchesCells = true,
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
                    CrossAlign = null,
                    Children = [cards],
                },
        };

    protected override Widget Build() => frame;

    /// <summary>A page with a single card would only be in the way.</summary>
    public static void Open(HomeSection place, string name)
    {
        var here = HomeEntries.GetAvailable(place);
        if (here is [var only] && place != HomeSection.Profile)
        {
            only.Visit();
            return;
        }
        var page = PopupManager.Open<HomeGroupUI>();
        page.Fill(name, here);
        if (place == HomeSection.Profile)
            page.ShowPlayer();
    }

    /// <summary>Above the cards who he is, and below them when his save was last copied to the cloud.</summary>
    void ShowPlayer()
    {
        body.Add(PlayerHeader.Create()).SiblingIndex = 0;
        if (ProfileController.LastUploadText is { } copied)
            body.Add(new Row { Gap = 12, Children = [new Image("noto:cloud", 48), new Label(copied, Style.Soft)] });
    }

    void Fill(string name, IReadOnlyList<HomeEntry> here)
    {
        frame.Ribbon.Title.Text = name;
        // Places where one fights or celebrates show themselves, in cards as wide as the page.
        cards.Columns = here.Any(static entry => entry.CreateScene is not null) ? 1 : 2;
        foreach (var entry in here)
        {
            entry.MarkCardSeen();
            cards.Add(new HomeCard(entry));
        }
        HomeCard.KeepUpdated(this, cards);
    }
}
