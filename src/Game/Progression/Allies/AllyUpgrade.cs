namespace Tolvane.QV.Progression;

/// <summary>Raises allies by levels, for coins or, where their design says so, for gems.</summary>
public static class AllyUpgrade
{
    const int LevelsPerStep = 10;
    const int CoinsPerStep = 1000;
    const int GemsPerStep = 5;

    /// <summary>Every tenth level makes all that follow dearer.</summary>
    public static (int Coins, int Gems) GetLevelPrice(CharacterModel ally)
    {
        var row = HeroUpgrade.GetEvolution(ally);
        var level = ally.level;
        return row.gemLvUp >= 1
            ? (0, level / LevelsPerStep * GemsPerStep + level * row.gemLvUp)
            : (level * row.goldLvUp + level / LevelsPerStep * CoinsPerStep, 0);
    }

    /// <summary>Only those who are the player's can grow.</summary>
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
