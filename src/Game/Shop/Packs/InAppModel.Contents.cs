using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

public sealed partial class InAppModel
{
    const int LastCurrencyPack = 7;
    const int FirstSupplies = 40;
    const int LastSupplies = 43;
    const int FirstDailySalePack = 300;

    /// <summary>So much in the catalogue is worth a win, wherever the player is.</summary>
    const double CoinsPerWin = 15_000,
        ScrapPerWin = 1000;

    /// <summary>Nothing was yet bought in the currency shop.</summary>
    static readonly Stored<bool> hasPurchased = Stored.Player("FirstPurchase", false);

    /// <summary>The first purchase brings twice as much. An order that still waits may be the first one.</summary>
    public static bool IsFirstPurchaseDoubled =>
        !hasPurchased.Value && !IAPMoneyController.PendingOrders.Any(static order => order.IsFirst);

    /// <summary>For an order that doesn't say it.</summary>
    internal bool IsFirstPurchase => IsCurrencyPack && !hasPurchased.Value;
    public bool IsSubscription => packID >= IAPStoreDBModel.FirstSubscriptionId;
    public ProductKind ProductKind =>
        IsSubscription ? ProductKind.Subscription
        : removeAds || PackServices.Get(packID).IsPermanent ? ProductKind.NonConsumable
        : ProductKind.Consumable;

    /// <summary>Sold on single days only.</summary>
    public bool IsDailySalePack => packID is >= FirstDailySalePack and < FirstDailySalePack + 100;
    bool IsCurrencyPack => packID is > 0 and <= LastCurrencyPack;

    /// <summary>Many are called after what is in them.</summary>
    public string Title =>
        packName.StartsWith("pack_", StringComparison.Ordinal)
            ? packName
            : Texts.Localize("shop_pack_of", Texts.Localize(packName));

    /// <summary>All that a buyer gets now: what is shown is what is given.</summary>
    public IEnumerable<Reward> Contents => GetContents("", IsCurrencyPack && IsFirstPurchaseDoubled);

    IEnumerable<Reward> GetContents(string choice, bool first) =>
        GetCurrencies(first ? 2 : 1)
            .Concat(listBonusItems.Select(Reward.From))
            .Concat(PackServices.Get(packID).GetRewards(choice))
            .Where(static reward => reward.Amount > 0);

    /// <summary>What is written on the order of who presses now.</summary>
    public OrderNote CreateOrderNote(string choice = "")
    {
        var first = IsCurrencyPack && IsFirstPurchaseDoubled;
        return new(choice, [.. GetContents(choice, first)], first);
    }

    /// <summary>What makes a buyer choose it: hero, gun, or the money that comes first. None when it is the peace from ads.</summary>
    public Reward? MainReward =>
        removeAds ? null
        : iapType == IAPType.Resource ? Contents.FirstOrDefault()
        : Contents.LastOrDefault(static reward => reward.Kind is Kind.MainHero or Kind.AllyHero)
            ?? Contents.LastOrDefault(static reward => reward.Kind is Kind.ItemWeapon)
            ?? Contents.FirstOrDefault();

    IEnumerable<Reward> GetCurrencies(int factor)
    {
        var (coinWins, scrapWins) = WorthInWins;
        return
        [
            new Reward(Kind.Coins, coins * factor + coinBonusPack).AtLeastWins(coinWins * factor),
            new(Kind.Gem, (double)gem * factor + gemBonusPack),
            new(Kind.ResearchPoint, reSearchPoint),
            new Reward(Kind.Scrap, scrap).AtLeastWins(scrapWins),
            new(Kind.HolyBalm, goldenStarBalm),
        ];
    }

    /// <summary>Supplies are little else than money, and bring the most.</summary>
    (double Coins, double Scrap) WorthInWins =>
        packID is >= FirstSupplies and <= LastSupplies
            ? (
                GameConstant.resourceFactor[packID - FirstSupplies],
                GameConstant.resourceScrapFactor[packID - FirstSupplies] * CurrencyValue.BattlesPerStageScrap
            )
            : (coins / CoinsPerWin, scrap / ScrapPerWin);

    /// <summary>Gives all of it, or what was left the last time, and returns what there is to see.</summary>
    /// <param name="order">Without one it is bought at this moment.</param>
    public IReadOnlyList<RewardView> Give(OrderNote? order = null)
    {
        order ??= CreateOrderNote();
        Reward[] contents = [.. order.Left];
        if (contents.Length == 0)
        {
            // What is in it may change as soon as it is bought.
            contents = [.. order.MergeWithShown([.. GetContents(order.Choice, order.IsFirst)])];
            PackServices.Get(packID).Apply(order.Choice);
        }
        order.Left.Clear();
        var given = Reward.Give(
            contents,
            IsSubscription ? CurrencySource.Subscription : CurrencySource.IAP,
            order.Left
        );
        if (iapType == IAPType.Hero)
            EquipHero();
        if (order.IsFirst)
            hasPurchased.Value = true;
        return given;
    }

    /// <summary>The hero of a pack takes its weapon when he still has the one that everybody starts with.</summary>
    void EquipHero()
    {
        if (
            listBonusItems.FindLast(static item => item.bonusItemTypes == Kind.MainHero) is not { } newHero
            || Owned.GetMainHeroWithId(newHero.itemID) is not { } hero
        )
            return;
        if (
            listBonusItems.FindLast(static item => item.bonusItemTypes == Kind.ItemWeapon) is not { } gun
            || HeroEquipment.FindEquipped(hero, ItemType.Weapon) is not { itemID: 1, level: 1 }
        )
            return;
        if (Owned.GetNewsestItemWithID(gun.itemID)?._itemModel is { } weapon)
            HeroEquipment.Equip(hero, weapon);
    }
}
