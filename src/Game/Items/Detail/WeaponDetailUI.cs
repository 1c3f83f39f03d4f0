namespace Tolvane.QV.Items;

/// <summary>
/// The details of an item, with its picture, its stats, and the buttons to upgrade, fuse, recycle, sell or buy it.
/// </summary>
public sealed partial class WeaponDetailUI : Widget
{
    const float PanelTop = 788;
    static readonly string[] classes = ["gun_hg", "gun_smg", "gun_sg", "gun_ar", "gun_sr", "gun_missile", "gun_scifi"];

    readonly Image imgWeapon = new() { BlocksTouches = false, Anchor = new(0.5f, 0.5f) };
    readonly Image imgRank = new(null, 150)
    {
        BlocksTouches = false,
        Anchor = Vector2.Zero,
        Margin = new(17, 263, 0, 0),
    };
    readonly Label lblName = new("", Style.Title with { Size = 52 });
    readonly Label lblLevel = new("item_level", new(36, Palette.TitleGold, true));
    readonly Label lblItemType = new("", Style.Tiny) { ShrinksToFit = true, PrefersTwoLines = true };
    readonly Stars itemStarUI = new(size: 42) { RelativeDistance = 0.92f };
    readonly GameStatUI[] gameStats = [.. Enum.GetValues<GameStatType>().Select(static type => new GameStatUI(type))];
    readonly GameItemDetail statList = new();
    readonly Column bars;
    readonly Label lblDes = new("", Style.Soft)
    {
        ShrinksToFit = true,
        PrefersTwoLines = true,
        Grow = 1,
    };
    readonly ResearchSkilItemUI perk = new();
    readonly EntryButton btnFusion;
    readonly EntryButton btnQuickFusion;
    readonly EntryButton btnRecycle;
    readonly EntryButton btnSell;
    readonly EntryButton btnBuy;
    readonly PriceButton btnUpgradeVipToken = new("level_up", new Price(Icons.Ticket, "1"))
    {
        Width = 216,
        Height = 168,
    };
    readonly PriceButton btnUpgradeScrap = new("level_up")
    {
        Width = 216,
        Height = 168,
        Name = TutorialTargets.UpgradeWeapon,
    };
    readonly ItemUpgradeController itemUpgrade;
    readonly Label hint = new("item_hold", Style.Small);
    readonly Label lblShots = new("", Style.Soft) { IsLiteral = true, ShrinksToFit = true };
    readonly Label lblProspect = new("", Style.Soft with { Color = Palette.Good })
    {
        IsLiteral = true,
        ShrinksToFit = true,
    };
    readonly Button btnMaxLevel = new("max_level")
    {
        Width = 456,
        Height = 168,
        ReplacesOtherButton = true,
    };
    readonly LevelUpLight effects = new() { Height = 788 };
    GunPotential? prospect;

