namespace Tolvane.QV.Progression;

/// <summary>Sells levels of allies, for coins or, for some allies, for gems.</summary>
public static class AllyUpgrade
{
    const int LevelsPerStep = 10;
    const int CoinsPerStep = 1000;
    const int GemsPerStep = 5;

    /// <summary>
    /// Returns the price of the ally's next level. It is either in coins or in gems, and the other amount is 0. The
    /// result has no meaning at the maximum level.
    /// </summary>
    public static (int Coins, int Gems) GetLevelPrice(CharacterModel ally)
    {
        var row = HeroUpgrade.GetEvolution(ally);
        var level = ally.level;
        return row.gemLvUp >= 1
            ? (0, level / LevelsPerStep * GemsPerStep + level * row.gemLvUp)
            : (level * row.goldLvUp + level / LevelsPerStep * CoinsPerStep, 0);
    }

    /// <summary>
    /// Buys the next level of an ally. Check the maximum level first, because this method doesn't. Returns
    /// <see cref="UpgradeRefusal.None"/>, or the reason if the purchase failed.
    /// </summary>
    public static UpgradeRefusal LevelUp(CharacterModel ally)
    {
        if (!Squad.IsOwned(ally))
            return UpgradeRefusal.Locked;
        var (coins, gems) = GetLevelPrice(ally);
        if (Player.diamond < gems)
            return UpgradeRefusal.Gems;
        if (Player.money < coins)
            return UpgradeRefusal.Coins;
        if (gems > 0)
            Player.DecreaseDiamond(gems, CurrencySpendSource.UpgradeHero);
        else
            Player.DecreaseMoney(coins, CurrencySpendSource.UpgradeHero);
        HeroUpgrade.LevelUp(ally);
        return UpgradeRefusal.None;
    }
}
