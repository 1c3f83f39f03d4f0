namespace Tolvane.QV.Items;

/// <summary>
/// All items of a kind, one of them large. Opened for a hero, each is compared with the one he carries and can take its place.
/// </summary>
public sealed class ChangeItemUI : BasePopup
{
    readonly WeaponDetailUI candidate;
    readonly WeaponUICell itemEquip = new(160) { Anchor = Vector2.Zero, Margin = new(872, 296, 0, 0) };
    readonly Label lblInUse = new("item_in_use", Style.Value with { Size = 32 }) { Anchor = Vector2.Zero, Margin = new(852, 466, 0, 0), Width = 200 };
    readonly ScrollList<ItemModel> strip;
    readonly PrimaryButton btnEquip = new("equip") { Height = 168, Grow = 1 };
    readonly Widget[] top;
    CharacterModel? hero;
    ItemType type;

    public ChangeItemUI()
    {
        top = CloseUp.Top(HomeTab.Craft, Close);
        btnEquip.Clicked = EquipAction;
        itemEquip.Clicked = () => SelectItem(itemEquip.curItems);
        strip = new(() => new ItemSpot<ItemModel>(Dress, SelectItem), new(WeaponUICell.Usual), across: true) { Gap = 24, Padding = new(24, 0), Height = 206 };
        candidate = new(new Well { Height = 206, Padding = new(0), Children = [strip] }, btnEquip);
    }

    public override bool IsPage => true;
    protected override Widget Build() => new() { Children = [.. CloseUp.Backdrop(), candidate, itemEquip, lblInUse, .. top] };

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

    /// <summary>For a hero: what he should get comes first. Lessons end with the strongest of today.</summary>
    public void ShowItemDetail(ItemType itemType, CharacterModel wearer)
    {
        (type, hero, candidate.Hero) = (itemType, wearer, wearer);
        Show((Game.onTutorial ? HeroItems.Better(wearer, itemType) : HeroItems.Next(wearer, itemType)) ?? HeroItems.Worn(wearer, itemType) ?? Items().FirstOrDefault());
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
        // Coins raise everything but weapons.
        top[0].Get<PlayerController>()!.ShowTab(type == ItemType.Weapon ? HomeTab.Craft : HomeTab.Fight);
        candidate.SetItemDetail(item);
        Reload();
        strip.ScrollTo(strip.Items.TakeWhile(other => other != item).Count());
    }

    public void SelectItem(ItemModel? item)
    {
        if (item == null) return;
        candidate.SetItemDetail(item);
        Compare();
    }

    List<ItemModel> Items() => ItemSorting.By(ItemSortType.DPS, Owned.TypeList(type).listItemModel.Where(item => item.numb > 0 && (hero == null || HeroItems.Fits(item, hero))));

    void Reload()
    {
        var items = Items();
        // The places stay while an item grows under the player's finger.
        if (!items.ToHashSet().SetEquals(strip.Items)) strip.Items = items;
        // What was shown may have been recycled or fused into another.
        if (curItem is not { } shown || !Owned.listAllItemsDB.ContainsKey(shown.counterID)) SelectItem(items.FirstOrDefault());
        else Compare();
    }

    void Dress(WeaponUICell cell, ItemModel item)
    {
        cell.SetItemData(item);
        cell.Chosen = item == curItem;
    }

    void Compare()
    {
        var worn = hero == null ? null : HeroItems.Worn(hero, type);
        candidate.SetItemCompare(worn == curItem ? null : worn);
        candidate.ReloadWeaponData();
        itemEquip.SetItemData(worn);
        itemEquip.Active = lblInUse.Active = worn != null;
        DressEquip();
        strip.ShowAgain();
    }

    /// <summary>Opened for nobody, an item can be given to whoever can carry it.</summary>
    List<CharacterModel> Takers => curItem is not { } item ? [] : hero is null ? HeroItems.Takers(item) : HeroItems.Worn(hero, type) == item ? [] : [hero];
    CharacterModel? Wearer => curItem is { } item && HeroItems.Wearer(item) is { } wearer && (hero is null || hero == wearer) ? wearer : null;
    bool LaysDown => Wearer is not null && HeroItems.CanLayDown(curItem!);

    void DressEquip()
    {
        var takers = Takers;
        var carried = candidate.IsCarried = LaysDown;
        (btnEquip.Kind, btnEquip.Width, btnEquip.Grow) = carried ? (ButtonKind.Secondary, 300, 0) : (ButtonKind.Primary, default(float?), 1);
        btnEquip.Active = Wearer is not null || takers.Count > 0;
        btnEquip.Interactable = carried || takers.Count > 0;
        btnEquip.Text = carried ? "un_equip" : takers switch
        {
            [] => "item_in_use",
            [var only] when hero is null => Texts.Of("item_equip_on", Texts.Of(only.name)),
            _ when hero is null => "item_give",
            _ => "equip",
        };
        btnEquip.Name = hero is not null && takers.Count > 0 ? LessonMarks.EquipWeapon : "";
    }

    public void EquipAction()
    {
        if (curItem is not { } item) return;
        if (LaysDown)
        {
            HeroItems.LayDown(item);
            SoundManager.PlaySound(SoundManager.Failed_Equip_sfx);
        }
        else if (Takers is [var only]) Give(item, only);
        else if (Takers is { Count: > 1 } takers) PopupManager.Open<ChooseFighterUI>().Show("item_give_to", takers, Wearer, taker => Give(item, taker), note: taker => $"{Texts.Of("combat_power")} {Change(CombatPower.With(taker, item) - CombatPower.Of(taker))}");
    }

    /// <summary>Whoever gets an item is told what it changes, and asked first where it makes him weaker, be it only until it is raised.</summary>
    void Give(ItemModel item, CharacterModel taker)
    {
        var (now, then) = (CombatPower.Of(taker), CombatPower.With(taker, item));
        var prospect = then < now ? GunProspect.Of(taker, item) : null;
        if (then < now) MainController.GetInstance().ShowPopupConfirm("", $"{prospect}\n{Texts.Of("item_weaker", Texts.Of(taker.name), Power(now), Power(then))}".TrimStart(), "item_weaker_yes", Wear, null, "cancel");
        else Wear();

        void Wear()
        {
            HeroItems.Wear(taker, item);
            SoundManager.PlaySound(SoundManager.Equip_sfx);
            if (hero is null) MainController.GetInstance().ShowAlertAutoHide("", Texts.Of("item_given", Texts.Of(taker.name), Power(now), Power(then)));
            // What he got for its future is raised here.
            else if (prospect is null) Close();
        }
    }
    static string Power(long power) => MPHelper.FormatGameMoney(power);
    static string Change(long power) => (power < 0 ? "−" : "+") + Power(Math.Abs(power));
}
