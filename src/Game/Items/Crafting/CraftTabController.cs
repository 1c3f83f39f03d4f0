namespace Tolvane.QV.Items;

/// <summary>The workshop: a page of the home screen with the recipes, and behind them the bag.</summary>
public sealed class CraftTabController : Component
{
    readonly SegmentedControl pages = new("craft", "craft_bag");
    readonly Widget recipes = ListItemRecipeUI.Create();
    readonly Widget bag = ListItemTabController.Create();

    public static void Register() =>
        HomeEntries.Register(
            new(HomeSection.Workshop, Feature.Workshop) { Ready = static () => HeroEquipment.MarkedForUpgrade.Count() }
        );

    public static Widget Create()
    {
        var tab = new CraftTabController();
        tab.pages.Changed = tab.Show;
        tab.pages[1].Name = LessonTargets.Bag;
        tab.bag.Active = false;
        return new()
        {
            Components = [tab],
            Children =
            [
                new Column
                {
                    Gap = 20,
                    CrossAlign = null,
                    Margin = new(40, 6, 40, 44),
                    Children = [tab.pages, new Widget { Grow = 1, Children = [tab.recipes, tab.bag] }],
                },
            ],
        };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.ItemsChanged += UpdateBadge;
        AddCleanup(() => PlayerEvents.Instance.ItemsChanged -= UpdateBadge);
    }

    protected override void OnEnable()
    {
        // The mark on the tab means weapons, and lessons begin at the recipes.
        pages.SelectedIndex = HeroEquipment.CheapToUpgrade.Any() && !Game.onTutorial ? 1 : 0;
        UpdateBadge();
    }

    public void OpenBag() => pages.SelectedIndex = 1;

    void Show(int page)
    {
        recipes.Active = page == 0;
        bag.Active = page == 1;
        UpdateBadge();
    }

    void UpdateBadge() =>
        pages[1].BadgeText =
            Game
                .listNewItemID.Where(Owned.listAllItemsDB.ContainsKey)
                .Union(HeroEquipment.MarkedForUpgrade.Select(static weapon => weapon.counterID))
                .Count()
                is > 0
                    and var marked
            && !bag.Active
                ? Numbers.Format(marked)
                : "";
}
