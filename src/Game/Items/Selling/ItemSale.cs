namespace Tolvane.QV.Items;

/// <summary>Turns things into coins.</summary>
public static class ItemSale
{
    const int Least = 100, MarketShare = 10;

    static BlackMarketManager Market => BlackMarketManager.GetInstance();

    /// <summary>Coins for one unit: a tenth of what the black market takes for it, or by rarity for what is not sold there.</summary>
    public static int PriceOf(ItemModel item) => Price(Market.UnitPrice(item.itemID), item.gameItemType);
    /// <summary>Coins for one use of a recipe.</summary>
    public static int PriceOf(CraftModel recipe) => Price(Market.UnitPrice(recipe.craftId, recipe: true), recipe.gameItemType);
    static int Price(int? market, GameItemsType rarity) => (market / MarketShare ?? GamePrefabsManager.GetInstance().itemSellMoney[(int)rarity]) is > 0 and var coins ? coins : Least;

    public static long StackPrice(ItemModel item) => (long)PriceOf(item) * item.numb;
    public static long StackPrice(CraftModel recipe) => (long)PriceOf(recipe) * recipe.numbCraft;

    /// <summary>What nobody carries.</summary>
    public static List<ItemModel> Sellable() =>
        [.. Owned.listItemAllModel.listItemModel.Concat(Owned.listItemMaterialModel.listItemModel).Where(static item => item.numb > 0 && !item.IsCarried)];
    public static List<CraftModel> SellableRecipes() => ListItemRecipeUI.InOrder(CraftManager.GetInstance().GetListCraftAll());

    /// <summary>Takes whole stacks, and pays for those that were there.</summary>
    public static long Sell(IEnumerable<ItemModel> stacks, params IEnumerable<CraftModel> recipes) => Pay(stacks.Sum(static item => Take(item, item.numb)) + recipes.Sum(Take));
    public static long Sell(ItemModel item, int units) => Pay(Take(item, units));

    static long Take(ItemModel item, int wanted)
    {
        if (item.IsCarried || !Owned.listAllItemsDB.TryGetValue(item.counterID, out var row)) return 0;
        var units = Math.Clamp(wanted, 0, row.numb);
        if (units > 0) GameItemManager.GetInstance().SellItem(item, units);
        return (long)PriceOf(item) * units;
    }

    static long Take(CraftModel recipe)
    {
        if (Owned.GetCraftDBModel(recipe.craftId) is not { craftNumb: > 0 } row) return 0;
        var coins = (long)PriceOf(recipe) * row.craftNumb;
        recipe.numbCraft = row.craftNumb = 0;
        PlayerManager.GetInstance().SaveCraft(row);
        return coins;
    }

    static long Pay(long coins)
    {
        if (coins == 0) return 0;
        Player.IncreaseMoney(coins, CurrencySource.SellItem);
        CraftManager.GetInstance().CheckCanCraftItem();
        PlayerManager.GetInstance().SaveCurrentShopQuest(QuestModel.ShopQuestTarget.Coin, QuestModel.ShopQuestAction.Sell, (int)Math.Min(coins, int.MaxValue));
        Owned.SavePlayerData();
        PlayerEvents.Instance.RaiseItemsChanged();
        PlayerEvents.Instance.RaiseMoneyChanged();
        SoundManager.PlaySound(SoundManager.Sell);
        return coins;
    }
}
