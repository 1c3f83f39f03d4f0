using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>
/// Scales rewards and prices to the player's progress. A win pays about a hundred million times more at the end of the
/// campaign than on the first day, so a fixed amount would soon be worthless. Instead, each amount has a minimum and is
/// worth at least a given number of wins:
/// <code>new Reward(Kind.Coins, 250_000).WorthAtLeast(wins: 10)</code>
/// </summary>
public static class CurrencyValue
{
    /// <summary>The typical number of battles until a stage pays its scrap, with the third star.</summary>
    public const int BattlesPerStageScrap = 3;

    /// <summary>
    /// The number of wins that correspond to the price of the next perk. Perks are permanent bonuses that cost research
    /// points, which battles themselves don't pay.
    /// </summary>
    const int WinsPerPerk = 100;

    /// <summary>
    /// The typical number of stages from one perk to the next. It limits the research points for a win, so that players
    /// who got extra perks from tickets or by luck don't receive more.
    /// </summary>
    const int StagesPerPerk = 18;

    /// <summary>The amount in a server prize that corresponds to one win.</summary>
    const double ServerAmountPerWin = 1000;

    /// <summary>
    /// The sizes of the offers that exchange gems for another currency. Each has a price in gems, and the number of
    /// wins that pay as much of the currency.
    /// </summary>
    public static readonly IReadOnlyList<(int Gems, double Wins)> Exchange = [(10, 0.5), (100, 6), (1000, 70)];

    /// <summary>
    /// The last campaign stage that the player has won, or the first stage if there is none. Rewards are scaled to what
    /// a victory in this stage pays.
    /// </summary>
    static StageId FurthestStage => StageId.FromNumber(Math.Max(1, Player.StagesWon));

    /// <summary>
    /// For each currency that can expire, a function that returns whether the player's balance is about to expire.
    /// While the function returns true, the currency isn't sold.
    /// </summary>
    public static Dictionary<Kind, Func<bool>> ExpiryChecks { get; } = [];

    /// <summary>
    /// For each currency that can expire, a function that returns the number of seconds until the player's balance
    /// expires.
    /// </summary>
    public static Dictionary<Kind, Func<double>> ExpiryTimes { get; } = [];

    /// <summary>
    /// Returns whether the player can buy a currency now. False only while the player's balance of it is about to
    /// expire.
    /// </summary>
    public static bool IsForSale(Kind currency) =>
        !ExpiryChecks.TryGetValue(currency, out var isExpiring) || !isExpiring();

    extension(Reward reward)
    {
        /// <summary>
        /// Returns a copy of the reward with at least the amount that the player earns with the given number of wins.
        /// Only coins, scrap, research points and the tokens of endless mode are changed.
        /// </summary>
        public Reward WorthAtLeast(double wins) =>
            reward with
            {
                Amount = Math.Max(reward.Amount, Math.Floor(wins * GetAmountPerWin(reward.Kind))),
            };

        /// <summary>
        /// The reward with its scrap or research points increased to suit the player's progress. Use it for prizes of
        /// the game server, whose amounts are meant for new players.
        /// </summary>
        public Reward ScaledToProgress =>
            reward is { Amount: > 0, Kind: Kind.Scrap or Kind.ResearchPoint }
                ? reward.WorthAtLeast(reward.Amount / ServerAmountPerWin)
                : reward;
    }

    /// <summary>
    /// Returns the number of coins that the player currently earns with the given number of wins, but at least
    /// <paramref name="minCoins"/>.
    /// </summary>
    public static double GetCoinsForWins(double minCoins, double wins) =>
        Math.Max(minCoins, Math.Floor(wins * FurthestStage.Coins));

    /// <summary>
    /// Returns the price in coins for something that costs <paramref name="gemPrice"/> gems. It is the number of coins
    /// that the player can buy for these gems, but at least <paramref name="minCoins"/>.
    /// </summary>
    public static double GetCoinPrice(double minCoins, int gemPrice) =>
        GetCoinsForWins(minCoins, gemPrice * Exchange[^1].Wins / Exchange[^1].Gems);

    /// <summary>
    /// Returns the amount of a currency that the player earns with one win. For the tokens of endless mode, returns the
    /// amount for one kilometre. Returns 0 if the currency doesn't depend on the player's progress.
    /// </summary>
    static double GetAmountPerWin(Kind currency) =>
        currency switch
        {
            Kind.Coins => FurthestStage.Coins,
            Kind.Scrap => FurthestStage.Scrap / BattlesPerStageScrap,
            Kind.ResearchPoint => Math.Min(
                PerkUpgrade.NextPerkPrice,
                GameConstant.priceUnlockSkill[FurthestStage.Number / StagesPerPerk]
            ) / WinsPerPerk,
            Kind.EndlessToken => DesignAsset
                .Get<EndlessAssetData>()
                .GetLevelToken2(Math.Max(1, EndlessManager.GetInstance().endlessDBModel.numbKm)),
            _ => 0,
        };
}
