using static Tolvane.QV.Rewards.QuestModel;

namespace Tolvane.QV.Progression;

/// <summary>Upgrades the player's castle. The first upgrade is free and adds the first ally.</summary>
public static class CastleUpgrade
{
    const int FirstAllyId = 1;

    static CastleManager Castles => CastleManager.GetInstance();
    public static CastleModel Castle => Castles.curCastleModel;

    static CastleLevelupModel? FindLevel(int level) => Castle.listLevelUp.ElementAtOrDefault(level - 1);

    /// <summary>
    /// The stats of the current castle level. If this version of the game doesn't have that level, these are the stats
    /// of the highest one.
    /// </summary>
    public static CastleLevelupModel CurrentLevel =>
        FindLevel(Math.Min(Castle.level, Castle.listLevelUp.Count)) ?? new();

    /// <summary>The stats of the next castle level, or null if the castle is at the maximum level.</summary>
    public static CastleLevelupModel? NextLevel => FindLevel(Castle.level + 1);

    /// <summary>Whether the next castle level costs nothing. Only the first upgrade is free.</summary>
    public static bool IsNextLevelFree => Castle.level == 1;

    /// <summary>
    /// The price of the next castle level. Both amounts are 0 if it is free or the castle is at the maximum level.
    /// </summary>
    public static (int Coins, int Gems) NextPrice =>
        NextLevel is { } next && !IsNextLevelFree ? (next.coinUpgrade, next.gemUpgrade) : (0, 0);

    static UpgradeRefusal LevelUpRefusal =>
        NextLevel is null ? UpgradeRefusal.MaxLevel
        : Player.diamond < NextPrice.Gems ? UpgradeRefusal.Gems
        : Player.money < NextPrice.Coins ? UpgradeRefusal.Coins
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
            var (coins, gems) = NextPrice;
            Player.DecreaseMoney(coins, CurrencySpendSource.Other);
            Player.DecreaseDiamond(gems, CurrencySpendSource.Other);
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
