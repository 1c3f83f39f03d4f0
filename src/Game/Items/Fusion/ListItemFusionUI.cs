namespace Tolvane.QV.Items;

/// <summary>
/// The popup that fuses three copies of an item into one with the next evolution. The first selected copy is kept and
/// the other two are used up.
/// </summary>
public sealed class ListItemFusionUI : BasePopup
{
    readonly WeaponUICell[] slots = [new(216), new(180), new(180)];
    readonly ItemModel?[] listItemSelect = new ItemModel?[3];
    readonly GameStatUI gameStatDamage = new(GameStatType.Damage);
    readonly GameStatUI gameStatFireRate = new(GameStatType.FirRate);
    readonly Label hint = new("item_fusion_hint", Style.Soft);
    readonly Column itemFusionShortObj;
    readonly ItemGrid<ItemModel> list;
    readonly PriceButton btnFusion = new("item_fusion")
    {
        Kind = ButtonKind.Primary,
        Width = 440,
        Height = 160,
        IgnoresEnter = true,
    };

    public ListItemFusionUI()
    {
        btnFusion.Clicked = FusionAction;
        list = new(2, FillCell, SelectITem);
        itemFusionShortObj = new()
        {
            Gap = 20,
            CrossAlign = null,
            Children = [gameStatDamage, gameStatFireRate],
        };
        for (var i = 0; i < slots.Length; i++)
        {
            var slot = i;
            slots[i].Clicked = () => RemoveItem(slot);
        }
    }

    protected override Widget Build()
    {
        static Image Plus() => new("game:health-normal", 48) { Tint = Palette.Gold, BlocksTouches = false };
        return new PopupFrame("item_fusion", Close)
        {
            Body = new Column
            {
                Gap = 24,
                CrossAlign = null,
                Children =
                [
                    new Row { Gap = 24, Children = [slots[0], Plus(), slots[1], Plus(), slots[2]] },
                    new Widget { Height = 124, Children = [itemFusionShortObj, hint] },
                    list,
                ],
            },
            Buttons = [btnFusion],
        };
    }

    protected override void OnEnable() => LoadListItem();

    public void LoadListItem()
    {
        Array.Clear(listItemSelect);
        var weapons = Owned.listItemWeapontModel.listItemModel;
        list.Items =
        [
            .. weapons
                .Where(static item => item.numb > 0)
                .OrderBy(static item => item.itemID)
                .ThenByDescending(static item => item.evolutionLevel)
                .ThenByDescending(static item => item.level),
        ];
        UpdateSlots();
    }

    /// <summary>Selects the item to evolve.</summary>
    public void SetFusionITem(ItemModel item)
    {
        SelectITem(item);
        list.ScrollIntoView(item);
    }

    public void SelectITem(ItemModel item)
    {
        if (!ItemFusion.CanAdd(listItemSelect, item))
        {
            if (!listItemSelect.Contains(item))
                ShowHint();
            return;
        }
        listItemSelect[Array.IndexOf(listItemSelect, null)] = item;
        UpdateSlots();
    }

    void RemoveItem(int slotIndex)
    {
        listItemSelect[slotIndex] = null;
        UpdateSlots();
    }

    void UpdateSlots()
    {
        for (var i = 0; i < slots.Length; i++)
            Show(slots[i], listItemSelect[i]);
        list.UpdateCells();
        // Until three items are selected, a hint is shown instead of the stats.
        btnFusion.IsAffordable = itemFusionShortObj.Active = !listItemSelect.Contains(null);
        hint.Active = !btnFusion.IsAffordable;
        if (listItemSelect is not [{ } item, { } first, { } second])
            return;
        foreach (var stat in (GameStatUI[])[gameStatDamage, gameStatFireRate])
            stat.SetItemFusion(item, item.evolutionLevel + 1, [first, second]);
    }

    void FillCell(WeaponUICell cell, ItemModel item)
    {
        cell.ShowWithName(item);
        cell.HasCheckMark = listItemSelect.Contains(item);
        cell.IsLocked = !cell.HasCheckMark && !ItemFusion.CanAdd(listItemSelect, item);
    }

    static void Show(WeaponUICell slot, ItemModel? item)
    {
        if (item != null)
            slot.SetItemData(item);
        else
        {
            slot.Icon = null;
            slot.Level = 0;
            slot.StarCount = 0;
            slot.CornerIcon = null;
        }
    }

    static void ShowHint() => MainController.GetInstance().ShowAlertAutoHide("", "item_fusion_three");

    /// <summary>Opens the popup that presents an item after its fusion, like the content of a chest.</summary>
    internal static void ShowFusedItem(ItemModel item)
    {
        SoundManager.PlaySound(SoundManager.EvolutionSound);
        PopupManager.Open<ClaimBonusItemUI>().Show([RewardView.From(item)], "item_fused", cue: null);
    }

    public void FusionAction()
    {
        if (listItemSelect is not [{ } item, { } first, { } second])
        {
            ShowHint();
            return;
        }
        FusionConfirmation.Ask(item, item.evolutionLevel + 1, [first, second], () => Fuse(item, first, second));
    }

    void Fuse(ItemModel item, params IReadOnlyList<ItemModel> copies)
    {
        ItemFusion.Evolve(item, item.evolutionLevel + 1, copies);
        LoadListItem();
        // Select the evolved item, so that the player can continue with the next fusion.
        SetFusionITem(item);
        ShowFusedItem(item);
    }
}
