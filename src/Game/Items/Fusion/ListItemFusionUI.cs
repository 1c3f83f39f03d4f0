namespace Tolvane.QV.Items;

/// <summary>Three equal items make one of the next evolution. The first one picked stays, the other two are used up.</summary>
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
    };

    public ListItemFusionUI()
    {
        btnFusion.Clicked = FusionAction;
        list = new(2, Dress, SelectITem);
        itemFusionShortObj = new()
        {
            Gap = 20,
            Across = null,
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
        static Image Plus() => new("game:health-normal", 48) { Tint = Palette.Gold, Solid = false };
        return new PopupFrame("item_fusion", Close)
        {
            Body = new Column
            {
                Gap = 24,
                Across = null,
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
        Check();
    }

    /// <summary>Begins with an item.</summary>
    public void SetFusionITem(ItemModel item)
    {
        SelectITem(item);
        list.Reveal(item);
    }

    public void SelectITem(ItemModel item)
    {
        if (!ItemFusion.Joins(listItemSelect, item))
        {
            if (!listItemSelect.Contains(item))
                Explain();
            return;
        }
        listItemSelect[Array.IndexOf(listItemSelect, null)] = item;
        Check();
    }

    void RemoveItem(int slot)
    {
        listItemSelect[slot] = null;
        Check();
    }

    void Check()
    {
        for (var i = 0; i < slots.Length; i++)
            Show(slots[i], listItemSelect[i]);
        list.ShowAgain();
        // What it takes stands there until it is chosen, then what it brings.
        btnFusion.Affordable = itemFusionShortObj.Active = !listItemSelect.Contains(null);
        hint.Active = !btnFusion.Affordable;
        if (listItemSelect is not [{ } item, { } first, { } second])
            return;
        foreach (var stat in (GameStatUI[])[gameStatDamage, gameStatFireRate])
            stat.SetItemFusion(item, item.evolutionLevel + 1, [first, second]);
    }

    void Dress(WeaponUICell cell, ItemModel item)
    {
        cell.ShowNamed(item);
        cell.Ticked = listItemSelect.Contains(item);
        cell.Locked = !cell.Ticked && !ItemFusion.Joins(listItemSelect, item);
    }

    static void Show(WeaponUICell slot, ItemModel? item)
    {
        if (item != null)
            slot.SetItemData(item);
        else
        {
            slot.Sign = null;
            slot.Level = 0;
            slot.Stars = 0;
            slot.Corner = null;
        }
    }

    static void Explain() => MainController.GetInstance().ShowAlertAutoHide("", "item_fusion_three");

    /// <summary>What has come of it appears in the light like the content of a chest.</summary>
    internal static void Reveal(ItemModel item)
    {
        SoundManager.PlaySound(SoundManager.EvolutionSound);
        PopupManager.Open<ClaimBonusItemUI>().Show([RewardView.Of(item)], "item_fused", cue: null);
    }

    public void FusionAction()
    {
        if (listItemSelect is not [{ } item, { } first, { } second])
        {
            Explain();
            return;
        }
        FusionQuestion.Ask(item, item.evolutionLevel + 1, [first, second], () => Fuse(item, first, second));
    }

    void Fuse(ItemModel item, params IReadOnlyList<ItemModel> copies)
    {
        ItemFusion.Evolve(item, item.evolutionLevel + 1, copies);
        LoadListItem();
        // Ready to be the first of the next three.
        SetFusionITem(item);
        Reveal(item);
    }
}
