namespace Tolvane.QV.Rewards;

/// <summary>Turns cards of heroes who don't need them into cards of another: two for one, and some gems.</summary>
public static class CardExchange
{
    public const int OldCardsPerNewCard = 2;

    static DevuriSaveGameManager Cards => DevuriSaveGameManager.instance;

    public static int CountNewCards(IReadOnlyDictionary<int, int> old) => old.Values.Sum() / OldCardsPerNewCard;

    public static int GetPrice(IReadOnlyDictionary<int, int> old) =>
        CountNewCards(old) * GameConstant.cashExchangeHeroCard;

    /// <summary>Takes cards and gems and gives the new cards, all at once. A card left over goes with the others.</summary>
    /// <param name="old">How many of whose cards.</param>
    /// <returns>What to show; nothing when it was refused.</returns>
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
