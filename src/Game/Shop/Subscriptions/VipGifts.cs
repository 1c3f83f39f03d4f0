namespace Tolvane.QV.Shop;

/// <summary>The daily gift of VIPs, and the entry on the home screen for it and the subscriptions.</summary>
public static class VipGifts
{
    const int GemsPerDay = 100;

    static readonly Stored<bool> taken = Stored.ForDay("VipUserDailyGift", false);

    static bool IsSubscriber =>
        DevuriSubscriptionManager.GetInstance().listSubDBModel.Exists(DevuriSubscriptionManager.IsActive);

    /// <summary>Whether the VIP gift can be claimed.</summary>
    public static bool CanClaim => Player.IsVip && !taken.Value;

    /// <summary>The number of gifts that can be claimed, including those of subscriptions.</summary>
    public static int ClaimableCount =>
        (CanClaim ? 1 : 0) + DevuriSubscriptionManager.GetInstance().GetNotifiDailyGift();

    /// <summary>The daily gift of VIPs.</summary>
    public static Reward Gift => new(BonusItems.BonusItemType.Gem, GemsPerDay);

    /// <summary>The benefits of the VIP pass, with their icons, amounts and names.</summary>
    public static IEnumerable<(Icon Icon, string Amount, string Name)> Benefits =>
        [
            (Icons.Gems, Numbers.Format(GemsPerDay), "vip_every_day"),
            ("noto:crescent-moon", "×2", "vip_away"),
            ("noto:money-bag", "×2", "city_tax_title"),
            ("chests/chest-4-golden", "×2", "vip_chests"),
            ("noto:party-popper", "×2", "event_today"),
            (Features.Get(Feature.BossHunter).Icon!.Value, "∞", "boss_hunter_title"),
        ];

    /// <summary>
    /// Gives the VIP gift and returns the rewards to show. Returns an empty list if it can't be claimed.
    /// </summary>
    public static IReadOnlyList<RewardView> Claim()
    {
        if (!CanClaim)
            return [];
        taken.Value = true;
        return Reward.Give([Gift], CurrencySource.Subscription);
    }

    /// <summary>Returns an entry that opens the popup of the VIP pass and the subscriptions.</summary>
    /// <param name="section">The section of the home screen.</param>
    public static HomeEntry CreateEntry(HomeSection section) =>
        new(
            section,
            "noto:crown",
            Features.Get(Feature.Vip).NameKey,
            static () => MainController.GetInstance().ShowPopupVipPack()
        )
        {
            ReadyCount = static () => ClaimableCount,
            StatusText = static () =>
                Player.IsVip ? Texts.Localize("vip_active")
                : PopupSubUI.IsOnSale ? Texts.Localize("offer_off", PopupSubUI.DiscountPercent)
                : Texts.Localize("vip_about"),
        };

    public static void Register()
    {
        UnclaimedPrizes.GiveBeforeNewDay(
            "vip",
            static () => [.. Claim(), .. DevuriSubscriptionManager.GetInstance().ClaimMissed()]
        );
        HomeEntries.Register(
            CreateEntry(HomeSection.Gifts) with
            {
                // Players keep the pass and their subscriptions in a new game, in which the feature is still locked.
                IsPresent = static () => Features.IsUnlocked(Feature.Vip) || Player.IsVip || IsSubscriber,
            }
        );
    }
}
