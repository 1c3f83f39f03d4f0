namespace Tolvane.QV.Items;

/// <summary>Turns things into coins, and the rarest into gems.</summary>
public static class ItemSale
{
    const int MarketShare = 10;
    const double CoinsForAWin = 10_000;

    static BlackMarketManager Market => BlackMarketManager.GetInstance();

    /// <summary>For one unit: a tenth of what the black market takes for it, or coins by rarity for what is worth nothing there.</summary>
    public static SalePrice PriceOf(ItemModel item) => Price(Market.UnitPrice(item.itemID), item.gameItemType);

    /// <summary>For one use of a recipe.</summary>
    public static SalePrice PriceOf(CraftModel recipe) =>
        Price(Market.UnitPrice(recipe.craftId, recipe: true), recipe.gameItemType);

    static SalePrice Price((double Coins, double Gems) market, GameItemsType rarity) =>
        ((long)(market.Coins / MarketShare), (long)(market.Gems / MarketShare)) switch
        {
            (> 0 and var coins, _) => new(coins),
            (_, > 0 and var gems) => new(0, gems),
            _ => new((long)Usual(GamePrefabsManager.GetInstance().itemSellMoney[(int)rarity])),
        };

    static double Usual(int coins) => Worth.Coins(coins, coins / CoinsForAWin);

    /// <summary>What nobody carries.</summary>
    public static List<ItemModel> Sellable() =>
        [
            .. Owned
                .listItemAllModel.listItemModel.Concat(Owned.listItemMaterialModel.listItemModel)
                .Where(static item => item.numb > 0 && !item.IsCarried),
        ];

    public static List<CraftModel> SellableRecipes() =>
        ListItemRecipeUI.InOrder(CraftManager.GetInstance().GetListCraftAll());

    /// <summary>Takes whole stacks, and pays for those that were there.</summary>
    public static SalePrice Sell(IEnumerable<ItemModel> stacks, params IEnumerable<CraftModel> recipes) =>
        Pay(SalePrice.Of([.. stacks.Select(static item => Take(item, item.numb)), .. recipes.Select(Take)]));

    public static SalePrice Sell(ItemModel item, int units) => Pay(Take(item, units));

    static SalePrice Take(ItemModel item, int wanted)
    {
        if (item.IsCarried || !Owned.listAllItemsDB.TryGetValue(item.counterID, out var row))
            return default;
        var units = Math.Clamp(wanted, 0, row.numb);
        if (units > 0)
            GameItemManager.GetInstance().SellItem(item, units);
        return PriceOf(item) * units;
    }

    static SalePrice Take(CraftModel recipe)
    {
        if (recipe.Saved is not { craftNumb: > 0 } row)
            return default;
        var price = PriceOf(recipe) * row.craftNumb;
        row.craftNumb = 0;
        PlayerManager.GetInstance().SaveCraft(row);
        return price;
    }

    static SalePrice Pay(SalePrice price)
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
                price.Units
            );
        Owned.SavePlayerData();
        PlayerEvents.Instance.RaiseItemsChanged();
        PlayerEvents.Instance.RaiseMoneyChanged();
        SoundManager.PlaySound(SoundManager.Sell);
        return price;
    }
}
