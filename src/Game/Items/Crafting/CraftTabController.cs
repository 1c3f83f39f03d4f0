namespace Tolvane.QV.Items;

/// <summary>The workshop tab of the home screen, with a page for recipes and one for the inventory.</summary>
public sealed class CraftTabController : Component
{
    readonly SegmentedControl pages = new("craft", "craft_bag");
    readonly Widget recipes = ListItemRecipeUI.Create();
    readonly Widget bag = ListItemTabController.Create();

    public static void Register() =>
        HomeEntries.Register(
            new(HomeSection.Workshop, Feature.Workshop) { GetClaimableCount = static () => ItemsToImprove.Count() }
        );

    static IEnumerable<ItemModel> ItemsToImprove =>
        HeroEquipment.GunsToUpgrade.Union(Owned.listItemAllModel.listItemModel.Where(ItemFusion.ShouldEvolve));

    /// <summary>Returns whether an item should have a badge, which suggests an upgrade or a fusion.</summary>
    internal static bool ShouldImprove(ItemModel item) =>
        HeroEquipment.GunsToUpgrade.Contains(item) || ItemFusion.ShouldEvolve(item);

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
        // The badge of the tab counts items to improve, so open the inventory if there are any. Tutorials start at the
        // recipes.
        pages.SelectedIndex = ItemsToImprove.Any() && !Game.onTutorial ? 1 : 0;
        UpdateBadge();
    }

    public void OpenBag() => pages.SelectedIndex = 1;

    void Show(int pageIndex)
    {
        recipes.Active = pageIndex == 0;
        bag.Active = pageIndex == 1;
        UpdateBadge();
    }

    /// <summary>
    /// Updates the badge on the button of the inventory. It shows the number of items to improve, or else whether there
    /// are new items.
    /// </summary>
    void UpdateBadge()
    {
        var improvableCount = bag.Active ? 0 : ItemsToImprove.Count();
        pages[1].BadgeText = improvableCount > 0 ? Numbers.Format(improvableCount) : "";
        pages[1].NewBadgeText =
            !bag.Active && improvableCount == 0 && Game.listNewItemID.Exists(Owned.listAllItemsDB.ContainsKey)
                ? Texts.Localize("home_new")
                : "";
    }
}
