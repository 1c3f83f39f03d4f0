namespace Tolvane.QV.Progression;

/// <summary>What raises a hero in the middle of a battle. Prices and purchases are told how many levels are wanted.</summary>
public sealed record HeroPrices(
    Sign Currency,
    Func<double> Held,
    Func<CharacterModel, int, double> Price,
    Func<CharacterModel, int, Refusal> Buy
)
{
    const int Farthest = 1 << 14;

    public static readonly HeroPrices Coins =
            new(
                Signs.Coins,
                static () => Player.money,
                static (hero, _) => HeroUpgrade.Price(hero),
                static (hero, _) => HeroUpgrade.ForCoins(hero)
            )
            {
                Capped = true,
            },
        Tokens = InTokens(HeroUpgrade.TokenPrice);

    /// <summary>What raises the levels that heroes have on the endless road.</summary>
    public static HeroPrices InTokens(Func<CharacterModel, int, double> price) =>
        new(
            Signs.EndlessToken,
            static () => Player.token,
            price,
            (hero, levels) => HeroUpgrade.ForTokens(hero, levels, price(hero, levels))
        );

    /// <summary>Whether heroes stop growing at the highest level of their star.</summary>
    bool Capped { get; init; }

    /// <summary>As many levels as so much money pays for, or one where it pays for none.</summary>
    public int Most(CharacterModel hero, double money)
    {
        var least = 1;
        var more = 2;
        while (more < Farthest && Price(hero, more) <= money)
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

    public bool IsFull(CharacterModel hero) => Capped && HeroUpgrade.IsFull(hero);
}
