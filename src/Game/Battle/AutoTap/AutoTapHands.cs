namespace Tolvane.QV.Battle;

/// <summary>
/// The number of hands of the auto-tapper. The first one is free, and the others are bought one after another.
/// </summary>
public static class AutoTapHands
{
    /// <summary>The maximum number of hands.</summary>
    public const int MaxCount = 4;

    /// <summary>The price of one hand in gems.</summary>
    public const int GemPrice = 100;

    /// <summary>The ID of the shop pack for the second hand. The packs for the other hands follow it.</summary>
    public const int FirstPackId = 1100;

    static readonly Stored<int> bought = Stored.ForPlayer("autotap.numb").Within(0, MaxCount - 1);

    /// <summary>The number of hands that tap on the field for the player, from 1 to 4.</summary>
    public static int Count => bought.Value + 1;

    /// <summary>
    /// Increases the player's number of hands for automatic tapping to <paramref name="minCount"/>, without charging
    /// the player. Does nothing if the player already has at least that many.
    /// </summary>
    static void EnsureCount(int minCount) => bought.Value = Math.Max(bought.Value, minCount - 1);

    /// <summary>
    /// Registers the shop packs that contain hands for automatic tapping. Called once when the game starts.
    /// </summary>
    public static void Register()
    {
        for (var hand = 2; hand <= MaxCount; hand++)
        {
            var hands = hand;
            PackServices.Register(
                new(GetPackId(hand))
                {
                    // A payment can take days. If the player has bought the hand for gems by then, return the gems.
                    GetRewards = _ => Count >= hands ? [new(BonusItems.BonusItemType.Gem, GemPrice)] : [],
                    Apply = _ => EnsureCount(hands),
                    IsPermanent = true,
                    Icon = "ui/hand",
                }
            );
        }
    }

    /// <summary>
    /// Returns the ID of the shop pack that contains the hand with the given number. Numbers start at 2, because the
    /// first hand is free.
    /// </summary>
    public static int GetPackId(int handNumber) => FirstPackId + handNumber - 2;

    /// <summary>
    /// Asks the player to confirm the price in gems. If the player accepts and can afford it, adds another hand for
    /// automatic tapping.
    /// </summary>
    public static void BuyForGems() =>
        PurchaseConfirmation.AskToSpendGems(
            "tapper_hand",
            GemPrice,
            CurrencySpendSource.SkipLevel,
            static () =>
            {
                if (Count == MaxCount)
                    return false;
                EnsureCount(Count + 1);
                return true;
            }
        );
}
