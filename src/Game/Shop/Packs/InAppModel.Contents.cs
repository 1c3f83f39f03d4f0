using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

public sealed partial class InAppModel
{
    const int LastOfShop = 7;
    const int FirstSupplies = 40;
    const int LastSupplies = 43;
    const int FirstOfSale = 300;

    /// <summary>So much in the catalogue is worth a win, wherever the player is.</summary>
    const double CoinsForAWin = 15_000,
        ScrapForAWin = 1000;

    /// <summary>Nothing was yet bought in the currency shop.</summary>
    static readonly Stored<bool> bought = Stored.Player("FirstPurchase", false);

    /// <summary>The first purchase brings twice as much. An order that still waits may be the first one.</summary>
    public static bool IsFirstDoubled =>
        !bought.Value && !IAPMoneyController.Waiting.Any(static order => order.IsFirst);

    /// <summary>For an order that doesn't say it.</summary>
    internal bool WasFirst => IsOfShop && !bought.Value;
    public bool IsSubscription => packID >= IAPStoreDBModel.FirstSubscription;
    public ProductKind Sort =>
        IsSubscription ? ProductKind.Subscription
        : removeAds || PackServices.Of(packID).Lasts ? ProductKind.Lasting
        : ProductKind.Consumable;

    /// <summary>Sold on single days only.</summary>
    public bool IsOfSale => packID is >= FirstOfSale and < FirstOfSale + 100;
    bool IsOfShop => packID is > 0 and <= LastOfShop;

    /// <summary>Many are called after what is in them.</summary>
    public string Title =>
        packName.StartsWith("pack_", StringComparison.Ordinal)
            ? packName
            : Texts.Of("shop_pack_of", Texts.Of(packName));

    /// <summary>All that a buyer gets now: what is shown is what is given.</summary>
    public IEnumerable<Reward> Contents => With("", IsOfShop && IsFirstDoubled);

    IEnumerable<Reward> With(string choice, bool first) =>
        Money(first ? 2 : 1)
            .Concat(listBonusItems.Select(Reward.Of))
            .Concat(PackServices.Of(packID).Brings(choice))
            .Where(static reward => reward.Amount > 0);

    /// <summary>What is written on the order of who presses now.</summary>
    public OrderNote Note(string choice = "")
    {
        var first = IsOfShop && IsFirstDoubled;
        return new(choice, [.. With(choice, first)], first);
    }

    /// <summary>What makes a buyer choose it: hero, gun, or the money that comes first. None when it is the peace from ads.</summary>
    public Reward? Main =>
        removeAds ? null
        : iapType == IAPType.Resource ? Contents.FirstOrDefault()
        : Contents.LastOrDefault(static reward => reward.Kind is Kind.MainHero or Kind.AllyHero)
            ?? Contents.LastOrDefault(static reward => reward.Kind is Kind.ItemWeapon)
            ?? Contents.FirstOrDefault();

    IEnumerable<Reward> Money(int factor)
    {
        var (coinWins, scrapWins) = Wins;
        return
        [
            new Reward(Kind.Coins, coins * factor + coinBonusPack).AtLeast(coinWins * factor),
            new(Kind.Gem, (double)gem * factor + gemBonusPack),
            new(Kind.ResearchPoint, reSearchPoint),
            new Reward(Kind.Scrap, scrap).AtLeast(scrapWins),
            new(Kind.HolyBalm, goldenStarBalm),
        ];
    }

    /// <summary>Supplies are little else than money, and bring the most.</summary>
    (double Coins, double Scrap) Wins =>
        packID is >= FirstSupplies and <= LastSupplies
            ? (
                GameConstant.resourceFactor[packID - FirstSupplies],
                GameConstant.resourceScrapFactor[packID - FirstSupplies] * Worth.BattlesForScrap
            )
            : (coins / CoinsForAWin, scrap / ScrapForAWin);

    /// <summary>Gives all of it, or what was left the last time, and returns what there is to see.</summary>
    /// <param name="order">Without one it is bought at this moment.</param>
    public IReadOnlyList<RewardView> Give(OrderNote? order = null)
    {
        order ??= Note();
        Reward[] contents = [.. order.Left];
        if (contents.Length == 0)
        {
            // What is in it may change as soon as it is bought.
            contents = [.. order.AtLeastShown([.. With(order.Choice, order.IsFirst)])];
            PackServices.Of(packID).Does(order.Choice);
        }
        order.Left.Clear();
        var given = Reward.Give(
            contents,
            IsSubscription ? CurrencySource.Subscription : CurrencySource.IAP,
            order.Left
        );
        if (iapType == IAPType.Hero)
            ArmHero();
        if (order.IsFirst)
            bought.Value = true;
        return given;
    }

    /// <summary>The hero of a pack takes its weapon when he still has the one that everybody starts with.</summary>
    void ArmHero()
    {
        if (
            listBonusItems.FindLast(static item => item.bonusItemTypes == Kind.MainHero) is not { } newHero
            || Owned.GetMainHeroWithId(newHero.itemID) is not { } hero
        )
            return;
        if (
            listBonusItems.FindLast(static item => item.bonusItemTypes == Kind.ItemWeapon) is not { } gun
            || HeroItems.Worn(hero, ItemType.Weapon) is not { itemID: 1, level: 1 }
        )
            return;
        if (Owned.GetNewsestItemWithID(gun.itemID)?._itemModel is { } weapon)
            HeroItems.Wear(hero, weapon);
    }
}
