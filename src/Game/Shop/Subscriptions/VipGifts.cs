namespace Tolvane.QV.Shop;

/// <summary>The daily gift of VIPs, and the entry on the home screen for it and the subscriptions.</summary>
public static class VipGifts
{
    const int GemsPerDay = 100;

    static readonly Stored<bool> taken = Stored.ForDay("VipUserDailyGift", false);

    /// <summary>Whether the player has the VIP pass or a subscription, and so gets gifts each day.</summary>
    public static bool AreGivenDaily =>
        Player.IsVip
        || DevuriSubscriptionManager.GetInstance().listSubDBModel.Exists(DevuriSubscriptionManager.IsActive);

    /// <summary>Whether the player has the VIP pass and hasn't claimed its gift today.</summary>
    public static bool CanClaim => Player.IsVip && !taken.Value;

    /// <summary>
    /// The number of daily gifts that the player can claim now, from the VIP pass and the subscriptions.
    /// </summary>
    public static int ClaimableCount =>
        (CanClaim ? 1 : 0) + DevuriSubscriptionManager.GetInstance().GetNotifiDailyGift();

    /// <summary>The gems that a player with the VIP pass can claim once a day.</summary>
    public static Reward DailyGems => new(BonusItems.BonusItemType.Gem, GemsPerDay);

    /// <summary>
    /// The benefits of the VIP pass for display, each with its icon, an amount such as "×2", and the localisation key
    /// of its name.
    /// </summary>
    public static IEnumerable<(Icon Icon, string Amount, string NameKey)> Benefits =>
        [
            (Icons.Gems, Numbers.Format(GemsPerDay), "vip_every_day"),
            // After zone 10, the heroes earn no more coins while the player is away.
            .. TimeAway.HasEarnings() ? ((Icon, string, string)[])[("noto:crescent-moon", "×2", "vip_away")] : [],
            ("noto:money-bag", "×2", "city_tax_title"),
            ("chests/chest-4-golden", "×2", "vip_chests"),
            ("noto:party-popper", "×2", "event_today"),
            (Features.Get(Feature.BossHunter).Icon!.Value, "∞", "boss_hunter_title"),
        ];

    /// <summary>
    /// Gives the player today's gift of the VIP pass and returns it for display. Returns an empty list if the player
    /// can't claim it.
    /// </summary>
    public static IReadOnlyList<RewardView> Claim()
    {
        if (!CanClaim)
            return [];
        taken.Value = true;
        return Reward.Give([DailyGems], CurrencySource.Subscription);
    }

    /// <summary>
    /// Returns an entry for <paramref name="section"/> of the home screen. It opens the popup that sells the VIP pass
    /// and the subscriptions.
    /// </summary>
    public static HomeEntry CreateEntry(HomeSection section) =>
        new(
            section,
            "noto:crown",
            Features.Get(Feature.Vip).NameKey,
            static () => MainController.GetInstance().ShowPopupVipPack()
        )
        {
            GetClaimableCount = static () => ClaimableCount,
            GetStatusText = static () =>
                Player.IsVip ? Texts.Localize("vip_active")
                : PopupSubUI.IsOnSale ? Texts.Localize("offer_off", PopupSubUI.DiscountPercent)
                : Texts.Localize("vip_about"),
        };

    public static void Register()
    {
        UnclaimedRewards.RegisterClaim(
            "vip",
            static () => [.. Claim(), .. DevuriSubscriptionManager.GetInstance().ClaimMissedGifts()]
        );
        HomeEntries.Register(
            CreateEntry(HomeSection.Gifts) with
            {
                // Players keep the pass and their subscriptions in a new game, in which the feature is still locked.
                IsOffered = static () => Features.IsUnlocked(Feature.Vip) || AreGivenDaily,
            }
        );
    }
}
