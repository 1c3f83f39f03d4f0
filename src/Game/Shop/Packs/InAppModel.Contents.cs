using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

public sealed partial class InAppModel
{
    const int LastCurrencyPack = 7;
    const int FirstSupplies = 40;
    const int LastSupplies = 43;
    const int FirstDailySalePack = 300;

    /// <summary>
    /// The amounts in the catalogue that are worth one win. Larger packs are worth more wins, so their contents grow
    /// with the player's progress.
    /// </summary>
    const double CoinsPerWin = 15_000,
        ScrapPerWin = 1000;

    /// <summary>
    /// Whether the player has already bought a currency pack. The first one contains twice the normal amount.
    /// </summary>
    static readonly Stored<bool> hasPurchased = Stored.ForPlayer("FirstPurchase", false);

    /// <summary>
    /// Whether the next pack of gems or coins contains twice the normal amount, because it is the player's first one.
    /// False while the payment for such a pack is pending.
    /// </summary>
    public static bool IsFirstPurchaseDoubled =>
        !hasPurchased.Value && !IAPMoneyController.PendingOrderNotes.Any(static order => order.IsFirst);

    /// <summary>
    /// Whether this is a pack of gems or coins, and the player has never received such a pack before. Unlike
    /// <see cref="IsFirstPurchaseDoubled"/>, ignores pending orders.
    /// </summary>
    internal bool IsFirstCurrencyPack => IsCurrencyPack && !hasPurchased.Value;
    public bool IsSubscription => packID >= IAPStoreDBModel.FirstSubscriptionId;
    public ProductKind ProductKind =>
        IsSubscription ? ProductKind.Subscription
        : removeAds || PackServices.Get(packID).IsPermanent ? ProductKind.NonConsumable
        : ProductKind.Consumable;

    /// <summary>Whether the pack is sold only in the daily sale.</summary>
    public bool IsDailySalePack => packID is >= FirstDailySalePack and < FirstDailySalePack + 100;

    /// <summary>
    /// Whether this is a pack of gems, or the one that removes the ads and also contains gems and coins. In the first
    /// such pack that a player buys, all amounts except the bonus are doubled.
    /// </summary>
    bool IsCurrencyPack => packID is > 0 and <= LastCurrencyPack;

    /// <summary>
    /// The title for display. It is either a localisation key or a localised string that names the main contents, such
    /// as "Gem pack".
    /// </summary>
    public string Title =>
        packName.StartsWith("pack_", StringComparison.Ordinal)
            ? packName
            : Texts.Localize("shop_pack_of", Texts.Localize(packName));

    /// <summary>
    /// The rewards that the player would get for buying the pack now. The amounts are doubled in the player's first
    /// pack of gems or coins.
    /// </summary>
    public IEnumerable<Reward> Contents => GetContents("", IsCurrencyPack && IsFirstPurchaseDoubled);

    IEnumerable<Reward> GetContents(string choice, bool isFirstPurchase) =>
        GetCurrencies(isFirstPurchase ? 2 : 1)
            .Concat(listBonusItems.Select(Reward.From))
            .Concat(PackServices.Get(packID).GetRewards(choice))
            .Where(static reward => reward.Amount > 0);

    /// <summary>
    /// Returns the note to save with a new order of this pack. It contains <paramref name="choice"/>, such as a city,
    /// and the rewards that the shop shows now.
    /// </summary>
    /// <param name="choice">The choice that the player has made for the pack. Empty if there is none.</param>
    public OrderNote CreateOrderNote(string choice = "")
    {
        var isFirstPurchase = IsCurrencyPack && IsFirstPurchaseDoubled;
        return new(choice, [.. GetContents(choice, isFirstPurchase)], isFirstPurchase);
    }

    /// <summary>
    /// The most attractive reward in the pack, such as a hero or a weapon. Null if the pack removes the ads or has no
    /// rewards.
    /// </summary>
    public Reward? MainReward =>
        removeAds ? null
        : iapType == IAPType.Resource ? Contents.FirstOrDefault()
        : Contents.LastOrDefault(static reward => reward.Kind is Kind.MainHero or Kind.AllyHero)
            ?? Contents.LastOrDefault(static reward => reward.Kind is Kind.ItemWeapon)
            ?? Contents.FirstOrDefault();

    IEnumerable<Reward> GetCurrencies(int factor)
    {
        var (coinWins, scrapWins) = MinValueInWins;
        return
        [
            new Reward(Kind.Coins, coins * factor + coinBonusPack).WorthAtLeast(coinWins * factor),
            new(Kind.Gem, (double)gem * factor + gemBonusPack),
            new(Kind.ResearchPoint, reSearchPoint),
            new Reward(Kind.Scrap, scrap).WorthAtLeast(scrapWins),
            new(Kind.HolyBalm, goldenStarBalm),
        ];
    }

    /// <summary>
    /// The minimum amounts of coins and scrap in this pack, as multiples of the reward for one won battle.
    /// </summary>
    (double Coins, double Scrap) MinValueInWins =>
        packID is >= FirstSupplies and <= LastSupplies
            ? (
                GameConstant.resourceFactor[packID - FirstSupplies],
                GameConstant.resourceScrapFactor[packID - FirstSupplies] * CurrencyValue.BattlesPerStageScrap
            )
            : (coins / CoinsPerWin, scrap / ScrapPerWin);

    /// <summary>
    /// Gives the contents of the pack to the player and returns them for display. If <paramref name="note"/> lists
    /// rewards that are still missing from an earlier attempt, gives only those.
    /// </summary>
    /// <param name="note">The note of the order, or null to give the current contents of the pack.</param>
    public IReadOnlyList<RewardView> Give(OrderNote? note = null)
    {
        note ??= CreateOrderNote();
        Reward[] contents = [.. note.Left];
        if (contents.Length == 0)
        {
            // Read the contents before calling Apply, which can change them.
            contents = [.. note.MergeWithShownRewards([.. GetContents(note.Choice, note.IsFirst)])];
            PackServices.Get(packID).Apply(note.Choice);
        }
        note.Left.Clear();
        var rewards = Reward.Give(
            contents,
            IsSubscription ? CurrencySource.Subscription : CurrencySource.IAP,
            note.Left
        );
        if (iapType == IAPType.Hero)
            EquipHero();
        if (note.IsFirst)
            hasPurchased.Value = true;
        return rewards;
    }

    /// <summary>
    /// Equips the hero of the pack with its weapon, if the hero still has the first weapon of the game.
    /// </summary>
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
