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

    /// <summary>The number of hands that the player has.</summary>
    public static int Count => bought.Value + 1;

    /// <summary>
    /// Raises the number of hands to at least <paramref name="hands"/>. A repeated call has no effect, because the
    /// store may report a purchase more than once.
    /// </summary>
    static void Grant(int hands) => bought.Value = Math.Max(bought.Value, hands - 1);

    /// <summary>Registers the shop packs that contain the hands.</summary>
    public static void Register()
    {
        for (var hand = 2; hand <= MaxCount; hand++)
        {
            var hands = hand;
            PackServices.Register(
                new(GetPackId(hand))
                {
                    Apply = _ => Grant(hands),
                    IsPermanent = true,
                    Icon = "ui/hand",
                }
            );
        }
    }

    /// <summary>Returns the ID of the shop pack for a hand.</summary>
    /// <param name="hand">The number of the hand, from 2.</param>
    public static int GetPackId(int hand) => FirstPackId + hand - 2;

    /// <summary>Asks the player to confirm the price in gems, then adds the next hand.</summary>
    public static void BuyForGems() =>
        PurchaseConfirmation.SpendGems(
            "tapper_hand",
            GemPrice,
            CurrencySpendSource.SkipLevel,
            static () =>
            {
                if (Count == MaxCount)
                    return false;
                Grant(Count + 1);
                return true;
            }
        );
}
