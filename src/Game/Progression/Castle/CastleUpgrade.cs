using static Tolvane.QV.Rewards.QuestModel;

namespace Tolvane.QV.Progression;

/// <summary>Raises the player's castle. The first step is a present and brings the first ally.</summary>
public static class CastleUpgrade
{
    const int FirstAlly = 1;

    static CastleManager Castles => CastleManager.GetInstance();
    public static CastleModel Castle => Castles.curCastleModel;

    static CastleLevelupModel? Row(int level) => Castle.listLevelUp.ElementAtOrDefault(level - 1);

    public static CastleLevelupModel Now => Row(Castle.level) ?? new();

    /// <summary>What the next level brings, or none after the last.</summary>
    public static CastleLevelupModel? Next => Row(Castle.level + 1);
    public static bool IsFree => Castle.level == 1;

    static Refusal Missing =>
        Next is not { } next ? Refusal.MaxLevel
        : IsFree ? Refusal.None
        : Player.diamond < next.gemUpgrade ? Refusal.Gems
        : Player.money < next.coinUpgrade ? Refusal.Coins
        : Refusal.None;
    public static bool CanPay => Missing == Refusal.None;

    public static Refusal Raise()
    {
        if (Missing is not Refusal.None and var missing)
            return missing;
        var castle = Castle;
        var next = Next!;
        if (!IsFree)
        {
            Player.DecreaseMoney(next.coinUpgrade, CurrencySpendSource.Other);
            Player.DecreaseDiamond(next.gemUpgrade, CurrencySpendSource.Other);
        }
        else if (Owned.listAllyHeroesDB.Count == 0)
            Owned.AddAllies(FirstAlly);
        castle.slot = next.slot;
        castle.level++;
        Castles.UpdateCastle(Castles.curCastleDBModel);
        PlayerManager.GetInstance().SavePlayerData();
        PlayerManager.GetInstance().SaveCurrentUpgradeQuest(UpgradeQuestTarget.Castle, 1);
        PlayerEvents.Instance.RaiseMoneyChanged();
        return Refusal.None;
    }
}
