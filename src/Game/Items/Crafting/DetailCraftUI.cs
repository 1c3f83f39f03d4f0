namespace Tolvane.QV.Items;

/// <summary>
/// The popup that shows a recipe with its materials. It sells missing materials for gems and crafts the item.
/// </summary>
public sealed class DetailCraftUI : BasePopup
{
    readonly ItemCell imgItem = new(side: 276);
    readonly Label lblType = new("", Style.Soft);
    readonly Label lblMissing = new("craft_missing", Style.Soft with { Color = Palette.Bad });
    readonly Grid materials = new()
    {
        Columns = 4,
        Gap = 26,
        RowGap = 20,
        HorizontalAlign = 0,
    };
    readonly PriceButton btnFillMaterial = new("fill_material") { Width = 300 };
    readonly PriceButton btnCraft = new("craft")
    {
        Kind = ButtonKind.Primary,
        Width = 440,
        Height = 160,
        Name = TutorialTargets.Craft,
    };

    /// <summary>
    /// The player's coins. They are shown here because the balances above the workshop don't include them.
    /// </summary>
    readonly CurrencyChip coins = new(Icons.Coins);
    readonly Row missingMaterialsRow;
    PopupFrame frame = null!;

    public DetailCraftUI()
    {
        btnCraft.Clicked = CraftItemAction;
        btnFillMaterial.Clicked = FillAllMaterial;
        missingMaterialsRow = new()
        {
            Gap = 24,
            MainAlign = 1,
            Children = [lblMissing, btnFillMaterial],
        };
    }

    public CraftModel? curRecipe { get; private set; }

    protected override Widget Build() =>
        frame = new PopupFrame("", Close)
        {
            Body = new Column
            {
                Gap = 20,
                CrossAlign = null,
                Children =
                [
                    new Column { Gap = 16, Children = [imgItem, lblType] },
                    new GroupBox
                    {
                        Padding = new(28, 28),
                        Children =
                        [
                            new Column
                            {
                                Gap = 16,
                                CrossAlign = null,
                                Children = [materials, missingMaterialsRow],
                            },
                        ],
                    },
                ],
            },
            Buttons = [coins, btnCraft],
        };

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += Reload;
        AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= Reload);
    }

    public void SetRecipeData(CraftModel recipe)
    {
        curRecipe = recipe;
        frame.Ribbon.TitleLabel.Text = recipe.name;
        ItemRecipeUI.ShowRecipe(imgItem, recipe);
        if (Game.GetItemWithId(recipe.itemID) is { } item)
        {
            lblType.Text =
                $"{Texts.Localize(recipe.gameItemType.ToString())}　{(item.itemType == ItemType.Material ? Texts.Localize("Material") : HeroEquipment.DescribeWearers(item))}";
            if (item.itemType != ItemType.Material)
                imgItem.Add(new Tooltip(() => (item.name, HeroEquipment.Summarize(item))));
        }
        btnCraft.Prices = [new(Icons.Coins, MPHelper.FormatGameMoney(recipe.coinCraft))];
        Reload();
    }

    void Reload()
    {
        coins.AmountLabel.Text = MPHelper.FormatGameMoney(Player.money);
        if (curRecipe is not { } recipe)
            return;
        materials.DestroyChildrenNow();
        materials.Add(MaterialRecipeItemUI.Create(recipe));
        foreach (var material in recipe.listCraftItems)
            materials.Add(MaterialRecipeItemUI.Create(material));
        var price = Crafting.GetMissingMaterialsPrice(recipe);
        missingMaterialsRow.Active = price > 0;
        if (recipe.listCraftItems.Find(static material => Crafting.GetMissingUnits(material) > 0) is { } missing)
            lblMissing.Values = [Crafting.GetMissingUnits(missing), Texts.Localize(missing.itemName)];
        btnFillMaterial.Prices = [new(Icons.Gems, Numbers.Format(price))];
        btnFillMaterial.IsAffordable = Player.diamond >= price;
        btnCraft.IsAffordable = Crafting.GetCraftRefusal(recipe) is null;
    }

    public void FillAllMaterial()
    {
        if (curRecipe is not { } recipe)
            return;
        var price = Crafting.GetMissingMaterialsPrice(recipe);
        if (price <= 0)
            return;
        PurchaseConfirmation.AskToSpendGems(
            "material",
            price,
            CurrencySpendSource.Other,
            () =>
            {
                SoundManager.PlaySound(SoundManager.OpenBox);
                return Crafting.AddMissingMaterials(recipe).Count > 0;
            },
            "craft_fill_ask"
        );
    }

    /// <summary>
    /// Crafts the item, then opens the popup with the animation. The player has the item before the animation starts.
    /// </summary>
    public void CraftItemAction()
    {
        if (curRecipe is not { } recipe)
            return;
        var refusal = Crafting.Craft(recipe);
        if (refusal is null)
        {
            Close();
            PopupManager.Open<PopupCraftReward>().Show(recipe);
            return;
        }
        var main = MainController.GetInstance();
        if (refusal == CraftRefusal.Coins)
            main.ShowAlertNoCoins();
        else if (refusal != CraftRefusal.Unknown)
            main.ShowAlert("", Texts.Localize(refusal.TextKey, refusal.Values));
    }
}
