namespace Tolvane.QV.Items;

/// <summary>
/// All items of a kind, one of them large. Opened for a hero, each is compared with the one he carries and can take its place.
/// </summary>
public sealed class ChangeItemUI : BasePopup
{
    readonly WeaponDetailUI candidate;
    readonly WeaponUICell itemEquip = new(160) { Anchor = Vector2.Zero, Margin = new(872, 296, 0, 0) };
    readonly Label lblInUse = new("item_in_use", Style.Value with { Size = 32 }) { Anchor = Vector2.Zero, Margin = new(852, 466, 0, 0), Width = 200 };
    readonly Row cells = new() { Gap = 24, Along = 0 };
    readonly ScrollView strip;
    readonly PrimaryButton btnEquip = new("equip") { Height = 168, Grow = 1 };
    CharacterModel? hero;
    ItemType type;

    public ChangeItemUI()
    {
        btnEquip.Clicked = EquipAction;
        itemEquip.Clicked = () => SelectItem(itemEquip.curItems);
        strip = new(across: true) { Content = cells, Padding = new(24, 0), Height = 206 };
        candidate = new(new Well { Height = 206, Padding = new(0), Children = [strip] }, btnEquip);
    }

    public override bool IsPage => true;
    protected override Widget Build() => new() { Children = [.. CloseUp.Backdrop(), candidate, itemEquip, lblInUse, .. CloseUp.Top(HomeTab.Craft, Close)] };

    public ItemModel? curItem => candidate.curItem;

    protected override void OnCreate()
    {
        PlayerEvents.Instance.ItemsChanged += Reload;
        PlayerEvents.Instance.MoneyChanged += candidate.ReloadWeaponData;
        Until(() =>
        {
            PlayerEvents.Instance.ItemsChanged -= Reload;
            PlayerEvents.Instance.MoneyChanged -= candidate.ReloadWeaponData;
        });
    }

    /// <summary>For a hero: the strongest free item that beats his own comes first.</summary>
    public void ShowItemDetail(ItemType itemType, CharacterModel wearer)
    {
        (type, hero) = (itemType, wearer);
        Show(HeroItems.Better(wearer, itemType) ?? HeroItems.Worn(wearer, itemType) ?? Items().FirstOrDefault());
    }
    public void ShowItemDetail(ItemModel item)
    {
        (type, hero) = (item.itemType, null);
        Show(item);
    }

    void Show(ItemModel? item)
    {
        if (item == null)
        {
            Close();
            MainController.GetInstance().ShowAlert("", "item_none");
            return;
        }
        candidate.SetItemDetail(item);
        Reload();
        if (Cells.FirstOrDefault(cell => cell.curItems == item) is { } chosen) strip.Reveal(chosen);
    }

    public void SelectItem(ItemModel? item)
    {
        if (item == null) return;
        candidate.SetItemDetail(item);
        Compare();
    }

    IEnumerable<WeaponUICell> Cells => cells.All.Cast<WeaponUICell>();
    List<ItemModel> Items() => ItemSorting.By(ItemSortType.DPS, Owned.TypeList(type).listItemModel.Where(item => item.numb > 0 && (hero == null || HeroItems.Fits(item, hero))));

    void Reload()
    {
        var items = Items();
        // The places stay while an item grows under the player's finger.
        if (Cells.Select(static cell => cell.curItems).ToHashSet().SetEquals(items)) foreach (var cell in Cells) cell.ReloadData();
        else Fill(items);
        // What was shown may have been recycled or fused into another.
        if (curItem is not { } shown || !Owned.listAllItemsDB.ContainsKey(shown.counterID)) SelectItem(items.FirstOrDefault());
        else Compare();
    }

    void Fill(List<ItemModel> items)
    {
        cells.DestroyChildrenNow();
        foreach (var item in items)
        {
            var cell = cells.Add(new WeaponUICell());
            cell.SetItemData(item);
            cell.Clicked = () => SelectItem(item);
        }
    }

    void Compare()
    {
        var worn = hero == null ? null : HeroItems.Worn(hero, type);
        candidate.SetItemCompare(worn == curItem ? null : worn);
        candidate.ReloadWeaponData();
        itemEquip.SetItemData(worn);
        itemEquip.Active = lblInUse.Active = worn != null;
        DressEquip();
        foreach (var cell in Cells) cell.Chosen = cell.curItems == curItem;
    }

    /// <summary>Opened for nobody, it is offered to the hero who needs it most.</summary>
    CharacterModel? Wearer => curItem is { } item ? hero ?? HeroItems.Wearer(item) ?? HeroItems.Neediest(item) : null;
    bool IsWorn => curItem is { } item && Wearer is { } wearer && HeroItems.Worn(wearer, type) == item;

    void DressEquip()
    {
        btnEquip.Active = Wearer != null;
        btnEquip.Interactable = !IsWorn || HeroItems.CanLayDown(curItem!);
        btnEquip.Text = IsWorn ? btnEquip.Interactable ? "un_equip" : "item_in_use" : hero == null && Wearer is { } wearer ? Texts.Of("item_equip_on", Texts.Of(wearer.name)) : "equip";
        btnEquip.Name = hero != null && !IsWorn ? LessonMarks.EquipWeapon : "";
    }

    public void EquipAction()
    {
        if (curItem is not { } item || Wearer is not { } wearer) return;
        if (IsWorn)
        {
            HeroItems.LayDown(item);
            SoundManager.PlaySound(SoundManager.Failed_Equip_sfx);
            return;
        }
        HeroItems.Wear(wearer, item);
        SoundManager.PlaySound(SoundManager.Equip_sfx);
        if (hero != null) Close();
    }
}
