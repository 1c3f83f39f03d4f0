namespace Tolvane.QV.Items;

/// <summary>Raises an item by a level, and buys copies. Each answers with the term of what is missing, or nothing when it is done.</summary>
public static class ItemUpgrade
{
    public static string? ForScrap(ItemModel item)
    {
        if (item.IsTopLevel)
            return "max_level";
        var cost = item.NextPrice;
        if (Player.scrap < cost)
            return "alert_no_scrap_upgrade";
        Player.DecreaseScrap(cost, CurrencySpendSource.UpgradeItem);
        Raise(item);
        return null;
    }

    public static string? ForTicket(ItemModel item)
    {
        if (item.IsTopLevel)
            return "max_level";
        if (Player.goldenStar <= 0)
            return "alert_no_vip_token_upgrade";
        Player.DecreaseVipToken(1, CurrencySpendSource.UpgradeItem);
        item.spared += item.NextPrice - item.lvUpGold;
        Raise(item);
        return null;
    }

    /// <summary>In battle the player must also own some gems, which stay.</summary>
    public static string? InBattle(ItemModel item) =>
        !item.IsTopLevel && Player.scrap >= item.NextPrice && !HasGems(item) ? "alert_no_cash_unlock" : ForScrap(item);

    static bool HasGems(ItemModel item) => Player.diamond >= (long)item.lvUpGem * item.level;

    /// <summary>What armour and artifacts cost: coins for so many levels.</summary>
    public static long Coins(ItemModel item, int levels = 1) =>
        (long)item.lvUpGold * levels * (2L * item.level + levels - 1) / 2;

    /// <summary>How many levels the player can buy at once and have something left.</summary>
    public static int Affordable(ItemModel item)
    {
        var levels = 0;
        while (
            levels < HeroUpgrade.MostAtOnce
            && item.level + levels < item.Row.maxLevel
            && Coins(item, levels + 1) < Player.money
        )
            levels++;
        return levels;
    }

    public static string? ForCoins(ItemModel item, int levels = 1)
    {
        if (levels < 1 || item.level + levels > item.Row.maxLevel)
            return "max_level";
        if (Player.money < Coins(item, levels))
            return "no_coins";
        if (!HasGems(item))
            return "alert_no_cash_unlock";
        Player.DecreaseMoney(Coins(item, levels), CurrencySpendSource.UpgradeItem);
        Raise(item, levels);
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
        Tell();
        return true;
    }

    static void Raise(ItemModel item, int levels = 1)
    {
        item.level += levels;
        Owned.SavePlayerData();
        Save(item);
        PlayerManager.GetInstance().SaveCurrentUpgradeQuest(QuestModel.UpgradeQuestTarget.Items, 1);
        DailyQuestManager.GetInstance().CheckQuest(DailyQuestType.UpgradeItem, levels);
        Tell();
    }

    /// <summary>Writes how far an owned item has come.</summary>
    internal static void Save(ItemModel item)
    {
        if (Owned.GetItemModelWithCounter(item.counterID) is not { } row)
            return;
        PlayerManager.GetInstance().SaveItems(row);
    }

    static void Tell()
    {
        PlayerEvents.Instance.RaiseMoneyChanged();
        PlayerEvents.Instance.RaiseItemsChanged();
    }
}
