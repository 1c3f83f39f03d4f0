namespace Tolvane.QV.Items;

/// <summary>
/// All items of a kind, one of them large. Opened for a hero, each is compared with the one he carries and can take its place.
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
        strip = new(() => new ItemSpot<ItemModel>(Dress, SelectItem), new(WeaponUICell.Usual), across: true)
        {
            Gap = 24,
            Padding = new(24, 0),
            Height = 206,
        };
        candidate = new(
            new Well
            {
                Height = 206,
                Padding = new(0),
                Children = [strip],
            },
            btnEquip
        );
    }

    public override bool IsPage => true;

    protected override Widget Build() =>
        new() { Children = [.. CloseUp.Backdrop(), candidate, itemEquip, lblInUse, .. top] };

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
        type = itemType;
        hero = wearer;
        candidate.Hero = wearer;
        Show(
            (Game.onTutorial ? HeroItems.Better(wearer, itemType) : HeroItems.Next(wearer, itemType))
                ?? HeroItems.Worn(wearer, itemType)
                ?? Items().FirstOrDefault()
        );
    }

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
        // Coins raise everything but weapons.
        top[0].Get<PlayerController>()!.ShowTab(type == ItemType.Weapon ? HomeTab.Craft : HomeTab.Fight);
        candidate.SetItemDetail(item);
        Reload();
        strip.ScrollTo(strip.Items.TakeWhile(other => other != item).Count());
    }

    public void SelectItem(ItemModel? item)
    {
        if (item == null)
            return;
        candidate.SetItemDetail(item);
        Compare();
    }

    List<ItemModel> Items() =>
        ItemSorting.By(
            ItemSortType.DPS,
            Owned
                .TypeList(type)
                .listItemModel.Where(item => item.numb > 0 && (hero == null || HeroItems.Fits(item, hero)))
        );

    void Reload()
    {
        var items = Items();
        // The places stay while an item grows under the player's finger.
        if (!items.ToHashSet().SetEquals(strip.Items))
            strip.Items = items;
        // What was shown may have been recycled or fused into another.
        if (curItem is not { } shown || !Owned.listAllItemsDB.ContainsKey(shown.counterID))
            SelectItem(items.FirstOrDefault());
        else
            Compare();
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
    List<CharacterModel> Takers =>
        curItem is not { } item ? []
        : hero is null ? HeroItems.Takers(item)
        : HeroItems.Worn(hero, type) == item || !HeroItems.CanTake(hero, item) ? []
        : [hero];
    CharacterModel? Wearer =>
        curItem is { } item && HeroItems.Wearer(item) is { } wearer && (hero is null || hero == wearer) ? wearer : null;
    bool LaysDown => Wearer is not null && HeroItems.CanLayDown(curItem!);

    void DressEquip()
    {
        var takers = Takers;
        var carried = candidate.IsCarried = LaysDown;
        (btnEquip.Kind, btnEquip.Width, btnEquip.Grow) = carried
            ? (ButtonKind.Secondary, 300, 0)
            : (ButtonKind.Primary, default(float?), 1);
        btnEquip.Active = takers.Count > 0 || curItem is { IsCarried: true };
        btnEquip.Interactable = carried || takers.Count > 0;
        btnEquip.Text = carried
            ? "un_equip"
            : takers switch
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
        if (curItem is not { } item)
            return;
        if (LaysDown)
        {
            HeroItems.LayDown(item);
            SoundManager.PlaySound(SoundManager.Failed_Equip_sfx);
        }
        else if (Takers is [var only])
            Give(item, only);
        else if (Takers is { Count: > 1 } takers)
            PopupManager
                .Open<ChooseFighterUI>()
                .Show(
                    "item_give_to",
                    takers,
                    Wearer,
                    taker => Give(item, taker),
                    note: taker =>
                        $"{Texts.Of("combat_power")} {Change(CombatPower.With(taker, item) - CombatPower.Of(taker))}"
                );
    }

    /// <summary>The power of who gets the item, and of who gives it away.</summary>
    static IEnumerable<(CharacterModel Who, long Now, long Then)> Changes(ItemModel item, CharacterModel taker)
    {
        yield return (taker, CombatPower.Of(taker), CombatPower.With(taker, item));
        if (HeroItems.Wearer(item) is { } giver)
            yield return (
                giver,
                CombatPower.Of(giver),
                HeroItems.InExchange(taker, item) is { } other
                    ? CombatPower.With(giver, other)
                    : CombatPower.Without(giver, item)
            );
    }

    /// <summary>The player is told what it changes, and asked first where it makes the one or both together weaker, be it only until it is raised.</summary>
    void Give(ItemModel item, CharacterModel taker)
    {
        var changes = Changes(item, taker).ToArray();
        var told = string.Join(
            '\n',
            changes.Select(static one =>
                Texts.Of("item_given", Texts.Of(one.Who.name), Power(one.Now), Power(one.Then))
            )
        );
        var isWeaker = changes.Sum(static one => one.Then - one.Now) < 0;
        var prospect = isWeaker ? GunProspect.Of(taker, item) : null;
        if (isWeaker)
            MainController.GetInstance().ShowPopupConfirm("", Question(), "item_weaker_yes", Wear, null, "cancel");
        else
            Wear();

        string Question() =>
            changes is [var (who, now, then)]
                ? $"{prospect}\n{Texts.Of("item_weaker", Texts.Of(who.name), Power(now), Power(then))}".TrimStart()
                : told;
        void Wear()
        {
            HeroItems.Wear(taker, item);
            SoundManager.PlaySound(SoundManager.Equip_sfx);
            // What he got for its future is raised here.
            if (hero is not null && prospect is null)
                Close();
            if (hero is null || changes.Length > 1)
                MainController.GetInstance().ShowAlertAutoHide("", told);
        }
    }

    static string Power(long power) => MPHelper.FormatGameMoney(power);

    static string Change(long power) => (power < 0 ? "−" : "+") + Power(Math.Abs(power));
}
