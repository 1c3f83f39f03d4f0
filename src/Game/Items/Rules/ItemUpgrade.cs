namespace Tolvane.QV.Items;

/// <summary>Raises an item by a level, and buys copies. Each answers with the term of what is missing, or nothing when it is done.</summary>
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

    /// <summary>In battle the player must also own some gems, which stay.</summary>
    public static string? LevelUpInBattle(ItemModel item) =>
        !item.IsMaxLevel && Player.scrap >= item.NextLevelPrice && !HasRequiredGems(item)
            ? "alert_no_cash_unlock"
            : LevelUpWithScrap(item);

    static bool HasRequiredGems(ItemModel item) => Player.diamond >= (long)item.lvUpGem * item.level;

    /// <summary>What armour and artifacts cost: coins for so many levels.</summary>
    public static long Coins(ItemModel item, int levels = 1) =>
        (long)item.lvUpGold * levels * (2L * item.level + levels - 1) / 2;

    /// <summary>How many levels the player can buy at once and have something left.</summary>
    public static int GetAffordableLevels(ItemModel item)
    {
        var levels = 0;
        while (
            levels < HeroUpgrade.MaxLevelsAtOnce
            && item.level + levels < item.CurrentEvolution.maxLevel
            && Coins(item, levels + 1) < Player.money
        )
            levels++;
        return levels;
    }

    public static string? LevelUpWithCoins(ItemModel item, int levels = 1)
    {
        if (levels < 1 || item.level + levels > item.CurrentEvolution.maxLevel)
            return "max_level";
        if (Player.money < Coins(item, levels))
            return "no_coins";
        if (!HasRequiredGems(item))
            return "alert_no_cash_unlock";
        Player.DecreaseMoney(Coins(item, levels), CurrencySpendSource.UpgradeItem);
        LevelUp(item, levels);
        return null;
    }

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

    /// <summary>Writes how far an owned item has come.</summary>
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
