namespace Tolvane.QV.Items;

/// <summary>
/// Turns weapons into scrap. The player gets back a part of the price of the weapons' levels, and more for higher
/// evolutions.
/// </summary>
public static class ItemRecycling
{
    const float RefundShare = 0.3f;
    const int BaseFactor = 5;

    /// <summary>Returns how much scrap the player gets for recycling a weapon.</summary>
    public static double GetRefund(ItemModel item)
    {
        var spent = -item.spared;
        for (var level = 1; level < item.level; level++)
            spent += LevelPrice.Calculate(item.lvUpGold, level);
        var factors = GameConstant.recycleScrapFactor;
        return (spent * RefundShare + BaseFactor * item.lvUpGold)
            * factors[Math.Clamp(item.evolutionLevel, 1, factors.Length) - 1];
    }

    public static double GetRefund(IEnumerable<ItemModel> items) => items.Sum(GetRefund);

    /// <summary>
    /// Removes the weapons from the player's items and opens a popup with the scrap that the player gets for them.
    /// Ignores equipped weapons.
    /// </summary>
    public static void Recycle(IReadOnlyList<ItemModel> weapons)
    {
        var owned = Owned.listAllItemsDB;
        var recycled = weapons.Where(item => !item.IsEquipped && owned.ContainsKey(item.counterID)).ToList();
        if (recycled.Count == 0)
            return;
        var scrap = (long)GetRefund(recycled);
        GameItemManager.GetInstance().RemoveItems(recycled);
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
