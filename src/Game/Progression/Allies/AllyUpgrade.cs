namespace Tolvane.QV.Progression;

/// <summary>Raises allies by levels, for coins or, where their design says so, for gems.</summary>
public static class AllyUpgrade
{
    const int Leap = 10;
    const int CoinsPerLeap = 1000;
    const int GemsPerLeap = 5;

    /// <summary>Every tenth level makes all that follow dearer.</summary>
    public static (int Coins, int Gems) Price(CharacterModel ally)
    {
        var row = HeroUpgrade.Row(ally);
        var level = ally.level;
        return row.gemLvUp >= 1
            ? (0, level / Leap * GemsPerLeap + level * row.gemLvUp)
            : (level * row.goldLvUp + level / Leap * CoinsPerLeap, 0);
    }

    /// <summary>Only those who are the player's can grow.</summary>
    public static Refusal Raise(CharacterModel ally)
    {
        if (!Squad.Has(ally))
            return Refusal.Locked;
        var (coins, gems) = Price(ally);
        if (Player.diamond < gems)
            return Refusal.Gems;
        if (Player.money < coins)
            return Refusal.Coins;
        if (gems > 0)
            Player.DecreaseDiamond(gems, CurrencySpendSource.UpgradeHero);
        else
            Player.DecreaseMoney(coins, CurrencySpendSource.UpgradeHero);
        HeroUpgrade.RaiseLevel(ally);
        return Refusal.None;
    }
}