    /// <summary>Creates the widget for a page.</summary>
    /// <param name="pageContent">
    /// A widget of the page, placed between the buttons for the item and those for upgrades.
    /// </param>
    /// <param name="mainButton">The main button of the page, placed next to the upgrades.</param>
    public WeaponDetailUI(Widget pageContent, Button mainButton)
    {
        btnUpgradeVipToken.Clicked = UpgradeByVipToken;
        btnUpgradeScrap.Clicked = UpgradeAction;
        btnUpgradeScrap.HoldAction = AutoUpgradeAction;
        btnMaxLevel.Clicked = OpenFusion;
        // Holding the button stops when the price has doubled, or at the level that the hint below suggests.
        btnUpgradeScrap.GetPriceAndBalance = () =>
            (
                Math.Max(curItem!.NextLevelPrice, prospect is { IsAffordable: true } ? prospect.NextLevelPrice / 2 : 0),
                Player.scrap
            );
        itemUpgrade = new(upgrade => TryUpgrade(upgrade, Icons.Coins));
        btnFusion = new("noto:puzzle-piece", "item_fusion", FusionItem, onCream: true) { Grow = 1 };
        btnQuickFusion = new("noto:magic-wand", "item_quick_fusion", QuickFusionAction, onCream: true) { Grow = 1 };
        btnRecycle = new("noto:recycling-symbol", "item_recycle", RecycleAction, onCream: true) { Grow = 1 };
        btnSell = new(Icons.Coins, "sell", SellAction, onCream: true) { Grow = 1 };
        btnBuy = new(Icons.Gems, "item_buy", BuyItemAction, onCream: true) { Grow = 1 };
        bars = new()
        {
            Gap = 2,
            CrossAlign = null,
            Children = [.. gameStats],
        };
        Add(
            new Widget
            {
                Anchor = Vector2.Zero,
                Width = 900,
                Height = 1160,
                Children =
                [
                    new Rays("#FFFBE8A0")
                    {
                        Width = 800,
                        Height = 800,
                        Anchor = new(0.5f, 0.5f),
                    },
                    imgWeapon,
                ],
            }
        );
        Add(imgRank);
        Add(
            new Column
            {
                Anchor = Vector2.Zero,
                Width = 700,
                Margin = new(152, 284, 0, 0),
                CrossAlign = 0,
                Gap = 4,
                Children = [lblName, new Row { Gap = 16, Children = [lblLevel, itemStarUI, lblItemType] }],
            }
        );
        Add(effects);
        Add(
            new Panel
            {
                Anchor = new(0.5f, 0),
                Width = 1000,
                Height = 1092,
                Margin = new(0, PanelTop, 0, 0),
                Padding = new(32, 30),
                Children =
                [
                    new Column
                    {
                        Gap = 12,
                        CrossAlign = null,
                        MainAlign = 0,
                        Children =
                        [
                            new Widget
                            {
                                Height = 366,
                                Padding = new(12, 0),
                                Children =
                                [
                                    new Column
                                    {
                                        Gap = 8,
                                        CrossAlign = null,
                                        MainAlign = 0,
                                        Children = [bars, lblShots, statList, lblDes, perk],
                                    },
                                ],
                            },
                            new Row
                            {
                                Height = 168,
                                Children = [btnFusion, btnQuickFusion, btnRecycle, btnSell, btnBuy],
                            },
                            pageContent,
                            new Column
                            {
                                Gap = 4,
                                CrossAlign = null,
                                Children =
                                [
                                    new Row
                                    {
                                        Gap = 24,
                                        Children =
                                        [
                                            btnUpgradeVipToken,
                                            btnUpgradeScrap,
                                            itemUpgrade,
                                            btnMaxLevel,
                                            mainButton,
                                        ],
                                    },
                                    lblProspect,
                                    hint,
                                ],
                            },
                        ],
                    },
                ],
            }
        );
    }

    /// <summary>
    /// Returns a localised message that names the hero that wears the item or, if it is unequipped, the heroes that
    /// could wear it.
    /// </summary>
    static string DescribeWearer(ItemModel item) =>
        HeroEquipment.FindWearer(item) is { } wearer
            ? Texts.Localize("item_carried", Texts.Localize(wearer.name))
            : HeroEquipment.DescribeWearers(item);

    /// <summary>
    /// Returns localised strings about the shots of a gun, such as the number of enemies that one shot can hit.
    /// </summary>
    IEnumerable<string> DescribeShots(ItemModel gun)
    {
        if (gun.bulletModel.rangeAoe > 0)
            yield return Texts.Localize("gun_blast");
        else
            yield return gun.bulletModel.numbTarget > 1
                ? Texts.Localize("gun_targets", gun.bulletModel.numbTarget)
                : Texts.Localize("gun_target");
        if ((Hero ?? HeroEquipment.FindWearer(gun)) is { reloads: true })
            yield return Texts.Localize("gun_magazine", gun.numbBullet, MPHelper.FormatShort(gun.ReloadSeconds));
    }

    /// <summary>The hero that the page was opened for, or null.</summary>
    public CharacterModel? Hero { get; set; }
    public ItemModel? curItem { get; private set; }

