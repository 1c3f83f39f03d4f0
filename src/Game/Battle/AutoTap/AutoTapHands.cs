namespace Tolvane.QV.Battle;

/// <summary>How many hands the auto-tapper has. The first is free; the others are bought one after another.</summary>
public static class AutoTapHands
{
    public const int MaxCount = 4;
    public const int GemPrice = 100;
    public const int FirstPackId = 1100;

    static readonly Stored<int> bought = Stored.Player("autotap.numb").Within(0, MaxCount - 1);

    public static int Count => bought.Value + 1;

    /// <summary>A pack brings the hand with its number, however often the store reports it.</summary>
    static void Grant(int hands) => bought.Value = Math.Max(bought.Value, hands - 1);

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

    public static int GetPackId(int hand) => FirstPackId + hand - 2;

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
