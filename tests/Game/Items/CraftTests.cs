using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Tests;

/// <summary>Tests for crafting from recipes and selling items.</summary>
public sealed class CraftTests : TestHost
{
    const int Gun = 3;
    const int Gear = 601;
    const int Wood = 604;

    public CraftTests() => Ringwall.Register();

    static CraftManager Recipes => CraftManager.GetInstance();

    static CraftModel GetRecipe(int id = Gun) => Recipes.GetCraftModelByID(id)!;

    static void Give(Kind kind, int id, int count = 1, int level = 1) =>
        Reward.Give([new(kind, count, id, Level: level)], CurrencySource.Other);

    static int CountOwned(int id) => Recipes.GetAvailableUnits(id);

    [Fact]
    public void RefusedCraftReportsReasonAndSpendsNothing()
    {
        var recipe = GetRecipe();
        Player.money = 0;
        Assert.Equal(CraftRefusal.Unknown, Crafting.Craft(recipe));
        Give(Kind.Recipe, Gun);
        Assert.Equal(CraftRefusal.Coins, Crafting.Craft(recipe));
        Player.money = recipe.coinCraft;
        Assert.Equal("craft_none", Crafting.Craft(recipe)!.TextKey);
        Give(Kind.Material, Gear);
        Assert.Equal(("craft_short", 2), (Crafting.Craft(recipe)!.TextKey, Crafting.Craft(recipe)!.Values[0]));
        Assert.Equal(
            (recipe.coinCraft, 1, 1),
            ((int)Player.money, CountOwned(Gear), Owned.GetCraftDBModel(Gun)!.craftNumb)
        );
        Owned.GetCraftDBModel(Gun)!.craftNumb = 0;
        Assert.Equal("craft_need_recipe", Crafting.Craft(recipe)!.TextKey);
    }

    [Fact]
    public void GemsBuyMissingMaterialsForCrafting()
    {
        Scenes.Current.Attach(new EmptyScene());
        Player.Tutorial = 5;
        Give(Kind.Recipe, Gun);
        Give(Kind.Material, Gear);
        Give(Kind.Material, Wood, 2);
        var recipe = GetRecipe();
        Player.money = recipe.coinCraft;
        Player.diamond = 100;
        Assert.Equal(15, Crafting.GetMissingMaterialsPrice(recipe));
        MainController.GetInstance().ShowPopupRecipe(recipe);
        var detail = Engine.Find<DetailCraftUI>()!;
        detail.FillAllMaterial();
        Engine.Play(1);
        Engine.Find<PopupConfirmController>()!.YesAction();
        Engine.Play(1);
        Assert.Equal((85, 3, 3), ((int)Player.diamond, CountOwned(Gear), CountOwned(Wood)));
        detail.CraftItemAction();
        Engine.Play(0.1);
        RestartGame();
        Assert.Equal(
            (0, 0, 0, 1, 0),
            ((int)Player.money, CountOwned(Gear), CountOwned(Wood), CountOwned(Gun), GetRecipe().numbCraft)
        );
    }

    /// <summary>Three gears are missing, which cost 15 gems.</summary>
    [Theory, InlineData(14, false), InlineData(15, true)]
    public void MissingMaterialsAreGreyWithoutEnoughGems(int gems, bool isAffordable)
    {
        Scenes.Current.Attach(new EmptyScene());
        Give(Kind.Recipe, Gun);
        Give(Kind.Material, Wood, 3);
        MainController.GetInstance().ShowPopupRecipe(GetRecipe());
        Player.diamond = gems;
        Engine.Play(1);
        var fill = Engine.FindAll<PriceButton>().Single(static button => button.Text == "fill_material");
        Assert.Equal(("15", isAffordable), (fill.Prices[0].Amount, fill.IsAffordable));
    }

