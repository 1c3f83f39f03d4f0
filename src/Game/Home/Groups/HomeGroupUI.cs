namespace Tolvane.QV.Home;

/// <summary>The popup of a group, with a card for each entry.</summary>
public sealed class HomeGroupUI : BasePopup
{
    readonly Grid cards = new()
    {
        Gap = 16,
        RowGap = 24,
        StretchesCells = true,
        WidensLastChild = true,
    };
    readonly PopupFrame frame;
    readonly Column body;

    public HomeGroupUI() =>
        frame = new("", Close)
        {
            Body = body =
                new Column
                {
                    Gap = Style.DefaultGap,
                    CrossAlign = null,
                    Children = [cards],
                },
        };

    protected override Widget Build() => frame;

    /// <summary>
    /// Opens a popup with all features in a section of the home screen. If there is only one, opens that feature
    /// directly.
    /// </summary>
    public static void Open(HomeSection section, string titleKey)
    {
        var entries = HomeEntries.GetAvailable(section);
        if (entries is [var only] && section != HomeSection.Profile)
        {
            only.Visit();
            return;
        }
        var page = PopupManager.Open<HomeGroupUI>();
        page.Fill(titleKey, entries);
        if (section == HomeSection.Profile)
            page.AddPlayerDetails();
    }

    protected override void OnFrame()
    {
        // All cards have disappeared if the player has read the last letter. Its contents cover this popup at first.
        if (PopupManager.Top == this && !cards.ChildNodes.Any(static card => card.Active))
            Close();
    }

    /// <summary>
    /// Adds the player's name and level at the top of the popup, and the time of the last cloud backup at the bottom.
    /// </summary>
    void AddPlayerDetails()
    {
        body.Add(PlayerHeader.Create()).SiblingIndex = 0;
        if (ProfileController.LastUploadText is { } uploadText)
            body.Add(new Row { Gap = 12, Children = [new Image("noto:cloud", 48), new Label(uploadText, Style.Soft)] });
    }

    void Fill(string titleKey, IReadOnlyList<HomeEntry> entries)
    {
        frame.Ribbon.TitleLabel.Text = titleKey;
        // Cards with a picture of their place are as wide as the page.
        cards.Columns = entries.Any(static entry => entry.CreateScene is not null) ? 1 : 2;
        foreach (var entry in entries)
        {
            entry.MarkCardSeen();
            cards.Add(new HomeCard(entry));
        }
        HomeCard.UpdateEverySecond(this, cards);
    }
}