    /// <summary>
    /// Whether the upgrade buttons fill the rest of their row. Set it to true if the main button is small, because it
    /// only unequips the item.
    /// </summary>
    public bool HasWideUpgradeButtons
    {
        set =>
            (itemUpgrade.Width, itemUpgrade.Grow) = value
                ? (default(float?), 1)
                : (ItemUpgradeController.DefaultWidth, 0);
    }

    /// <summary>The item that the bars compare with, or null.</summary>
    public ItemModel? itemCompare { get; private set; }

    public void SetItemCompare(ItemModel? comparedItem) => itemCompare = comparedItem;

    public void SetItemDetail(ItemModel item)
    {
        curItem = item;
        var isWeapon = item.itemType == ItemType.Weapon;
        imgWeapon.Icon = item.sprItem;
        imgWeapon.Width = isWeapon ? 720 : 420;
        imgWeapon.Height = isWeapon ? 720 : 420;
        imgWeapon.Rotation = isWeapon ? -14 : 0;
        lblName.Text = item.name;
        bars.Active = isWeapon;
        lblShots.Active = isWeapon;
        statList.Active = !isWeapon;
        lblDes.Active = !isWeapon;
        lblDes.Text = item.description;
        btnBuy.Button.Text = MPHelper.FormatGameMoney(item.gemUnlock);
        btnFusion.Active = isWeapon;
        btnRecycle.Active = isWeapon;
        btnSell.Active = !isWeapon;
        var price = ItemSale.GetPrice(item).Prices.First();
        btnSell.Button.Picture.Icon = price.Icon;
        btnSell.Button.Text = "+" + price.Amount;
        ReloadWeaponData();
    }

    public void ReloadWeaponData()
    {
        if (curItem is not { } item)
            return;
        var isWeapon = item.itemType == ItemType.Weapon;
        lblItemType.Text =
            (isWeapon ? Texts.Localize(classes[(int)item.weaponType]) + "　" : "") + DescribeWearer(item);
        imgRank.Icon = item.CurrentEvolution.RankPicture;
        lblLevel.Values = [item.level];
        itemStarUI.Filled = item.evolutionLevel;
        itemStarUI.Total = item.evolutionLevel;
        ReloadCompareData();
        if (isWeapon)
            lblShots.Text = string.Join("　", DescribeShots(item));
        if (statList.Active)
            statList.SetItemDetail(item);
        btnUpgradeScrap.Active = btnUpgradeVipToken.Active = isWeapon && !item.IsMaxLevel;
        itemUpgrade.Active = !isWeapon && !item.IsMaxLevel;
        btnMaxLevel.Active = item.IsMaxLevel;
        hint.Active = !item.IsMaxLevel;
        // An item with another star has a higher maximum level, so this button leads to the fusion.
        btnMaxLevel.IsInteractable = !item.IsMaxEvolution;
        if (itemUpgrade.Active)
            itemUpgrade.SetItemDetail(item);
        var price = item.NextLevelPrice;
        btnUpgradeScrap.Prices = [new(Icons.Scrap, MPHelper.FormatGameMoney(price))];
        btnUpgradeScrap.IsAffordable = price <= Player.scrap;
        btnUpgradeScrap.BadgeText = HeroEquipment.GunsToUpgrade.Contains(item) ? "!" : "";
        btnUpgradeVipToken.IsAffordable = Player.goldenStar > 0;
        btnQuickFusion.BadgeText = ItemFusion.CanEvolve(item) ? "!" : "";
        prospect = Hero is { } hero ? GunPotential.Estimate(hero, item) : GunPotential.Estimate(item);
        lblProspect.Active = prospect is not null;
        lblProspect.Text =
            Hero is null && prospect is not null ? $"{Texts.Localize(prospect.Hero.name)}　{prospect}" : $"{prospect}";
        perk.Show(ReSearchSkillManager.GetInstance().GetSaveReSearchSkillWithITem(item));
    }

    public void ReloadCompareData()
    {
        if (curItem is { itemType: ItemType.Weapon } item)
            foreach (var bar in gameStats)
                bar.SetItemStat(item, itemCompare);
    }
}
