namespace Tolvane.QV.Items;

/// <summary>
/// The page of an item, with a list of all items of the same type. If the page is opened for a hero, each item is
/// compared with the equipped one and can replace it.
/// </summary>
public sealed class ChangeItemUI : BasePopup
{
    readonly WeaponDetailUI candidate;
    readonly WeaponUICell itemEquip = new(160) { Anchor = Vector2.Zero, Margin = new(872, 296, 0, 0) };
    readonly Label lblInUse = new("item_in_use", Style.Value with { Size = 32 })
    {
        Anchor = Vector2.Zero,
        Margin = new(852, 466, 0, 0),
        Width = 200,
    };
    readonly ScrollList<ItemModel> itemList;
    readonly PrimaryButton btnEquip = new("equip") { Height = 168, Grow = 1 };
    readonly Widget[] header;
    CharacterModel? hero;
    ItemType type;

    public ChangeItemUI()
    {
        header = DetailScreen.CreateHeader(HomeTab.Craft, Close);
        btnEquip.Clicked = EquipAction;
        itemEquip.Clicked = () => SelectItem(itemEquip.curItems);
        itemList = new(
            () => new ItemGridCell<ItemModel>(FillCell, SelectItem),
            new(WeaponUICell.DefaultSize),
            isHorizontal: true
        )
        {
            Gap = 24,
            Padding = new(24, 0),
            Height = 206,
        };
        candidate = new(
            new GroupBox
            {
                Height = 206,
                Padding = new(0),
                Children = [itemList],
            },
            btnEquip
        );
    }

    public override bool FillsWindow => true;

    protected override Widget Build() =>
        new() { Children = [.. DetailScreen.CreateBackdrop(), candidate, itemEquip, lblInUse, .. header] };

    public ItemModel? curItem => candidate.curItem;

    protected override void OnCreate()
    {
        PlayerEvents.Instance.ItemsChanged += Reload;
        PlayerEvents.Instance.MoneyChanged += candidate.ReloadWeaponData;
        AddCleanup(() =>
        {
            PlayerEvents.Instance.ItemsChanged -= Reload;
            PlayerEvents.Instance.MoneyChanged -= candidate.ReloadWeaponData;
        });
    }

    /// <summary>
    /// Opens the page for a hero's slot and selects the suggested item. During a tutorial, selects the item that is the
    /// strongest without upgrades.
    /// </summary>
    public void ShowItemDetail(ItemType itemType, CharacterModel wearer)
    {
        type = itemType;
        hero = wearer;
        candidate.Hero = wearer;
        Show(
            (
                Game.onTutorial
                    ? HeroEquipment.FindStrongerItem(wearer, itemType)
                    : HeroEquipment.SuggestItem(wearer, itemType)
            )
                ?? HeroEquipment.FindEquipped(wearer, itemType)
                ?? GetItems().FirstOrDefault()
        );
    }

    /// <summary>Opens the page for an item, without a hero.</summary>
    public void ShowItemDetail(ItemModel item)
    {
        type = item.itemType;
        hero = null;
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
        // Weapons are upgraded with scrap and everything else with coins, so show the matching balances.
        header[0].Get<PlayerController>()!.ShowTab(type == ItemType.Weapon ? HomeTab.Craft : HomeTab.Fight);
        candidate.SetItemDetail(item);
        Reload();
        itemList.ScrollTo(SelectedIndex);
    }

    /// <summary>The index of the selected item in the list, or the list's length if it isn't there.</summary>
    int SelectedIndex => itemList.Items.TakeWhile(item => item != curItem).Count();

    public void SelectItem(ItemModel? item)
    {
        if (item == null)
            return;
        candidate.SetItemDetail(item);
        UpdateComparison();
    }

    List<ItemModel> GetItems() =>
        ItemSorting.Sort(
            ItemSortType.DPS,
            Owned
                .GetItemsOfType(type)
                .listItemModel.Where(item => item.numb > 0 && (hero == null || HeroEquipment.Fits(item, hero)))
        );

    void Reload()
    {
        var items = GetItems();
        var selectedIndex = SelectedIndex;
        // Keep the order of the list while the player upgrades an item.
        if (!items.ToHashSet().SetEquals(itemList.Items))
        {
            itemList.Items = items;
            // A fusion makes the selected item stronger and moves it up in the list.
            if (SelectedIndex < items.Count)
                itemList.ScrollTo(SelectedIndex);
        }
        // The selected item may have been sold, recycled or used up by a fusion. Select the next one, so that the player
        // can sell several in a row.
        if (curItem is { } shown && Owned.listAllItemsDB.ContainsKey(shown.counterID))
            UpdateComparison();
        else if (items.Count > 0)
            SelectItem(items[Math.Min(selectedIndex, items.Count - 1)]);
        else
            Close();
    }

    void FillCell(WeaponUICell cell, ItemModel item)
    {
        cell.SetItemData(item);
        cell.IsSelected = item == curItem;
    }

    void UpdateComparison()
    {
        var equipped = hero == null ? null : HeroEquipment.FindEquipped(hero, type);
        candidate.SetItemCompare(equipped == curItem ? null : equipped);
        candidate.ReloadWeaponData();
        itemEquip.SetItemData(equipped);
        itemEquip.Active = lblInUse.Active = equipped != null;
        UpdateEquipButton();
        itemList.RefreshCells();
    }

