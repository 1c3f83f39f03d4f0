namespace Tolvane.QV.Items;

/// <summary>Turns weapons back into scrap: a part of what their levels cost, and more for each evolution.</summary>
public static class ItemRecycling
{
    const float Share = 0.3f;
    const int BaseFactor = 5;

    public static double GetRefund(ItemModel item)
    {
        var spent = -item.spared;
        for (var level = 1; level < item.level; level++)
            spent += LevelPrice.Calculate(item.lvUpGold, level);
        var factors = GameConstant.recycleScrapFactor;
        return (spent * Share + BaseFactor * item.lvUpGold)
            * factors[Math.Clamp(item.evolutionLevel, 1, factors.Length) - 1];
    }

    public static double GetRefund(IEnumerable<ItemModel> items) => items.Sum(GetRefund);

    /// <summary>Takes the items and shows the scrap that they bring. All of it is saved together.</summary>
    public static void Recycle(IReadOnlyList<ItemModel> items)
    {
        var owned = Owned.listAllItemsDB;
        var taken = items.Where(item => !item.IsEquipped && owned.ContainsKey(item.counterID)).ToList();
        if (taken.Count == 0)
            return;
        var scrap = (long)GetRefund(taken);
        foreach (var item in taken)
            GameItemManager.GetInstance().RemoveItem(item, 1);
        MainController
            .GetInstance()
            .ShowPopupClaimItemNEW(
                [
                    new()
                    {
                        bonusItemTypes = BonusItems.BonusItemType.Scrap,
                        bonusValue = scrap,
                        numbBonus = 1,
                    },
                ],
                CurrencySource.SellItem
            );
    }
}
