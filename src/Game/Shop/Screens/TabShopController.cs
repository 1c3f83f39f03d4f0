namespace Tolvane.QV.Shop;

/// <summary>
/// The shop tab. It has a page for each home entry of the shop with a <see cref="HomeEntry.CreatePage"/>. To add a
/// page, register such an entry.
/// </summary>
public sealed class TabShopController : Component
{
    readonly HomeEntry[] pages =
    [
        .. HomeEntries.GetAvailable(HomeSection.Shop).Where(static entry => entry.CreatePage is not null),
    ];
    readonly Widget?[] createdPages;
    readonly SegmentedControl choice;
    readonly Widget pageArea = new() { Grow = 1 };

    TabShopController()
    {
        createdPages = new Widget[pages.Length];
        choice = new([.. pages.Select(static page => page.NameKey)])
        {
            Margin = new(Style.PageMargin, 0),
            Changed = Show,
            Active = pages.Length > 1,
        };
    }

    public static Widget Create()
    {
        var shop = new TabShopController();
        return new Column
        {
            Gap = 8,
            CrossAlign = null,
            Components = [shop],
            Children = [shop.choice, shop.pageArea],
        };
    }

    protected override void OnEnable()
    {
        UserDetailManager.ShopVisits.Value++;
        UpdateBadges();
        choice.SelectFirstWithBadge();
        Show(choice.SelectedIndex);
        RunEverySecond(UpdateBadges);
    }

    void UpdateBadges()
    {
        for (var i = 0; i < pages.Length; i++)
            HomeEntries.UpdateBadge(choice[i], pages[i]);
    }

    /// <summary>
    /// Selects the shop page of a feature, such as the black market. Does nothing if the shop has no page for it.
    /// </summary>
    public void Open(Feature feature)
    {
        if (Array.FindIndex(pages, entry => entry.Feature == feature) is >= 0 and var index)
            choice.SelectedIndex = index;
    }

    void Show(int index)
    {
        if (pages.Length == 0)
            return;
        pages[index].Visit();
        createdPages[index] ??= pageArea.Add(pages[index].CreatePage!());
        for (var i = 0; i < createdPages.Length; i++)
            createdPages[i]?.Active = i == index;
    }
}
