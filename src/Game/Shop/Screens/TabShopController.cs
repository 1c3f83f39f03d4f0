namespace Tolvane.QV.Shop;

/// <summary>
/// The shop tab. Its pages are the home entries of the shop that have one: whoever sells something there registers it with
/// <see cref="HomeEntry.Page"/>.
/// </summary>
public sealed class TabShopController : Component
{
    readonly HomeEntry[] pages = [.. HomeEntries.At(HomePlace.Shop).Where(static entry => entry.Page is not null)];
    readonly Widget?[] made;
    readonly Choice choice;
    readonly Widget place = new() { Grow = 1 };

    TabShopController()
    {
        made = new Widget[pages.Length];
        choice = new([.. pages.Select(static page => page.Name)])
        {
            Margin = new(Style.PageMargin, 0),
            Changed = Show,
            Active = pages.Length > 1,
        };
    }

    public static Widget Template()
    {
        var shop = new TabShopController();
        return new Column
        {
            Gap = 8,
            Across = null,
            Components = [shop],
            Children = [shop.choice, shop.place],
        };
    }

    protected override void OnEnable()
    {
        UserDetailManager.ShopVisits.Value++;
        Mark();
        choice.FollowNews();
        Show(choice.Chosen);
        EachSecond(Mark);
    }

    void Mark()
    {
        for (var i = 0; i < pages.Length; i++)
            HomeEntries.Mark(choice[i], pages[i]);
    }

    /// <summary>Whatever page was seen last.</summary>
    public void Open(Feature page)
    {
        if (Array.FindIndex(pages, one => one.Feature == page) is >= 0 and var place)
            choice.Chosen = place;
    }

    void Show(int chosen)
    {
        if (pages.Length == 0)
            return;
        pages[chosen].Visit();
        made[chosen] ??= place.Add(pages[chosen].Page!());
        for (var i = 0; i < made.Length; i++)
            made[i]?.Active = i == chosen;
    }
}
