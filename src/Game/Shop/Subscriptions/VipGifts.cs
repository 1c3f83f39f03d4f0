namespace Tolvane.QV.Shop;

/// <summary>What VIPs and subscribers take every day.</summary>
public static class VipGifts
{
    const int Gems = 100;

    static readonly Stored<bool> taken = Stored.Daily("VipUserDailyGift", false);

    static bool IsSubscriber => DevuriSubscriptionManager.GetInstance().listSubDBModel.Exists(static sub => sub.unlock == 1);

    public static bool CanTake => Player.IsVip && !taken.Value;
    /// <summary>How many gifts can be taken now.</summary>
    public static int Waiting => (CanTake ? 1 : 0) + DevuriSubscriptionManager.GetInstance().GetNotifiDailyGift();
    public static Reward Gift => new(BonusItems.BonusItemType.Gem, Gems);

    public static void Take()
    {
        if (!CanTake) return;
        taken.Value = true;
        Reward.GiveAndShow([Gift], CurrencySource.Subscription);
    }

    /// <summary>Its card: in the shop for all, and among the gifts for who holds something, also when he has begun a new game.</summary>
    public static HomeEntry Card(HomePlace place) => new(place, "noto:crown", Opens.Of(Feature.Vip).Name, static () => MainController.GetInstance().ShowPopupVipPack())
    {
        Ready = static () => Waiting, State = static () => Player.IsVip ? Texts.Of("vip_active") : PopupSubUI.IsOnSale ? Texts.Of("offer_off", RemoteSettingSaveGame.GetInstance().vipPackSaleOff) : Texts.Of("vip_about"),
    };

    public static void Register() => HomeEntries.Register(Card(HomePlace.Gifts) with { Here = static () => Player.IsVip || IsSubscriber });
}
