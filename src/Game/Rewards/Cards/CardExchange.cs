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
    /// <param name="oldCards">The number of old cards by hero ID.</param>
    public static int CountNewCards(IReadOnlyDictionary<int, int> oldCards) =>
        oldCards.Values.Sum() / OldCardsPerNewCard;

    /// <summary>Returns the price of an exchange in gems.</summary>
    /// <param name="oldCards">The number of old cards by hero ID.</param>
    public static int GetPrice(IReadOnlyDictionary<int, int> oldCards) =>
        CountNewCards(oldCards) * GameConstant.cashExchangeHeroCard;

    /// <summary>
    /// Takes the old cards and the gems, and gives the new cards. If the number of old cards is odd, the last one is
    /// lost.
    /// </summary>
    /// <param name="oldCards">The number of old cards by hero ID.</param>
    /// <param name="heroId">The ID of the hero whose cards the player gets.</param>
    /// <returns>
    /// The rewards to show. Empty if the player has too few cards or gems, or if less than one new card would result.
    /// </returns>
    public static IReadOnlyList<RewardView> Exchange(IReadOnlyDictionary<int, int> oldCards, int heroId)
    {
        if (
            CountNewCards(oldCards) == 0
            || Player.diamond < GetPrice(oldCards)
            || oldCards.Any(static entry => entry.Value > Cards.GetHeroCard(entry.Key))
        )
            return [];
        var price = GetPrice(oldCards);
        var cards = CountNewCards(oldCards);
        Player.DecreaseDiamond(price, CurrencySpendSource.SkipLevel);
        foreach (var (oldHeroId, count) in oldCards)
            if (count > 0)
                Cards.AddHeroCard(-count, oldHeroId);
        return Reward.Give([new(BonusItems.BonusItemType.MainHero, cards, heroId)], CurrencySource.ExChangeHeroCard);
    }
}
