using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>
/// A currency that the player gets in three portions, one after another. The first two cost a video each. The last and
/// largest costs a few gems, and then the sequence starts again.
/// </summary>
/// <param name="Name">The localisation key of the currency's name.</param>
/// <param name="Amounts">The base amounts of the portions.</param>
public sealed record FreeStuff(
    int Id,
    Kind Kind,
    string Name,
    Feature RequiredFeature,
    int[] Amounts,
    CurrencySpendSource SpendSource
)
{
    /// <summary>The price of the last portion.</summary>
    public const int GemPrice = 10;
    static readonly double[] minWins = [0.2, 0.4, 1];

    /// <summary>
    /// Returns whether a portion of the currency costs gems instead of a video. <paramref name="portionIndex"/> is 0, 1
    /// or 2.
    /// </summary>
    public bool CostsGems(int portionIndex) => portionIndex == Amounts.Length - 1;

    /// <summary>
    /// Returns the reward in a portion of the currency, without giving it to the player. The amount grows with the
    /// player's progress, and <paramref name="portionIndex"/> is 0, 1 or 2.
    /// </summary>
    public Reward GetPortion(int portionIndex) =>
        new Reward(Kind, (double)Amounts[portionIndex] * Player.RewardFactor).WorthAtLeast(minWins[portionIndex]);
}

/// <summary>The player's progress with the free portions of each currency.</summary>
public sealed class FreeStuffManager
{
    const int SecondsPerShare = 180;

    public static readonly IReadOnlyList<FreeStuff> All =
    [
        new(1, Kind.Coins, "coin", Feature.FreeGifts, [200, 400, 4000], CurrencySpendSource.ExchangeGold),
        new(4, Kind.Scrap, "scrap", Feature.FreeGifts, [50, 100, 1000], CurrencySpendSource.ExchangeScrap),
        new(3, Kind.ResearchPoint, "research_point", Feature.Research, [10, 20, 200], CurrencySpendSource.ExchangeRP),
        new(5, Kind.EndlessToken, "token", Feature.Endless, [500, 1000, 4000], CurrencySpendSource.ExchangeToken),
    ];

    readonly Dictionary<int, FreeStuffDBModel> rows = PlayerManager
        .GetInstance()
        .ds.connection.Table<FreeStuffDBModel>()
        .ToDictionary(static row => row.id);

    public static FreeStuffManager GetInstance() => Singletons.Get<FreeStuffManager>();

    /// <summary>Returns the saved state of a free currency, with the index of its next portion.</summary>
    public FreeStuffDBModel GetFreeStuffDBModel(FreeStuff stuff)
    {
        if (!rows.TryGetValue(stuff.Id, out var row))
            rows[stuff.Id] = row = new() { id = stuff.Id };
        row.step = Math.Clamp(row.step, 0, stuff.Amounts.Length - 1);
        return row;
    }

    /// <summary>
    /// Returns the seconds until the player can claim the next portion of a free currency, or 0 if it is available now.
    /// </summary>
    public double GetSecondsLeft(FreeStuff stuff)
    {
        var row = GetFreeStuffDBModel(stuff);
        return SavedDate.TryParsePastDate(row.lastTimeClaim, Now, out var lastClaim)
            ? Math.Max(0, SecondsPerShare * (row.step + 1) - (Now - lastClaim).TotalSeconds)
            : 0;
    }

    /// <summary>
    /// Gives the player the next portion of a free currency and returns the rewards to show, or an empty list if the
    /// portion isn't available yet. Doesn't charge the gems or show the video that the portion costs.
    /// </summary>
    public IReadOnlyList<RewardView> ClaimNext(FreeStuff stuff)
    {
        if (GetSecondsLeft(stuff) > 0 || !CurrencyValue.IsForSale(stuff.Kind))
            return [];
        var row = GetFreeStuffDBModel(stuff);
        var share = stuff.GetPortion(row.step);
        row.step = (row.step + 1) % stuff.Amounts.Length;
        row.lastTimeClaim = SavedDate.Format(Now);
        PlayerManager.GetInstance().SaveRow(row);
        return Reward.Give([share], CurrencySource.AdsFree);
    }
}
