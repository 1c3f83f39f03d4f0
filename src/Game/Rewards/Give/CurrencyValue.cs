using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>
/// Lets money keep its worth. A win pays some hundred million times more at the end of the campaign than on the first day, so
/// nobody sells, draws or gives away a fixed amount: it is the least, and never less than so many wins of the player's stage.
/// <code>new Reward(Kind.Coins, 250_000).AtLeast(wins: 10)</code>
/// </summary>
public static class CurrencyValue
{
    /// <summary>A stage's scrap comes once, with the third star; until then it takes about so many battles.</summary>
    public const int BattlesPerStageScrap = 3;

    /// <summary>Battles pay no research points. Those who are given what so many wins are worth can learn the next perk.</summary>
    const int WinsPerPerk = 100;

    /// <summary>The way from one perk to the next for most. Whom tickets or luck bring more of them isn't paid more points.</summary>
    const int StagesPerPerk = 18;
    const double ServerAmountPerWin = 1000;

    /// <summary>The wins whose money the exchange gives for so many gems.</summary>
    public static readonly IReadOnlyList<(int Gems, double Wins)> Exchange = [(10, 0.5), (100, 6), (1000, 70)];

    /// <summary>What the player's furthest stage pays.</summary>
    static StageId FurthestStage => StageId.FromNumber(Math.Max(1, Player.StagesWon));

    /// <summary>Money of which nothing will be left soon, by who knows when: until then nobody sells it.</summary>
    public static Dictionary<Kind, Func<bool>> ExpiryChecks { get; } = [];

    public static bool IsForSale(Kind money) => !ExpiryChecks.TryGetValue(money, out var ends) || !ends();

    extension(Reward money)
    {
        public Reward AtLeastWins(double wins) =>
            money with
            {
                Amount = Math.Max(money.Amount, Math.Floor(wins * GetPayPerWin(money.Kind))),
            };

        /// <summary>For prizes of the game server, which names scrap and research points as if everybody were on his first zones.</summary>
        public Reward ScaledToProgress =>
            money is { Amount: > 0, Kind: Kind.Scrap or Kind.ResearchPoint }
                ? money.AtLeastWins(money.Amount / ServerAmountPerWin)
                : money;
    }

    /// <summary>The same for a price, which grows like the purse from which it is paid.</summary>
    public static double Coins(double least, double wins) => Math.Max(least, Math.Floor(wins * FurthestStage.Coins));

    /// <summary>The coin price of something that costs so many gems: nobody gets it for less by the exchange.</summary>
    public static double GetCoinPrice(double least, int gems) =>
        Coins(least, gems * Exchange[^1].Wins / Exchange[^1].Gems);

    /// <summary>Tokens are won by the kilometre. What doesn't grow, as gems, is worth its number.</summary>
    static double GetPayPerWin(Kind kind) =>
        kind switch
        {
            Kind.Coins => FurthestStage.Coins,
            Kind.Scrap => FurthestStage.Scrap / BattlesPerStageScrap,
            Kind.ResearchPoint => Math.Min(
                PerkUpgrade.NextPrice,
                GameConstant.priceUnlockSkill[FurthestStage.Number / StagesPerPerk]
            ) / WinsPerPerk,
            Kind.EndlessToken => DesignAsset
                .Get<EndlessAssetData>()
                .GetLevelToken2(Math.Max(1, EndlessManager.GetInstance().endlessDBModel.numbKm)),
            _ => 0,
        };
}
