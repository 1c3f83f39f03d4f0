namespace Tolvane.QV.Battle;

/// <summary>How many hands the auto-tapper has. The first is free; the others are bought one after another.</summary>
public static class AutoTapHands
{
    public const int Most = 4;
    public const int Gems = 100;
    public const int FirstPack = 1100;

    static readonly Stored<int> bought = Stored.Player("autotap.numb").Within(0, Most - 1);

    public static int Count => bought.Value + 1;

    /// <summary>A pack brings the hand with its number, however often the store reports it.</summary>
    static void Own(int hands) => bought.Value = Math.Max(bought.Value, hands - 1);

    public static void Register()
    {
        for (var hand = 2; hand <= Most; hand++)
        {
            var hands = hand;
            PackServices.Register(
                new(PackOf(hand))
                {
                    Does = _ => Own(hands),
                    Lasts = true,
                    Sign = "ui/hand",
                }
            );
        }
    }

    public static int PackOf(int hand) => FirstPack + hand - 2;

    public static void BuyForGems() =>
        GemQuestion.Spend(
            "tapper_hand",
            Gems,
            CurrencySpendSource.SkipLevel,
            static () =>
            {
                if (Count == Most)
                    return false;
                Own(Count + 1);
                return true;
            }
        );
}
