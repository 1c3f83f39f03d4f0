namespace Tolvane.QV.Items;

/// <summary>The workshop tab of the home screen, with a page for recipes and one for the inventory.</summary>
public sealed class CraftTabController : Component
{
    readonly SegmentedControl pages = new("craft", "craft_bag");
    readonly Widget recipes = ListItemRecipeUI.Create();
    readonly Widget bag = ListItemTabController.Create();

    public static void Register() =>
        HomeEntries.Register(
            new(HomeSection.Workshop, Feature.Workshop)
            {
                GetClaimableCount = static () => HeroEquipment.GunsToUpgrade.Count(),
            }
        );

    public static Widget Create()
    {
        var tab = new CraftTabController();
        tab.pages.Changed = tab.Show;
        tab.pages[1].Name = TutorialTargets.Bag;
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
        // The badge of the tab counts weapons to upgrade, so open the inventory if there are any. Tutorials start at the
        // recipes.
        pages.SelectedIndex = HeroEquipment.GunsToUpgrade.Count > 0 && !Game.onTutorial ? 1 : 0;
        UpdateBadge();
    }

    public void OpenBag() => pages.SelectedIndex = 1;

    void Show(int pageIndex)
    {
        recipes.Active = pageIndex == 0;
        bag.Active = pageIndex == 1;
        UpdateBadge();
    }

    void UpdateBadge()
    {
        var markedCount = Game
            .listNewItemID.Where(Owned.listAllItemsDB.ContainsKey)
            .Union(HeroEquipment.GunsToUpgrade.Select(static weapon => weapon.counterID))
            .Count();
        pages[1].BadgeText = markedCount > 0 && !bag.Active ? Numbers.Format(markedCount) : "";
    }
}
