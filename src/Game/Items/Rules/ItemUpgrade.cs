namespace Tolvane.QV.Items;

/// <summary>
/// Upgrades items and sells copies of them. The methods for levels return null if they succeed, or the localisation key
/// of a message about what is missing.
/// </summary>
public static class ItemUpgrade
{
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

    public static string? LevelUpWithTicket(ItemModel item)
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
    /// Like <see cref="LevelUpWithScrap"/>, but the player must also have some gems. They aren't spent.
    /// </summary>
    public static string? LevelUpInBattle(ItemModel item) =>
        !item.IsMaxLevel && Player.scrap >= item.NextLevelPrice && !HasRequiredGems(item)
            ? "alert_no_cash_unlock"
            : LevelUpWithScrap(item);

    static bool HasRequiredGems(ItemModel item) => Player.diamond >= (long)item.lvUpGem * item.level;

    /// <summary>Returns the price of the given number of levels for armour or an artifact, in coins.</summary>
    public static long GetCoinPrice(ItemModel item, int levels = 1) =>
        (long)item.lvUpGold * levels * (2L * item.level + levels - 1) / 2;

    /// <summary>
    /// Returns how many levels the player can buy with one click. Their price is always below the player's balance.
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
    /// Buys levels of armour or an artifact. The player must also have some gems, which aren't spent.
    /// </summary>
    public static string? LevelUpWithCoins(ItemModel item, int levels = 1)
    {
        if (levels < 1 || item.level + levels > item.CurrentEvolution.maxLevel)
            return "max_level";
        if (Player.money < GetCoinPrice(item, levels))
            return "no_coins";
        if (!HasRequiredGems(item))
            return "alert_no_cash_unlock";
        Player.DecreaseMoney(GetCoinPrice(item, levels), CurrencySpendSource.UpgradeItem);
        LevelUp(item, levels);
        return null;
    }

    /// <summary>Buys another copy of an item for gems. Returns false if the player has too few.</summary>
    public static bool Buy(ItemModel item)
    {
        if (Player.diamond < item.gemUnlock)
            return false;
        Player.DecreaseDiamond(item.gemUnlock, CurrencySpendSource.UpgradeItem);
        if (Owned.GetItemModelWithID(item.itemID) != null)
            Owned.AddNewItems(item);
        else
            Owned.AddNewItems(item, 1, 1);
        Owned.SavePlayerData();
        Notify();
        return true;
    }

    static void LevelUp(ItemModel item, int levels = 1)
    {
        item.level += levels;
        Owned.SavePlayerData();
        Save(item);
        PlayerManager.GetInstance().SaveCurrentUpgradeQuest(QuestModel.UpgradeQuestTarget.Items, 1);
        DailyQuestManager.GetInstance().CheckQuest(DailyQuestType.UpgradeItem, levels);
        Notify();
    }

    /// <summary>Saves the level and the evolution of an item, if the player has it.</summary>
    internal static void Save(ItemModel item)
    {
        if (Owned.GetItemModelWithCounter(item.counterID) is not { } row)
            return;
        PlayerManager.GetInstance().SaveItems(row);
    }

    static void Notify()
    {
        PlayerEvents.Instance.RaiseMoneyChanged();
        PlayerEvents.Instance.RaiseItemsChanged();
    }
}
