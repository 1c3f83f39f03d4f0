namespace Tolvane.QV.Items;

/// <summary>A recipe with its materials. Missing ones come for gems; then the hammer falls.</summary>
public sealed class DetailCraftUI : BasePopup
{
    readonly ItemCell imgItem = new(side: 276);
    readonly Label lblType = new("", Style.Soft);
    readonly Label lblMissing = new("craft_missing", Style.Soft with { Color = "#D8382F" });
    readonly Grid materials = new()
    {
        Columns = 4,
        Gap = 26,
        GapDown = 20,
        Along = 0,
    };
    readonly PriceButton btnFillMaterial = new("fill_material") { Width = 300 };
    readonly PriceButton btnCraft = new("craft")
    {
        Kind = ButtonKind.Primary,
        Width = 440,
        Height = 160,
        Name = LessonMarks.Craft,
    };

    /// <summary>The home screen shows others above the workshop.</summary>
    readonly CurrencyChip coins = new(Signs.Coins);
    readonly Row fill;
    PopupFrame frame = null!;

    public DetailCraftUI()
    {
        btnCraft.Clicked = CraftItemAction;
        btnFillMaterial.Clicked = FillAllMaterial;
        fill = new()
        {
            Gap = 24,
            Along = 1,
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
                Across = null,
                Children =
                [
                    new Column { Gap = 16, Children = [imgItem, lblType] },
                    new Well
                    {
                        Padding = new(28, 28),
                        Children =
                        [
                            new Column
                            {
                                Gap = 16,
                                Across = null,
                                Children = [materials, fill],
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
        Until(() => PlayerEvents.Instance.MoneyChanged -= Reload);
    }

    public void SetRecipeData(CraftModel recipe)
    {
        curRecipe = recipe;
        frame.Ribbon.Title.Text = recipe.name;
        ItemRecipeUI.Dress(imgItem, recipe);
        if (Game.GetItemWithId(recipe.itemID) is { } item)
        {
            lblType.Text =
                $"{Texts.Of(recipe.gameItemType.ToString())}　{(item.itemType == ItemType.Material ? Texts.Of("Material") : HeroItems.Carriers(item))}";
            if (item.itemType != ItemType.Material)
                imgItem.Add(new Tip(() => (item.name, HeroItems.Summary(item))));
        }
        btnCraft.Prices = [new(Signs.Coins, MPHelper.FormatGameMoney(recipe.coinCraft))];
        Reload();
    }

    void Reload()
    {
        coins.Amount.Text = MPHelper.FormatGameMoney(Player.money);
        if (curRecipe is not { } recipe)
            return;
        materials.DestroyChildrenNow();
        materials.Add(MaterialRecipeItemUI.Of(recipe));
        foreach (var line in recipe.listCraftItems)
            materials.Add(MaterialRecipeItemUI.Of(line));
        var price = Crafting.FillPrice(recipe);
        fill.Active = price > 0;
        if (recipe.listCraftItems.Find(static line => Crafting.Missing(line) > 0) is { } first)
            lblMissing.Values = [Crafting.Missing(first), Texts.Of(first.itemName)];
        btnFillMaterial.Prices = [new(Signs.Gems, Numbers.Of(price))];
        btnCraft.Affordable = Crafting.Refuse(recipe) is null;
    }

    public void FillAllMaterial()
    {
        if (curRecipe is not { } recipe || Crafting.FillPrice(recipe) is not (> 0 and var price))
            return;
        GemQuestion.Spend(
            "material",
            price,
            CurrencySpendSource.Other,
            () =>
            {
                SoundManager.PlaySound(SoundManager.OpenBox);
                return Crafting.Fill(recipe).Count > 0;
            },
            "craft_fill_ask"
        );
    }

    /// <summary>Everything is settled at once; then the player watches the hammer.</summary>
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
            main.ShowAlert("", Texts.Of(refusal.Term, refusal.Values));
    }
}
