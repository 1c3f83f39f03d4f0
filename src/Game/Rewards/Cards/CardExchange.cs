namespace Tolvane.QV.Rewards;

/// <summary>
/// The exchange of hero cards, which are needed to evolve a hero, for cards of another hero. Each new card costs two
/// old ones and some gems.
/// </summary>
public static class CardExchange
{
    public const int OldCardsPerNewCard = 2;

    static DevuriSaveGameManager Cards => DevuriSaveGameManager.instance;

    /// <summary>
    /// Returns the number of hero cards that the player would get in an exchange, without making the exchange.
    /// <paramref name="oldCards"/> contains the number of cards to exchange for each hero ID.
    /// </summary>
    public static int CountNewCards(IReadOnlyDictionary<int, int> oldCards) =>
        oldCards.Values.Sum() / OldCardsPerNewCard;

    /// <summary>
    /// Returns the price in gems for exchanging hero cards. <paramref name="oldCards" /> contains the number of cards
    /// for each hero ID.
    /// </summary>
    public static int GetGemPrice(IReadOnlyDictionary<int, int> oldCards) =>
        CountNewCards(oldCards) * GameConstant.cashExchangeHeroCard;

    /// <summary>
    /// Exchanges hero cards and some gems for half as many cards of the hero with the ID <paramref name="heroId"/>.
    /// <paramref name="oldCards"/> contains the number of cards to exchange for each hero ID. Returns the rewards to
    /// show, or an empty list if the player has too few cards or gems.
    /// </summary>
    public static IReadOnlyList<RewardView> Exchange(IReadOnlyDictionary<int, int> oldCards, int heroId)
    {
        if (
            CountNewCards(oldCards) == 0
            || Player.diamond < GetGemPrice(oldCards)
            || oldCards.Any(static entry => entry.Value > Cards.GetHeroCard(entry.Key))
        )
            return [];
        var price = GetGemPrice(oldCards);
        var cards = CountNewCards(oldCards);
        Player.DecreaseDiamond(price, CurrencySpendSource.SkipLevel);
        foreach (var (oldHeroId, count) in oldCards)
            if (count > 0)
                Cards.AddHeroCard(-count, oldHeroId);
        return Reward.Give([new(BonusItems.BonusItemType.MainHero, cards, heroId)], CurrencySource.ExChangeHeroCard);
    }
}