    [Fact]
    public void CraftingUsesCopiesWithLowestLevels()
    {
        foreach (var level in new[] { 5, 1, 3 })
            Give(Kind.ItemWeapon, 2, level: level);
        Give(Kind.Recipe, Gun);
        var recipe = GetRecipe();
        recipe.listCraftItems = [new() { itemId = 2, numbItem = 4 }];
        Assert.Equal(0, Crafting.GetMissingMaterialsPrice(recipe));
        recipe.listCraftItems[0].numbItem = 2;
        Player.money = recipe.coinCraft;
        Assert.Null(Crafting.Craft(recipe));
        Assert.Equal([5], Owned.GetItemCraftWithID(2).Select(static row => row.level));
    }

    [Fact]
    public void WorkshopListsNextStagesThatPayRecipes()
    {
        Player.zoneID = 5;
        Player.stageID = 5;
        GameStageManager
            .GetInstance()
            .SaveGameStage(
                new()
                {
                    zoneID = 5,
                    stageID = 5,
                    numbStar = 3,
                }
            );
        Assert.Equal(
            ["6-5", "7-5", "8-5"],
            GuardedRecipe.GetUpcoming().Take(3).Select(static guarded => guarded.Stage.ToString())
        );
    }

    [Fact]
    public void CraftableRecipesAreListedFirst() =>
        Assert.Equal(
            [3, 1, 2],
            ListItemRecipeUI
                .GetUsableRecipes([
                    new()
                    {
                        craftId = 1,
                        SavedRow = new() { craftNumb = 1 },
                        canCraft = true,
                    },
                    new()
                    {
                        craftId = 2,
                        SavedRow = new() { craftNumb = 3 },
                    },
                    new()
                    {
                        craftId = 3,
                        SavedRow = new() { craftNumb = 2 },
                        canCraft = true,
                    },
                    new() { craftId = 4 },
                ])
                .Select(static recipe => recipe.craftId)
        );

    [Fact]
    public void SoldStacksArePaidOnceAndStaySold()
    {
        Player.Tutorial = 5;
        Give(Kind.Material, Gear, 7);
        var stack = Owned.listItemMaterialModel.listItemModel[0];
        var before = Player.money;
        var unitPrice = ItemSale.GetPrice(stack);
        Assert.Equal(unitPrice * 3, ItemSale.Sell(stack, 3));
        Assert.Equal(unitPrice * 4, ItemSale.Sell([stack]));
        Assert.Equal(default, ItemSale.Sell(stack, 1));
        Assert.Equal(before + 7 * unitPrice.Coins, Player.money);
        Engine.Play(0.1);
        RestartGame();
        Assert.Equal((before + 7 * unitPrice.Coins, 0), (Player.money, CountOwned(Gear)));
    }

    [Fact]
    public void SoldRecipesArePaidOnceAndStaySold()
    {
        Player.Tutorial = 5;
        Give(Kind.Recipe, Gun, 3);
        var recipe = GetRecipe();
        var before = Player.money;
        Assert.Equal([recipe], ItemSale.GetSellableRecipes());
        Assert.Equal(
            (ItemSale.GetPrice(recipe) * 3, default(SalePrice)),
            (ItemSale.Sell([], recipe), ItemSale.Sell([], recipe))
        );
        Engine.Play(0.1);
        RestartGame();
        Assert.Equal((before + 3 * ItemSale.GetPrice(GetRecipe()).Coins, 0), (Player.money, GetRecipe().numbCraft));
    }

    [Fact]
    public void OpenSalePageCountsNewMaterials()
    {
        Give(Kind.Material, Gear, 2);
        var page = PopupManager.Open<PopupSellItem>();
        page.SetItemDetail(Owned.listItemMaterialModel.listItemModel[0]);
        // The page leads to the stages with this material, which the player can sweep.
        Give(Kind.Material, Gear, 3);
        Assert.Equal("×5", page.Node.Find<WeaponUICell>()!.Amount);
    }

