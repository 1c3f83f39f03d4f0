namespace Tolvane.QV.Items;

/// <summary>Turns things into coins.</summary>
public static class ItemSale
{
    const int Least = 100, MarketShare = 10;

    /// <summary>Coins for one unit: a tenth of what the black market takes for it, or by rarity for what is not sold there.</summary>
    public static int PriceOf(ItemModel item) =>
        (BlackMarketManager.GetInstance().UnitPrice(item.itemID) is { } price ? price / MarketShare : GamePrefabsManager.GetInstance().itemSellMoney[(int)item.gameItemType]) is > 0 and var coins ? coins : Least;
    public static long StackPrice(ItemModel item) => (long)PriceOf(item) * item.numb;

    /// <summary>What nobody carries.</summary>
    public static List<ItemModel> Sellable() =>
        [.. Owned.listItemAllModel.listItemModel.Concat(Owned.listItemMaterialModel.listItemModel).Where(static item => item.numb > 0 && !item.IsCarried)];

    /// <summary>Takes whole stacks, and pays for those that were there.</summary>
    public static long Sell(IEnumerable<ItemModel> stacks) => Pay([.. stacks.Select(static item => (item, item.numb))]);
    public static long Sell(ItemModel item, int units) => Pay([(item, units)]);

    static long Pay((ItemModel Item, int Units)[] sold)
    {
        var coins = 0L;
        foreach (var (item, wanted) in sold)
        {
            if (item.IsCarried || !Owned.listAllItemsDB.TryGetValue(item.counterID, out var row)) continue;
            var units = Math.Clamp(wanted, 0, row.numb);
            if (units == 0) continue;
            coins += (long)PriceOf(item) * units;
            GameItemManager.GetInstance().SellItem(item, units);
        }
        if (coins == 0) return 0;
        Player.IncreaseMoney(coins, CurrencySource.SellItem);
        CraftManager.GetInstance().CheckCanCraftItem();
        PlayerManager.GetInstance().SaveCurrentShopQuest(QuestModel.ShopQuestTarget.Coin, QuestModel.ShopQuestAction.Sell, (int)Math.Min(coins, int.MaxValue));
        Owned.SavePlayerData();
        PlayerEvents.Instance.RaiseMoneyChanged();
        SoundManager.PlaySound(SoundManager.Sell);
        return coins;
    }
}
