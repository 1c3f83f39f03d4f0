namespace Tolvane.QV.Items;

/// <summary>
/// Upgrades items and sells the player more copies of them. The methods for levels return null if they succeed, or the
/// localisation key of a message about what is missing.
/// </summary>
public static class ItemUpgrade
{
    /// <summary>
    /// Buys the next level of a weapon for scrap. Returns null if it succeeded, or the localisation key of an error
    /// message.
    /// </summary>
    public static string? LevelUpWithScrap(ItemModel item)
    {
        if (item.IsMaxLevel)
            return "max_level";
        var cost = item.NextLevelPrice;
        if (Player.scrap < cost)
            return "alert_no_scrap_upgrade";
        Player.DecreaseScrap(cost, CurrencySpendSource.UpgradeItem);
        LevelUp(item);
        return null;
    }

    /// <summary>
    /// Buys the next level of a weapon for one VIP token. Returns null if it succeeded, or the localisation key of an
    /// error message.
    /// </summary>
    public static string? LevelUpWithVipToken(ItemModel item)
    {
        if (item.IsMaxLevel)
            return "max_level";
        if (Player.goldenStar <= 0)
            return "alert_no_vip_token_upgrade";
        Player.DecreaseVipToken(1, CurrencySpendSource.UpgradeItem);
        item.spared += item.NextLevelPrice - item.lvUpGold;
        LevelUp(item);
        return null;
    }

    /// <summary>
    /// Buys the next level of a weapon for scrap during a battle. The player must also have some gems, which aren't
    /// spent. Returns null if it succeeded, or the localisation key of an error message.
    /// </summary>
    public static string? LevelUpInBattle(ItemModel item) =>
        !item.IsMaxLevel && Player.scrap >= item.NextLevelPrice && !HasRequiredGems(item)
            ? "alert_no_cash_unlock"
            : LevelUpWithScrap(item);

    static bool HasRequiredGems(ItemModel item) => Player.diamond >= (long)item.lvUpGem * item.level;

    /// <summary>
    /// Returns the total price of the next <paramref name="levelCount"/> levels of armour or an artifact, in coins.
    /// </summary>
    public static long GetCoinPrice(ItemModel item, int levelCount = 1) =>
        (long)item.lvUpGold * levelCount * (2L * item.level + levelCount - 1) / 2;

    /// <summary>
    /// Returns how many levels of armour or an artifact the player can buy with one click and still have coins left.
    /// The number is at most <see cref="HeroUpgrade.MaxLevelsAtOnce"/>, and 0 if the item is at the maximum level.
    /// </summary>
    public static int GetAffordableLevels(ItemModel item)
    {
        var levels = 0;
        while (
            levels < HeroUpgrade.MaxLevelsAtOnce
            && item.level + levels < item.CurrentEvolution.maxLevel
            && GetCoinPrice(item, levels + 1) < Player.money
        )
            levels++;
        return levels;
    }

    /// <summary>
    /// Buys <paramref name="levelCount"/> levels of armour or an artifact for coins. Returns null if it succeeded, or
    /// the localisation key of an error message.
    /// </summary>
    public static string? LevelUpWithCoins(ItemModel item, int levelCount = 1)
    {
        if (levelCount < 1 || item.level + levelCount > item.CurrentEvolution.maxLevel)
            return "max_level";
        if (Player.money < GetCoinPrice(item, levelCount))
            return "no_coins";
        if (!HasRequiredGems(item))
            return "alert_no_cash_unlock";
        Player.DecreaseMoney(GetCoinPrice(item, levelCount), CurrencySpendSource.UpgradeItem);
        LevelUp(item, levelCount);
        return null;
    }

    /// <summary>Buys another copy of an item for gems. Returns false if the player has too few gems.</summary>
    public static bool Buy(ItemModel item)
    {
        if (Player.diamond < item.gemUnlock)
            return false;
        Player.DecreaseDiamond(item.gemUnlock, CurrencySpendSource.UpgradeItem);
        if (Owned.GetItemModelWithID(item.itemID) != null)
            Owned.AddNewItems(item);
        else
            Owned.AddNewItems(item, 1, 1);
        PlayerEvents.Instance.RaiseItemsChanged();
        return true;
    }

    static void LevelUp(ItemModel item, int levelCount = 1)
    {
        item.level += levelCount;
        Save(item);
        PlayerManager.GetInstance().SaveCurrentUpgradeQuest(QuestModel.UpgradeQuestTarget.Items, 1);
        DailyQuestManager.GetInstance().CheckQuest(DailyQuestType.UpgradeItem, levelCount);
        PlayerEvents.Instance.RaiseItemsChanged();
    }

    /// <summary>
    /// Saves the level and the evolution of an item. Does nothing if the player doesn't have the item.
    /// </summary>
    internal static void Save(ItemModel item)
    {
        if (Owned.GetItemModelWithCounter(item.counterID) is not { } row)
            return;
        PlayerManager.GetInstance().SaveItems(row);
    }
}
