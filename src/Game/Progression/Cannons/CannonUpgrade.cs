namespace Tolvane.QV.Progression;

/// <summary>
/// Unlocks and upgrades cannons, takes the price and saves. Cannons can only be unlocked one after another.
/// </summary>
public static class CannonUpgrade
{
    static CannonManager Cannons => CannonManager.GetInstance();

    /// <summary>The cannon that the player must unlock next, or null if all are unlocked.</summary>
    public static CannonModel? NextToUnlock => Cannons.listCannonModel.Find(static cannon => !cannon.isUnlock);

    /// <summary>Returns whether the player has won enough stages to unlock the cannon.</summary>
    public static bool HasWonEnoughStages(CannonModel cannon) => Player.StagesWon >= cannon.levelUnLock;

    /// <summary>
    /// Returns whether unlocking the cannon costs nothing. Doesn't check whether the player can unlock it yet.
    /// </summary>
    public static bool IsFreeToUnlock(CannonModel cannon) =>
        cannon is { unlockCoins: 0, unlockGem: 0, unlockResearchPoint: 0 };

    /// <summary>Whether the player can unlock the next cannon now without paying.</summary>
    public static bool CanUnlockNextForFree =>
        NextToUnlock is { } next && HasWonEnoughStages(next) && IsFreeToUnlock(next);

    /// <summary>Returns whether the player can unlock the cannon now and has enough coins and gems for it.</summary>
    public static bool CanUnlock(CannonModel cannon) => GetUnlockRefusal(cannon) == UpgradeRefusal.None;

    /// <summary>
    /// Returns the price of the cannon's next level, in research points or, during a battle, in coins. Cannons have no
    /// maximum level.
    /// </summary>
    public static double GetLevelPrice(CannonModel cannon) =>
        Math.Floor(LevelPrice.Calculate(cannon.evolutionList[cannon.evolutionLevel - 1].goldLvUp, cannon.level));

    /// <summary>
    /// Returns the reason why the player can't unlock a cannon now, or <see cref="UpgradeRefusal.None"/> if they can.
    /// If the cannon is already unlocked, returns <see cref="UpgradeRefusal.MaxLevel"/>.
    /// </summary>
    public static UpgradeRefusal GetUnlockRefusal(CannonModel cannon) =>
        cannon.isUnlock ? UpgradeRefusal.MaxLevel
        : cannon != NextToUnlock || !HasWonEnoughStages(cannon) ? UpgradeRefusal.Locked
        : Player.money < cannon.unlockCoins ? UpgradeRefusal.Coins
        : Player.diamond < cannon.unlockGem ? UpgradeRefusal.Gems
        : Player.reSearchPoint < cannon.unlockResearchPoint ? UpgradeRefusal.ResearchPoints
        : UpgradeRefusal.None;

    public static UpgradeRefusal Unlock(CannonModel cannon)
    {
        var refusal = GetUnlockRefusal(cannon);
        if (refusal != UpgradeRefusal.None)
            return refusal;
        Player.DecreaseMoney(cannon.unlockCoins, CurrencySpendSource.UnlockCannon);
        Player.DecreaseDiamond(cannon.unlockGem, CurrencySpendSource.UnlockCannon);
        Player.DecreaseReSearchPoint(cannon.unlockResearchPoint, CurrencySpendSource.UnlockCannon);
        return AddCannon(cannon);
    }

    public static UpgradeRefusal UnlockWithVipTokens(CannonModel cannon)
    {
        if (GetUnlockRefusal(cannon) is UpgradeRefusal.MaxLevel or UpgradeRefusal.Locked)
            return UpgradeRefusal.Locked;
        if (Player.goldenStar < GameConstant.vipTokenUnlockCannon)
            return UpgradeRefusal.VipTokens;
        Player.DecreaseVipToken(GameConstant.vipTokenUnlockCannon, CurrencySpendSource.UnlockCannon);
        return AddCannon(cannon);
    }

    static UpgradeRefusal AddCannon(CannonModel cannon)
    {
        Cannons.UnlockCannon(cannon);
        PlayerEvents.Instance.RaiseMoneyChanged();
        return UpgradeRefusal.None;
    }

    public static UpgradeRefusal LevelUp(CannonModel cannon)
    {
        if (!cannon.isUnlock)
            return UpgradeRefusal.Locked;
        if (Player.reSearchPoint < GetLevelPrice(cannon))
            return UpgradeRefusal.ResearchPoints;
        Player.DecreaseReSearchPoint(GetLevelPrice(cannon), CurrencySpendSource.UpgradeItem);
        return ApplyLevelUp(cannon);
    }

    public static UpgradeRefusal LevelUpWithVipToken(CannonModel cannon)
    {
        if (!cannon.isUnlock)
            return UpgradeRefusal.Locked;
        if (Player.goldenStar < GameConstant.vipTokenUpgradeCannon)
            return UpgradeRefusal.VipTokens;
        Player.DecreaseVipToken(GameConstant.vipTokenUpgradeCannon, CurrencySpendSource.UpgradeItem);
        return ApplyLevelUp(cannon);
    }

    /// <summary>
    /// Buys the cannon's next level for coins. Use it only during a battle, because cannon levels cost research points
    /// elsewhere. Returns <see cref="UpgradeRefusal.None"/>, or the reason if the purchase failed.
    /// </summary>
    public static UpgradeRefusal LevelUpWithCoins(CannonModel cannon)
    {
        if (!cannon.isUnlock)
            return UpgradeRefusal.Locked;
        if (Player.money < GetLevelPrice(cannon))
            return UpgradeRefusal.Coins;
        Player.DecreaseMoney(GetLevelPrice(cannon), CurrencySpendSource.UpgradeItem);
        return ApplyLevelUp(cannon);
    }

    static UpgradeRefusal ApplyLevelUp(CannonModel cannon)
    {
        Cannons.LevelUpCannon(cannon);
        return UpgradeRefusal.None;
    }
}
