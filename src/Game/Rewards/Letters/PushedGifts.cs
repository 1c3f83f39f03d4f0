using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>
/// Gifts that the operators have sent with push messages. They are shown among the letters until the player claims
/// them.
/// </summary>
public static class PushedGifts
{
    static readonly (Stored<int> Number, Func<int, Reward> Gift)[] storedGifts =
    [
        (GetStoredAmount("GemsBonusFromPushMsg"), static gems => new(Kind.Gem, gems)),
        (GetStoredAmount("CoinBonusFromPushMsg"), static coins => new(Kind.Coins, coins)),
        (GetStoredAmount("StaminasBonusFromPushMsg"), static stamina => new(Kind.Stamina, stamina)),
        (GetStoredAmount("UnlockHeroFromPushMsg"), static ally => new(Kind.AllyHero, Id: ally)),
    ];

    /// <summary>
    /// Returns the stored amount of a gift that the operators have sent, or the ID if the gift is an ally.
    /// <paramref name="storageKey"/> is a key such as "GemsBonusFromPushMsg". The value is stored per computer, not in
    /// the player's save.
    /// </summary>
    static Stored<int> GetStoredAmount(string storageKey) => Stored.ForComputer(storageKey, 0);

    static bool HasGifts => Array.Exists(storedGifts, static kind => kind.Number.Value > 0);

    public static void Register()
    {
        HomeEntries.Register(
            new(HomeSection.Letters, "noto:wrapped-gift", "letters_present", OpenGifts)
            {
                IsOffered = static () => HasGifts,
                GetClaimableCount = static () => 1,
            }
        );
        HomePrompts.Register(HomePromptPriority.Letter, static () => HasGifts, OpenGifts);
    }

    static IEnumerable<Reward> Gifts =>
        storedGifts.Where(static kind => kind.Number.Value > 0).Select(static kind => kind.Gift(kind.Number.Value));

    /// <summary>
    /// Opens the gifts that the operators have sent. The player receives them at once or, if they contain coins, can
    /// first watch a video to double the coins.
    /// </summary>
    static void OpenGifts()
    {
        if (Gifts.Any(static gift => gift.Kind == Kind.Coins))
            DoubleClaimUI
                .OfferRewards(AdsSource.Letter, "letters_present", Gifts, Claim, "letters_gift")
                .DoubleButtonText = "letters_double";
        else
            MainController.GetInstance().ShowPopupRewards(Claim(1), "letters_present");
    }

    static IReadOnlyList<RewardView> Claim(int factor)
    {
        var gifts = Gifts.Select(gift => gift.Kind == Kind.Coins ? gift.MultiplyBy(factor) : gift).ToArray();
        foreach (var (number, _) in storedGifts)
            number.Value = 0;
        if (factor > 1)
            UserDetailManager.DoubledGifts.Value++;
        return Reward.Give(gifts, CurrencySource.ServerSend);
    }
}
