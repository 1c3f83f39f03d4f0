namespace Tolvane.QV.Items;

/// <summary>The workshop: a page of the home screen with the recipes, and behind them the bag.</summary>
public sealed class CraftTabController : Component
{
    readonly Choice pages = new("craft", "craft_bag");
    readonly Widget recipes = ListItemRecipeUI.Template();
    readonly Widget bag = ListItemTabController.Template();

    public static void Register() =>
        HomeEntries.Register(
            new(HomePlace.Workshop, Feature.Workshop) { Ready = static () => HeroItems.MarkedToRaise.Count() }
        );

    public static Widget Template()
    {
        var tab = new CraftTabController();
        tab.pages.Changed = tab.Show;
        tab.pages[1].Name = LessonMarks.Bag;
        tab.bag.Active = false;
        return new()
        {
            Components = [tab],
            Children =
            [
                new Column
                {
                    Gap = 20,
                    Across = null,
                    Margin = new(40, 6, 40, 44),
                    Children = [tab.pages, new Widget { Grow = 1, Children = [tab.recipes, tab.bag] }],
                },
            ],
        };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.ItemsChanged += CountNews;
        Until(() => PlayerEvents.Instance.ItemsChanged -= CountNews);
    }

    protected override void OnEnable()
    {
        // The mark on the tab means weapons, and lessons begin at the recipes.
        pages.Chosen = HeroItems.CheapToRaise.Any() && !Game.onTutorial ? 1 : 0;
        CountNews();
    }

    public void OpenBag() => pages.Chosen = 1;

    void Show(int page)
    {
        recipes.Active = page == 0;
        bag.Active = page == 1;
        CountNews();
    }

    void CountNews() =>
        pages[1].News =
            Game
                .listNewItemID.Where(Owned.listAllItemsDB.ContainsKey)
                .Union(HeroItems.MarkedToRaise.Select(static weapon => weapon.counterID))
                .Count()
                is > 0
                    and var marked
            && !bag.Active
                ? Numbers.Of(marked)
                : "";
}
