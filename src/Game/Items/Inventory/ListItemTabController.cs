namespace Tolvane.QV.Items;

/// <summary>The inventory page of the workshop. It lists the player's items and has a button to sell them.</summary>
public sealed class ListItemTabController : Component
{
    static readonly ItemType[] tabs =
    [
        ItemType.All,
        ItemType.Weapon,
        ItemType.Armor,
        ItemType.Artifact,
        ItemType.Material,
    ];
    static readonly string[] orders = ["item_sort_power", "item_sort_level", "item_sort_stars", "item_sort_kind"];

    readonly ListItemUIController list = new();
    readonly SegmentedControl kinds = new(TypeIcons) { Grow = 1 };
    readonly Button sort = new(orders[0], "game:plain-arrow") { Width = 230 };

    /// <summary>
    /// The icons of the buttons that filter a list by type: all items, weapons, armour, artifacts and materials.
    /// </summary>
    internal static ReadOnlySpan<string> TypeIcons =>
        new[]
        {
            "noto:package",
            "weapons/03-six-shooter",
            "items/202-light-vest",
            "items/408-silver-ring",
            "items/602-wood",
        };

    public static Widget Create()
    {
        var inventory = new ListItemTabController();
        inventory.kinds.Changed = inventory.SetCurTab;
        inventory.sort.Clicked = inventory.SelectNextOrder;
        var sell = new Button("sell")
        {
            Width = 200,
            Clicked = static () => PopupManager.Open<SellItemController>().ShowItems(),
        };
        return new()
        {
            Components = [inventory],
            Children =
            [
                CreatePage(new Row { Gap = 16, Children = [inventory.kinds, inventory.sort, sell] }, inventory.list),
            ],
        };
    }

    /// <summary>
    /// Creates a page with a row of controls at the top, and a panel that contains <paramref name="panelContent"/>
    /// below.
    /// </summary>
    internal static Column CreatePage(Row controls, params Parts<Node> panelContent) =>
        new()
        {
            Gap = 20,
            CrossAlign = null,
            Children =
            [
                controls,
                new Panel
                {
                    Grow = 1,
                    Padding = new(20, 18, 20, 26),
                    Children = panelContent,
                },
            ],
        };

    protected override void OnCreate()
    {
        PlayerEvents.Instance.ItemsChanged += list.LoadListItem;
        AddCleanup(() => PlayerEvents.Instance.ItemsChanged -= list.LoadListItem);
    }

    protected override void OnEnable()
    {
        // Show all types, so that the items with badges are visible.
        kinds.SelectedIndex = 0;
        list.LoadListItem();
        // Tutorials may highlight the first items.
        if (!Game.onTutorial)
            list.ScrollToSuggestedItem();
    }

    public void SetCurTab(int typeIndex) => list.Show(tabs[typeIndex]);

    public void SelectNextOrder()
    {
        var next = ((int)list.itemSortType + 1) % orders.Length;
        sort.Text = orders[next];
        list.ReloadItem((ItemSortType)next);
    }
}