    /// <summary>
    /// The heroes and allies to which the player can give the selected item. If the page was opened for one hero,
    /// others are left out.
    /// </summary>
    List<CharacterModel> PossibleWearers
    {
        get
        {
            if (curItem is not { } item)
                return [];
            if (hero is null)
                return HeroEquipment.GetPossibleWearers(item);
            var canWear = HeroEquipment.FindEquipped(hero, type) != item && HeroEquipment.CanEquip(hero, item);
            return canWear ? [hero] : [];
        }
    }

    /// <summary>
    /// The hero or ally that wears the selected item, or null if it is unequipped. If the page was opened for one hero,
    /// other wearers are ignored.
    /// </summary>
    CharacterModel? Wearer =>
        curItem is { } item && HeroEquipment.FindWearer(item) is { } wearer && (hero is null || hero == wearer)
            ? wearer
            : null;
    bool CanUnequip => Wearer is not null && HeroEquipment.CanUnequip(curItem!);

    void UpdateEquipButton()
    {
        var wearers = PossibleWearers;
        var canUnequip = candidate.HasWideUpgradeButtons = CanUnequip;
        (btnEquip.Kind, btnEquip.Width, btnEquip.Grow) = canUnequip
            ? (ButtonKind.Secondary, 300, 0)
            : (ButtonKind.Primary, default(float?), 1);
        btnEquip.Active = wearers.Count > 0 || curItem is { IsEquipped: true };
        btnEquip.IsInteractable = canUnequip || wearers.Count > 0;
        btnEquip.Text = canUnequip
            ? "un_equip"
            : wearers switch
            {
                [] => "item_in_use",
                [var only] when hero is null => Texts.Localize("item_equip_on", Texts.Localize(only.name)),
                _ when hero is null => "item_give",
                _ => "equip",
            };
        btnEquip.Name = hero is not null && wearers.Count > 0 ? TutorialTargets.EquipWeapon : "";
    }

    public void EquipAction()
    {
        if (curItem is not { } item)
            return;
        if (CanUnequip)
        {
            HeroEquipment.Unequip(item);
            SoundManager.PlaySound(SoundManager.Failed_Equip_sfx);
        }
        else if (PossibleWearers is [var only])
            EquipOn(item, only);
        else if (PossibleWearers is { Count: > 1 } wearers)
            PopupManager
                .Open<ChooseFighterUI>()
                .Show(
                    "item_give_to",
                    wearers,
                    Wearer,
                    wearer => EquipOn(item, wearer),
                    getNote: wearer =>
                        $"{Texts.Localize("combat_power")} {FormatPowerChange(CombatPower.CalculateWith(wearer, item) - CombatPower.Calculate(wearer))}"
                );
    }

    /// <summary>
    /// Returns how combat power changes if <paramref name="newWearer"/> takes the item. There is one entry for the new
    /// wearer and, if the item is equipped, one for the current wearer.
    /// </summary>
    static IEnumerable<(CharacterModel Hero, long OldPower, long NewPower)> GetPowerChanges(
        ItemModel item,
        CharacterModel newWearer
    )
    {
        yield return (newWearer, CombatPower.Calculate(newWearer), CombatPower.CalculateWith(newWearer, item));
        if (HeroEquipment.FindWearer(item) is { } giver)
            yield return (
                giver,
                CombatPower.Calculate(giver),
                HeroEquipment.FindSwapItem(newWearer, item) is { } swapItem
                    ? CombatPower.CalculateWith(giver, swapItem)
                    : CombatPower.CalculateWithout(giver, item)
            );
    }

    /// <summary>
    /// Equips an item on a hero or an ally, and shows how combat power changes. If the total combat power would drop,
    /// the player must confirm first.
    /// </summary>
    void EquipOn(ItemModel item, CharacterModel newWearer)
    {
        var changes = GetPowerChanges(item, newWearer).ToArray();
        var summary = string.Join(
            '\n',
            changes.Select(static change =>
                Texts.Localize(
                    "item_given",
                    Texts.Localize(change.Hero.name),
                    FormatPower(change.OldPower),
                    FormatPower(change.NewPower)
                )
            )
        );
        var isWeaker = changes.Sum(static change => change.NewPower - change.OldPower) < 0;
        var potential = isWeaker ? GunPotential.Estimate(newWearer, item) : null;
        if (isWeaker)
            MainController.GetInstance().ShowPopupConfirm("", GetQuestion(), "item_weaker_yes", Equip, null, "cancel");
        else
            Equip();

        string GetQuestion() =>
            changes is [var (wearer, oldPower, newPower)]
                ? $"{potential}\n{Texts.Localize("item_weaker", Texts.Localize(wearer.name), FormatPower(oldPower), FormatPower(newPower))}".TrimStart()
                : summary;
        void Equip()
        {
            HeroEquipment.Equip(newWearer, item);
            SoundManager.PlaySound(SoundManager.Equip_sfx);
            // If the item was chosen for its potential, stay on the page so that the player can upgrade it.
            if (hero is not null && potential is null)
                Close();
            if (hero is null || changes.Length > 1)
                MainController.GetInstance().ShowAlertAutoHide("", summary);
        }
    }

    static string FormatPower(long power) => MPHelper.FormatGameMoney(power);

    static string FormatPowerChange(long power) => (power < 0 ? "−" : "+") + FormatPower(Math.Abs(power));
}
