namespace Tolvane.QV.Progression;

/// <summary>Unlocks the cannons, one after another, and raises them; takes the price and saves.</summary>
public static class CannonUpgrade
{
    static CannonManager Cannons => CannonManager.GetInstance();

    /// <summary>The next one to unlock, or none when all stand.</summary>
    public static CannonModel? NextToUnlock => Cannons.listCannonModel.Find(static cannon => !cannon.isUnlock);

    public static bool IsStageReached(CannonModel cannon) => Player.StagesWon >= cannon.levelUnLock;

    public static bool IsFree(CannonModel cannon) => cannon is { unlockCoins: 0, unlockGem: 0, unlockResearchPoint: 0 };

    /// <summary>Waits for the player at no cost.</summary>
    public static bool HasFreeCannon => NextToUnlock is { } next && IsStageReached(next) && IsFree(next);

    /// <summary>What the next level costs: research points at home, coins in battle.</summary>
    public static double GetLevelPrice(CannonModel cannon) =>
        Math.Floor(LevelPrice.Calculate(cannon.evolutionList[cannon.evolutionLevel - 1].goldLvUp, cannon.level));

    /// <summary>What stands between the player and a new cannon.</summary>
    public static UpgradeRefusal CheckUnlock(CannonModel cannon) =>
        cannon.isUnlock ? UpgradeRefusal.MaxLevel
        : cannon != NextToUnlock || !IsStageReached(cannon) ? UpgradeRefusal.Locked
        : Player.money < cannon.unlockCoins ? UpgradeRefusal.Coins
        : Player.diamond < cannon.unlockGem ? UpgradeRefusal.Gems
        : Player.reSearchPoint < cannon.unlockResearchPoint ? UpgradeRefusal.ResearchPoints
        : UpgradeRefusal.None;

    public static UpgradeRefusal Unlock(CannonModel cannon)
    {
        if (CheckUnlock(cannon) is not UpgradeRefusal.None and var missing)
            return missing;
        Player.DecreaseMoney(cannon.unlockCoins, CurrencySpendSource.UnlockCannon);
        Player.DecreaseDiamond(cannon.unlockGem, CurrencySpendSource.UnlockCannon);
        Player.DecreaseReSearchPoint(cannon.unlockResearchPoint, CurrencySpendSource.UnlockCannon);
        return AddCannon(cannon);
    }

    public static UpgradeRefusal UnlockWithVipTokens(CannonModel cannon)
    {
        if (CheckUnlock(cannon) is UpgradeRefusal.MaxLevel or UpgradeRefusal.Locked)
            return UpgradeRefusal.Locked;
        if (Player.goldenStar < GameConstant.vipTokenUnlockCannon)
            return UpgradeRefusal.VipTokens;
        Player.DecreaseVipToken(GameConstant.vipTokenUnlockCannon, CurrencySpendSource.UnlockCannon);
        return AddCannon(cannon);
    }

    static UpgradeRefusal AddCannon(CannonModel cannon)
    {
        Cannons.UnlockCannon(cannon);
        return SaveAndNotify();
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

    /// <summary>In the middle of a battle.</summary>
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
        return SaveAndNotify();
    }

    static UpgradeRefusal SaveAndNotify()
    {
        Owned.SavePlayerData();
        PlayerEvents.Instance.RaiseMoneyChanged();
        return UpgradeRefusal.None;
    }
}
