namespace Tolvane.QV.Rewards;

/// <summary>
/// The exchange of hero cards, which are needed to evolve a hero, for cards of another hero. Each new card costs two
/// old ones and some gems.
/// </summary>
public static class CardExchange
{
    public const int OldCardsPerNewCard = 2;

    static DevuriSaveGameManager Cards => DevuriSaveGameManager.instance;

    /// <summary>Returns the number of new cards for the given old ones.</summary>
    /// <param name="old">The number of old cards by hero ID.</param>
    public static int CountNewCards(IReadOnlyDictionary<int, int> old) => old.Values.Sum() / OldCardsPerNewCard;

    /// <summary>Returns the price of an exchange in gems.</summary>
    /// <param name="old">The number of old cards by hero ID.</param>
    public static int GetPrice(IReadOnlyDictionary<int, int> old) =>
        CountNewCards(old) * GameConstant.cashExchangeHeroCard;

    /// <summary>
    /// Takes the old cards and the gems, and gives the new cards. If the number of old cards is odd, the last one is
    /// lost.
    /// </summary>
    /// <param name="old">The number of old cards by hero ID.</param>
    /// <param name="hero">The ID of the hero whose cards the player gets.</param>
    /// <returns>
    /// The rewards to show. Empty if the player has too few cards or gems, or if less than one new card would result.
    /// </returns>
    public static IReadOnlyList<RewardView> Exchange(IReadOnlyDictionary<int, int> old, int hero)
    {
        if (
            CountNewCards(old) == 0
            || Player.diamond < GetPrice(old)
            || old.Any(static one => one.Value > Cards.GetHeroCard(one.Key))
        )
            return [];
        var price = GetPrice(old);
        var cards = CountNewCards(old);
        Player.DecreaseDiamond(price, CurrencySpendSource.SkipLevel);
        foreach (var (from, count) in old)
            if (count > 0)
                Cards.AddHeroCard(-count, from);
        return Reward.Give([new(BonusItems.BonusItemType.MainHero, cards, hero)], CurrencySource.ExChangeHeroCard);
    }
}