    [Fact]
    public void ItemsThatCostGemsAreSoldForGems()
    {
        const int Rare = 612;
        Give(Kind.Material, Rare, 2);
        var coins = Player.money;
        var gems = Player.diamond;
        ItemSale.Sell([Owned.listItemMaterialModel.listItemModel[0]]);
        Assert.Equal((coins, gems + 8), (Player.money, Player.diamond));
    }

    [Fact]
    public void MarketItemsSellForAtMostHalfPrice()
    {
        foreach (var offer in FileUtils.LoadJsonFile<BlackMarketModel>("BlackMarket").listItems)
        {
            var salePrice = ItemSale.GetPrice(Game.GetItemWithId(offer.itemID)!) * (int)offer.items.numbItems;
            Assert.InRange(salePrice.Gems, 0, offer.gem / 2);
            if (offer.coins > 0)
                Assert.InRange(salePrice.Coins, 1, offer.coins / 2);
        }
    }

    [Fact]
    public void FifthStagePaysCraftableRecipeOnce()
    {
        var level = MapManager.GetInstance().GetLevel(Game.listLevelSave.GetLevel(1, 5))!;
        var recipe = GetRecipe(4);
        for (var i = 0; i < 2; i++)
            _ = new StageWin(level, 100);
        Assert.Equal(1, recipe.numbCraft);
        Player.money = recipe.coinCraft;
        Assert.Null(Crafting.GetCraftRefusal(recipe));
        Assert.All(recipe.listCraftItems, static line => Assert.Equal(line.numbItem, CountOwned(line.itemId)));
    }

    [Fact]
    public void EquippedItemsCannotBeSold()
    {
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        var equipped = HeroEquipment.FindEquipped(Owned.GetMainHeroWithId(1)!, ItemType.Weapon)!;
        Assert.DoesNotContain(equipped, ItemSale.GetSellableItems());
        Assert.Equal(default, ItemSale.Sell([equipped]));
    }

    [Fact]
    public void OpenRecipePageShowsNewRecipe()
    {
        var page = Scenes.Current.Add(new Canvas()).Add(ListItemRecipeUI.Create());
        var list = page.Find<ScrollList<CraftModel>>()!;
        Assert.Empty(list.Items);
        // While there are no recipes, the page opens the quests, where the player can claim one.
        Give(Kind.Recipe, Gun);
        Assert.Equal(Gun, Assert.Single(list.Items).craftId);
    }

    [Fact]
    public void AllTypesButtonRemovesClassFilter()
    {
        Give(Kind.Recipe, Gun);
        var page = Scenes.Current.Add(new Canvas()).Add(ListItemRecipeUI.Create());
        var list = page.Find<ScrollList<CraftModel>>()!;
        var byClass = page.FindAll<Button>().Single(static button => button.Text == "All");
        for (var click = 0; click < 3 && list.Items.Count > 0; click++)
            Input.Tap(byClass);
        Assert.Empty(list.Items);
        Input.Tap(page.Find<SegmentedControl>()![0]);
        Assert.Equal(("All", 1), (byClass.Text, list.Items.Count));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void AllRecipesAreShownAfterFilteredOneWasUsed(bool filtersByClass)
    {
        const int AssaultArmor = 201;
        Give(Kind.Recipe, Gun);
        Give(Kind.Recipe, AssaultArmor);
        var recipe = GetRecipe(AssaultArmor);
        Crafting.AddMissingMaterials(recipe);
        Player.money = recipe.coinCraft;
        var page = Scenes.Current.Add(new Canvas()).Add(ListItemRecipeUI.Create());
        var list = page.Find<ScrollList<CraftModel>>()!;
        var types = page.Find<SegmentedControl>()!;
        Input.Tap(filtersByClass ? page.FindAll<Button>().Single(static button => button.Text == "All") : types[2]);
        Assert.Equal([recipe], list.Items);
        Assert.Null(Crafting.Craft(recipe));
        Assert.Equal((Gun, 0), (Assert.Single(list.Items).craftId, types.SelectedIndex));
        Assert.Contains(page.FindAll<Button>(), static button => button.Text == "All");
    }
}
