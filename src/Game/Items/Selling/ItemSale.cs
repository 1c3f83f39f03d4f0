namespace Tolvane.QV.Items;

/// <summary>Sells items and recipes for coins or, if they are very valuable, for gems.</summary>
public static class ItemSale
{
    const int MarketDivisor = 10;
    const double CoinsPerWin = 10_000;

    static BlackMarketManager Market => BlackMarketManager.GetInstance();

    /// <summary>
    /// Returns the price that the player gets for one unit of an item. It depends on the price on the black market or,
    /// for items that aren't sold there, on the rarity.
    /// </summary>
    public static SalePrice GetPrice(ItemModel item) =>
        CreatePrice(Market.GetUnitPrice(item.itemID), item.gameItemType);

    /// <summary>Returns the price that the player gets for one remaining use of a recipe.</summary>
    public static SalePrice GetPrice(CraftModel recipe) =>
        CreatePrice(Market.GetUnitPrice(recipe.craftId, isRecipe: true), recipe.gameItemType);

    static SalePrice CreatePrice((double Coins, double Gems) market, GameItemsType rarity) =>
        ((long)(market.Coins / MarketDivisor), (long)(market.Gems / MarketDivisor)) switch
        {
            (> 0 and var coins, _) => new(coins),
            (_, > 0 and var gems) => new(0, gems),
            _ => new((long)ScaleToProgress(GamePrefabsManager.GetInstance().itemSellMoney[(int)rarity])),
        };

    static double ScaleToProgress(int coins) => CurrencyValue.GetCoinsForWins(coins, coins / CoinsPerWin);

    /// <summary>
    /// Returns the player's items that can be sold. These are all unequipped items, including materials.
    /// </summary>
    public static List<ItemModel> GetSellableItems() =>
        [
            .. Owned
                .listItemAllModel.listItemModel.Concat(Owned.listItemMaterialModel.listItemModel)
                .Where(static item => item.numb > 0 && !item.IsEquipped),
        ];

    /// <summary>Returns the player's recipes that can be sold, because they have uses left.</summary>
    public static List<CraftModel> GetSellableRecipes() =>
        ListItemRecipeUI.GetUsableRecipes(CraftManager.GetInstance().GetListCraftAll());

    /// <summary>
    /// Sells whole stacks of items, and all remaining uses of recipes. Returns the total price that the player got.
    /// </summary>
    public static SalePrice Sell(IEnumerable<ItemModel> stacks, params IEnumerable<CraftModel> recipes) =>
        PayOut(SalePrice.Sum([.. stacks.Select(static item => Remove(item, item.numb)), .. recipes.Select(Remove)]));

    /// <summary>
    /// Sells <paramref name="units"/> units of an item and returns the total price that the player got.
    /// </summary>
    public static SalePrice Sell(ItemModel item, int units) => PayOut(Remove(item, units));

    static SalePrice Remove(ItemModel item, int count)
    {
        if (item.IsEquipped || !Owned.listAllItemsDB.TryGetValue(item.counterID, out var row))
            return default;
        var units = Math.Clamp(count, 0, row.numb);
        if (units > 0)
            GameItemManager.GetInstance().SellItem(item, units);
        return GetPrice(item) * units;
    }

    static SalePrice Remove(CraftModel recipe)
    {
        if (recipe.SavedRow is not { craftNumb: > 0 } row)
            return default;
        var price = GetPrice(recipe) * row.craftNumb;
        row.craftNumb = 0;
        PlayerManager.GetInstance().SaveCraft(row);
        return price;
    }

    static SalePrice PayOut(SalePrice price)
    {
        if (price == default)
            return price;
        Player.IncreaseMoney(price.Coins, CurrencySource.SellItem);
        Player.IncreaseDiamond((int)price.Gems, CurrencySource.SellItem);
        CraftManager.GetInstance().CheckCanCraftItem();
        PlayerManager
            .GetInstance()
            .SaveCurrentShopQuest(
                QuestModel.ShopQuestTarget.Coin,
                QuestModel.ShopQuestAction.Sell,
                (int)Math.Min(price.Coins, int.MaxValue),
                price.UnitCount
            );
        PlayerEvents.Instance.RaiseItemsChanged();
        SoundManager.PlaySound(SoundManager.Sell);
        return price;
    }
}
