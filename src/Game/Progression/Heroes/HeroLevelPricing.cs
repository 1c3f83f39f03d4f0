namespace Tolvane.QV.Progression;

/// <summary>What raises a hero in the middle of a battle. Prices and purchases are told how many levels are wanted.</summary>
public sealed record HeroLevelPricing(
    Icon Currency,
    Func<double> GetBalance,
    Func<CharacterModel, int, double> Price,
    Func<CharacterModel, int, UpgradeRefusal> Buy
)
{
    const int MaxLevels = 1 << 14;

    public static readonly HeroLevelPricing Coins =
            new(
                Icons.Coins,
                static () => Player.money,
                static (hero, _) => HeroUpgrade.GetLevelPrice(hero),
                static (hero, _) => HeroUpgrade.LevelUpWithCoins(hero)
            )
            {
                IsLevelCapped = true,
            },
        Tokens = CreateForTokens(HeroUpgrade.TokenPrice);

    /// <summary>What raises the levels that heroes have on the endless road.</summary>
    public static HeroLevelPricing CreateForTokens(Func<CharacterModel, int, double> price) =>
        new(
            Icons.EndlessToken,
            static () => Player.token,
            price,
            (hero, levels) => HeroUpgrade.LevelUpWithTokens(hero, levels, price(hero, levels))
        );

    /// <summary>Whether heroes stop growing at the highest level of their star.</summary>
    bool IsLevelCapped { get; init; }

    /// <summary>As many levels as so much money pays for, or one where it pays for none.</summary>
    public int GetAffordableLevels(CharacterModel hero, double money)
    {
        var least = 1;
        var more = 2;
        while (more < MaxLevels && Price(hero, more) <= money)
        {
            least = more;
            more = 2 * more;
        }
        while (more - least > 1)
        {
            var middle = (least + more) / 2;
            if (Price(hero, middle) <= money)
                least = middle;
            else
                more = middle;
        }
        return least;
    }

    public bool IsMaxLevel(CharacterModel hero) => IsLevelCapped && HeroUpgrade.IsMaxLevel(hero);
}
