namespace Tolvane.QV.Shop;

/// <summary>What VIPs and subscribers take every day.</summary>
public static class VipGifts
{
    const int Gems = 100;

    static readonly Stored<bool> taken = Stored.Daily("VipUserDailyGift", false);

    static bool IsSubscriber =>
        DevuriSubscriptionManager.GetInstance().listSubDBModel.Exists(DevuriSubscriptionManager.IsActive);

    public static bool CanClaim => Player.IsVip && !taken.Value;

    /// <summary>How many gifts can be taken now.</summary>
    public static int ClaimableCount =>
        (CanClaim ? 1 : 0) + DevuriSubscriptionManager.GetInstance().GetNotifiDailyGift();
    public static Reward Gift => new(BonusItems.BonusItemType.Gem, Gems);

    /// <summary>All that the pass brings: its gems of the day, what comes twice without a video, and the hunts.</summary>
    public static IEnumerable<(Icon Sign, string Amount, string Name)> Benefits =>
        [
            (Icons.Gems, Numbers.Format(Gems), "vip_every_day"),
            ("noto:crescent-moon", "×2", "vip_away"),
            ("noto:money-bag", "×2", "city_tax_title"),
            ("chests/chest-4-golden", "×2", "vip_chests"),
            ("noto:party-popper", "×2", "event_today"),
            (Features.Get(Feature.BossHunter).Icon!.Value, "∞", "boss_hunter_title"),
        ];

    public static IReadOnlyList<RewardView> Claim()
    {
        if (!CanClaim)
            return [];
        taken.Value = true;
        return Reward.Give([Gift], CurrencySource.Subscription);
    }

    /// <summary>Its card: in the shop, and among the gifts; there also for who holds something and has begun a new game.</summary>
    public static HomeEntry CreateEntry(HomeSection place) =>
        new(
            place,
            "noto:crown",
            Features.Get(Feature.Vip).Name,
            static () => MainController.GetInstance().ShowPopupVipPack()
        )
        {
            Ready = static () => ClaimableCount,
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
                IsPresent = static () => Features.IsUnlocked(Feature.Vip) || Player.IsVip || IsSubscriber,
            }
        );
    }
}
