namespace Tolvane.QV.Items;

/// <summary>The inventory: a page of the home screen.</summary>
public sealed class ListItemTabController : Component
{
    static readonly ItemType[] tabs = [ItemType.All, ItemType.Weapon, ItemType.Armor, ItemType.Artifact, ItemType.Material];
    static readonly string[] orders = ["item_sort_power", "item_sort_level", "item_sort_stars", "item_sort_kind"];

    readonly ListItemUIController list = new();
    readonly Choice kinds = new("noto:package", "noto:crossed-swords", "noto:safety-vest", "noto:ring", "noto:wood") { Grow = 1 };
    readonly Button sort = new(orders[0], "game:plain-arrow") { Width = 260 };

    public static void Register() => HomeEntries.Register(new(HomePlace.Workshop, Feature.Workshop));

    public static Widget Template()
    {
        var inventory = new ListItemTabController();
        inventory.kinds.Changed = inventory.SetCurTab;
        inventory.sort.Clicked = inventory.NextOrder;
        return new()
        {
            Components = [inventory],
            Children =
            [
                new Column
                {
                    Gap = 20, Across = null, Margin = new(40, 6, 40, 44),
                    Children =
                    [
                        new Row { Gap = 24, Children = [inventory.kinds, inventory.sort] },
                        new Panel { Grow = 1, Padding = new(20, 18, 20, 26), Children = [inventory.list] },
                    ],
                },
            ],
        };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.ItemsChanged += list.LoadListItem;
        Until(() => PlayerEvents.Instance.ItemsChanged -= list.LoadListItem);
    }
    protected override void OnEnable() => list.LoadListItem();

    public void SetCurTab(int tab) => list.Show(tabs[tab]);
    public void NextOrder()
    {
        var next = ((int)list.itemSortType + 1) % orders.Length;
        sort.Text = orders[next];
        list.ReloadItem((ItemSortType)next);
    }
}
