using static Tolvane.QV.Rewards.QuestModel;

namespace Tolvane.QV.Progression;

/// <summary>Upgrades the player's castle. The first upgrade is free and adds the first ally.</summary>
public static class CastleUpgrade
{
    const int FirstAllyId = 1;

    static CastleManager Castles => CastleManager.GetInstance();
    public static CastleModel Castle => Castles.curCastleModel;

    static CastleLevelupModel? FindLevel(int level) => Castle.listLevelUp.ElementAtOrDefault(level - 1);

    /// <summary>The stats of the current castle level.</summary>
    public static CastleLevelupModel CurrentLevel => FindLevel(Castle.level) ?? new();

    /// <summary>
    /// The stats and the price of the next castle level, or null if the castle is at the maximum level.
    /// </summary>
    public static CastleLevelupModel? NextLevel => FindLevel(Castle.level + 1);

    /// <summary>Whether the next castle level costs nothing. Only the first upgrade is free.</summary>
    public static bool IsNextLevelFree => Castle.level == 1;

    static UpgradeRefusal LevelUpRefusal =>
        NextLevel is not { } next ? UpgradeRefusal.MaxLevel
        : IsNextLevelFree ? UpgradeRefusal.None
        : Player.diamond < next.gemUpgrade ? UpgradeRefusal.Gems
        : Player.money < next.coinUpgrade ? UpgradeRefusal.Coins
        : UpgradeRefusal.None;
    public static bool CanLevelUp => LevelUpRefusal == UpgradeRefusal.None;

    public static UpgradeRefusal LevelUp()
    {
        var refusal = LevelUpRefusal;
        if (refusal != UpgradeRefusal.None)
            return refusal;
        var castle = Castle;
        var next = NextLevel!;
        if (!IsNextLevelFree)
        {
            Player.DecreaseMoney(next.coinUpgrade, CurrencySpendSource.Other);
            Player.DecreaseDiamond(next.gemUpgrade, CurrencySpendSource.Other);
        }
        else if (Owned.listAllyHeroesDB.Count == 0)
            Owned.AddAllies(FirstAllyId);
        castle.slot = next.slot;
        castle.level++;
        Castles.UpdateCastle(Castles.curCastleDBModel);
        PlayerManager.GetInstance().SaveCurrentUpgradeQuest(UpgradeQuestTarget.Castle, 1);
        PlayerEvents.Instance.RaiseMoneyChanged();
        return UpgradeRefusal.None;
    }
}
