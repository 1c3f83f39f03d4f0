namespace Tolvane.QV.Progression;

/// <summary>
/// The upper part of the hero and ally pages. It shows the fighter in front of the castle with name, rank and
/// equipment.
/// </summary>
sealed class HeroShowcase : Widget
{
    /// <summary>The distance from the top of the page to the panels below the showcase.</summary>
    public const float PanelTop = 872;
    const float FadeSeconds = 0.15f;
    static readonly (ItemType Type, float Top)[] slots =
    [
        (ItemType.Weapon, 296),
        (ItemType.Armor, 476),
        (ItemType.Artifact, 656),
    ];

    readonly HeroOutGameUI figure = new(1.79f)
    {
        Anchor = Vector2.Zero,
        Width = 900,
        Height = 848,
    };
    readonly Image imgRank = new(null, 150)
    {
        BlocksTouches = false,
        Anchor = Vector2.Zero,
        Margin = new(17, 263, 0, 0),
    };
    readonly Label lblName = new("", Style.Title with { Size = 52 });
    readonly Label _txtCP = new("", Style.Value with { Size = 30 });
    readonly Label lblClass = new("", Style.Value with { Size = 28 }) { ShrinksToFit = true };
    readonly Image imgClass = new(null, 64) { BlocksTouches = false };
    readonly Label lblLevel = new("hero_level", new(36, Palette.TitleGold, true));
    readonly Stars _itemStarUI = new(size: 42) { RelativeDistance = 0.92f };
    readonly Column title;
    readonly HeroSlot[] equipmentSlots;
    readonly LevelUpLight levelUpLight = new() { Height = 560 };
    long? shownPower;

    public HeroShowcase()
    {
        foreach (var part in DetailScreen.CreateBackdrop())
            Add(part);
        Add(levelUpLight);
        Add(figure);
        figure.Attach(new HeroMaskPreview(figure));
        figure.Attach(new Tooltip(() => (Hero?.name ?? "", Hero?.description ?? "")));
        Add(imgRank);
        Add(
            title = new Column
            {
                Active = false,
                Anchor = Vector2.Zero,
                Margin = new(152, 284, 0, 0),
                CrossAlign = 0,
                Gap = 4,
                Children = [lblName, new Row { Gap = 16, Children = [lblLevel, _itemStarUI] }, _txtCP],
            }
        );
        Add(
            new Column
            {
                Anchor = Vector2.Zero,
                Width = 164,
                Margin = new(10, 388, 0, 0),
                Children = [imgClass, lblClass],
            }
        );
        equipmentSlots =
        [
            .. slots.Select(static slot => new HeroSlot(slot.Type)
            {
                Anchor = Vector2.Zero,
                Margin = new(872, slot.Top, 0, 0),
            }),
        ];
        foreach (var slot in equipmentSlots)
            Add(slot);
    }

    public CharacterModel? Hero { get; private set; }

    /// <summary>
    /// Whether the picture of the hero is visible. Set it to false while a popup shows the same hero.
    /// </summary>
    public bool IsHeroVisible
    {
        set => figure.Active = value;
    }

    public void Show(CharacterModel hero)
    {
        if (Hero != null && Hero != hero)
        {
            figure.Alpha = 0;
            figure.FadeTo(1, FadeSeconds).InRealTime();
        }
        if (Hero != hero)
            shownPower = null;
        Hero = hero;
        Reload();
    }

    public void Reload()
    {
        if (Hero is not { } hero)
            return;
        title.Active = true;
        figure.setHeroData(hero);
        imgRank.Icon = HeroUpgrade.GetEvolution(hero).RankPicture;
        var owned = Squad.IsOwned(hero);
        lblName.Text = hero.name;
        lblLevel.Text = owned ? "hero_level" : "hero_absent";
        lblLevel.Values = owned ? [hero.level] : [];
        _itemStarUI.Filled = _itemStarUI.Total = owned ? hero.evolutionLevel : 0;
        var className = hero.characterTypes.ToString();
        imgClass.Icon = GameAssetDataManager.GetInstance().heroTypeSprAssetData.GetSprite(className) is { } icon
            ? icon
            : (Icon?)null;
        lblClass.Text = className;
        lblClass.Active = !hero.isSupport;
        imgClass.Active = !hero.isSupport;
        var power = owned ? CombatPower.Calculate(hero) : 0;
        _txtCP.Text = owned ? $"{Texts.Localize("combat_power")} {MPHelper.FormatGameMoney(power)}" : "";
        if (power > shownPower)
            _txtCP.AnimateGain(Palette.Green, Style.Value.Color);
        shownPower = power;
        ReloadSlots();
    }

    /// <summary>Updates the equipment slots and their badges.</summary>
    public void ReloadSlots()
    {
        if (Hero is not { } hero)
            return;
        foreach (var slot in equipmentSlots)
        {
            slot.Show(hero);
            slot.Active = Squad.IsOwned(hero) || slot.Icon is not null;
        }
    }

    /// <summary>Shows that the fighter has gained a level, with a light effect and a cheer.</summary>
    public void Celebrate()
    {
        levelUpLight.PlayEffect();
        if (figure.Figure is not { } body || !body.HasClip("victory"))
            return;
        body.Play("victory", loop: false);
        body.Queue("idle", loop: true);
    }
}

/// <summary>The cell of an equipment slot. It shows the equipped item, or a placeholder for the type of item.</summary>
public sealed class HeroSlot : ItemCell
{
    readonly ItemType type;

    public HeroSlot(ItemType type)
        : base(null, 160)
    {
        this.type = type;
        Name = GetTutorialTargetName(type);
    }

    /// <summary>
    /// Returns the widget name of the equipment slot for the given type of item. Tutorials use it to find the slot.
    /// </summary>
    public static string GetTutorialTargetName(ItemType itemType) =>
        itemType switch
        {
            ItemType.Weapon => TutorialTargets.WeaponSlot,
            ItemType.Armor => TutorialTargets.ArmorSlot,
            _ => TutorialTargets.ArtifactSlot,
        };

    public void Show(CharacterModel hero)
    {
        PlaceholderIcon = GameAssetDataManager.GetInstance().itemSlotSprAssetData.GetSpirte(hero.characterTypes, type)!;
        var item = HeroEquipment.FindEquipped(hero, type) ?? MainController.FindPackItem(hero, type);
        Icon = item == null ? null : new(item.sprItem);
        HasDiagonalIcon = item?.itemType == ItemType.Weapon;
        Level = item?.level ?? 0;
        Rarity = (Rarity)(item?.gameItemType ?? 0);
        var owned = Squad.IsOwned(hero);
        BadgeText = owned && HeroEquipment.HasBadge(hero, type) ? "!" : "";
        Clicked = owned ? () => MainController.ShowPopupChangeItem(type, hero) : null;
    }
}
