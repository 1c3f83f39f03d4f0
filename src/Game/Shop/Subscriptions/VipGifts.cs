namespace Tolvane.QV.Shop;

/// <summary>What VIPs and subscribers take every day.</summary>
public static class VipGifts
{
    const int Gems = 100;

    static readonly Stored<bool> taken = Stored.Daily("VipUserDailyGift", false);

    static bool IsSubscriber =>
        DevuriSubscriptionManager.GetInstance().listSubDBModel.Exists(DevuriSubscriptionManager.IsHeld);

    public static bool CanTake => Player.IsVip && !taken.Value;

    /// <summary>How many gifts can be taken now.</summary>
    public static int Waiting => (CanTake ? 1 : 0) + DevuriSubscriptionManager.GetInstance().GetNotifiDailyGift();
    public static Reward Gift => new(BonusItems.BonusItemType.Gem, Gems);

    /// <summary>All that the pass brings: its gems of the day, what comes twice without a video, and the hunts.</summary>
    public static IEnumerable<(Sign Sign, string Amount, string Name)> Treats =>
        [
            (Signs.Gems, Numbers.Of(Gems), "vip_every_day"),
            ("noto:crescent-moon", "×2", "vip_away"),
            ("noto:money-bag", "×2", "city_tax_title"),
            ("chests/chest-4-golden", "×2", "vip_chests"),
            ("noto:party-popper", "×2", "event_today"),
            (Opens.Of(Feature.BossHunter).Sign!.Value, "∞", "boss_hunter_title"),
        ];

    public static IReadOnlyList<RewardView> Take()
    {
        if (!CanTake)
            return [];
        taken.Value = true;
        return Reward.Give([Gift], CurrencySource.Subscription);
    }

    /// <summary>Its card: in the shop, and among the gifts; there also for who holds something and has begun a new game.</summary>
    public static HomeEntry Card(HomePlace place) =>
        new(
            place,
            "noto:crown",
            Opens.Of(Feature.Vip).Name,
            static () => MainController.GetInstance().ShowPopupVipPack()
        )
        {
            Ready = static () => Waiting,
            State = static () =>
                Player.IsVip ? Texts.Of("vip_active")
                : PopupSubUI.IsOnSale ? Texts.Of("offer_off", PopupSubUI.PercentOff)
                : Texts.Of("vip_about"),
        };

    public static void Register()
    {
        LeftPrizes.Pay("vip", static () => [.. Take(), .. DevuriSubscriptionManager.GetInstance().TakeLeft()]);
        HomeEntries.Register(
            Card(HomePlace.Gifts) with
            {
                Here = static () => Opens.IsOpen(Feature.Vip) || Player.IsVip || IsSubscriber,
            }
        );
    }
}
