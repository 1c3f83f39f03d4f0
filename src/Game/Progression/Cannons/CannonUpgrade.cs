namespace Tolvane.QV.Progression;

/// <summary>Unlocks the cannons, one after another, and raises them; takes the price and saves.</summary>
public static class CannonUpgrade
{
    static CannonManager Cannons => CannonManager.GetInstance();

    /// <summary>The next one to unlock, or none when all stand.</summary>
    public static CannonModel? Next => Cannons.listCannonModel.Find(static cannon => !cannon.isUnlock);

    public static bool IsOpen(CannonModel cannon) => Player.Progress >= cannon.levelUnLock;

    public static bool IsFree(CannonModel cannon) => cannon is { unlockCoins: 0, unlockGem: 0, unlockResearchPoint: 0 };

    /// <summary>Waits for the player at no cost.</summary>
    public static bool GiftWaits => Next is { } next && IsOpen(next) && IsFree(next);

    /// <summary>What the next level costs: research points at home, coins in battle.</summary>
    public static double Price(CannonModel cannon) =>
        Math.Floor(LevelPrice.Of(cannon.evolutionList[cannon.evolutionLevel - 1].goldLvUp, cannon.level));

    /// <summary>What stands between the player and a new cannon.</summary>
    public static Refusal Missing(CannonModel cannon) =>
        cannon.isUnlock ? Refusal.MaxLevel
        : cannon != Next || !IsOpen(cannon) ? Refusal.Locked
        : Player.money < cannon.unlockCoins ? Refusal.Coins
        : Player.diamond < cannon.unlockGem ? Refusal.Gems
        : Player.reSearchPoint < cannon.unlockResearchPoint ? Refusal.ResearchPoints
        : Refusal.None;

    public static Refusal Unlock(CannonModel cannon)
    {
        if (Missing(cannon) is not Refusal.None and var missing)
            return missing;
        Player.DecreaseMoney(cannon.unlockCoins, CurrencySpendSource.UnlockCannon);
        Player.DecreaseDiamond(cannon.unlockGem, CurrencySpendSource.UnlockCannon);
        Player.DecreaseReSearchPoint(cannon.unlockResearchPoint, CurrencySpendSource.UnlockCannon);
        return Place(cannon);
    }

    public static Refusal UnlockForVipTokens(CannonModel cannon)
    {
        if (Missing(cannon) is Refusal.MaxLevel or Refusal.Locked)
            return Refusal.Locked;
        if (Player.goldenStar < GameConstant.vipTokenUnlockCannon)
            return Refusal.VipTokens;
        Player.DecreaseVipToken(GameConstant.vipTokenUnlockCannon, CurrencySpendSource.UnlockCannon);
        return Place(cannon);
    }

    static Refusal Place(CannonModel cannon)
    {
        Cannons.UnlockCannon(cannon);
        return Saved();
    }

    public static Refusal Raise(CannonModel cannon)
    {
        if (!cannon.isUnlock)
            return Refusal.Locked;
        if (Player.reSearchPoint < Price(cannon))
            return Refusal.ResearchPoints;
        Player.DecreaseReSearchPoint(Price(cannon), CurrencySpendSource.UpgradeItem);
        return Grown(cannon);
    }

    public static Refusal RaiseForVipToken(CannonModel cannon)
    {
        if (!cannon.isUnlock)
            return Refusal.Locked;
        if (Player.goldenStar < GameConstant.vipTokenUpgradeCannon)
            return Refusal.VipTokens;
        Player.DecreaseVipToken(GameConstant.vipTokenUpgradeCannon, CurrencySpendSource.UpgradeItem);
        return Grown(cannon);
    }

    /// <summary>In the middle of a battle.</summary>
    public static Refusal RaiseForCoins(CannonModel cannon)
    {
        if (!cannon.isUnlock)
            return Refusal.Locked;
        if (Player.money < Price(cannon))
            return Refusal.Coins;
        Player.DecreaseMoney(Price(cannon), CurrencySpendSource.UpgradeItem);
        return Grown(cannon);
    }

    static Refusal Grown(CannonModel cannon)
    {
        Cannons.RaiseCannon(cannon);
        return Saved();
    }

    static Refusal Saved()
    {
        Owned.SavePlayerData();
        PlayerEvents.Instance.RaiseMoneyChanged();
        return Refusal.None;
    }
}
