namespace Tolvane.QV.Items;

/// <summary>Raises an item by a level, and buys copies. Each answers with the term of what is missing, or nothing when it is done.</summary>
public static class ItemUpgrade
{
    const float growth = 1.07f;

    static PlayerModel Player => GameDataManager.GetInstance().playerData;
    static PlayerDataModel Purse => Player.playerdata;

    /// <summary>Scrap for the step from this level to the next.</summary>
    public static double Cost(ItemModel item) => Math.Floor(Math.Pow(growth, item.level - 1) * item.lvUpGold);

    public static string? ForScrap(ItemModel item)
    {
        if (item.IsTopLevel) return "max_level";
        var cost = Cost(item);
        if (Purse.scrap < cost) return "alert_no_scrap_upgrade";
        Purse.DecreaseScrap(cost, CurrencySpendSource.UpgradeItem);
        Raise(item);
        return null;
    }

    public static string? ForTicket(ItemModel item)
    {
        if (item.IsTopLevel) return "max_level";
        if (Purse.goldenStar <= 0) return "alert_no_vip_token_upgrade";
        Purse.DecreaseVipToken(1, CurrencySpendSource.UpgradeItem);
        Raise(item);
        return null;
    }

    /// <summary>In battle the player must also own some gems, which stay.</summary>
    public static string? InBattle(ItemModel item) =>
        !item.IsTopLevel && Purse.scrap >= Cost(item) && Purse.diamond < (long)item.lvUpGem * item.level ? "alert_no_cash_unlock" : ForScrap(item);

    public static bool Buy(ItemModel item)
    {
        if (Purse.diamond < item.gemUnlock) return false;
        Purse.DecreaseDiamond(item.gemUnlock, CurrencySpendSource.UpgradeItem);
        if (Player.GetItemModelWithID(item.itemID) != null) Player.AddNewItems(item);
        else Player.AddNewItems(item, 1, 1);
        Player.SavePlayerData();
        Tell();
        return true;
    }

    static void Raise(ItemModel item)
    {
        item.level++;
        Player.SavePlayerData();
        Save(item);
        PlayerManager.GetInstance().SaveCurrentUpgradeQuest(QuestModel.UpgradeQuestTarget.Items, 1);
        Tell();
    }

    /// <summary>Writes how far an owned item has come.</summary>
    internal static void Save(ItemModel item)
    {
        if (Player.GetItemModelWithCounter(item.counterID) is not { } row) return;
        (row.level, row.evolutionLevel, row.numb) = (item.level, item.evolutionLevel, Math.Max(1, row.numb));
        PlayerManager.GetInstance().SaveItems(row);
    }

    static void Tell()
    {
        PlayerEvents.Instance.RaiseMoneyChanged();
        PlayerEvents.Instance.RaiseItemsChanged();
    }
}
