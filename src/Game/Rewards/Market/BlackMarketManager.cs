using System.Globalization;

namespace Tolvane.QV.Rewards;

/// <summary>
/// The offers of the black market. A sold offer is replaced at once, and all offers are replaced after a fixed time.
/// </summary>
public sealed class BlackMarketManager
{
    const char Separator = '#';
    const char CoinMark = '_';

    /// <summary>
    /// The limits that make the first items more likely in early zones. Before <see cref="LateZone"/>, an item with an
    /// ID above <see cref="LastEarlyItem"/> is drawn again, up to <see cref="MaxRedraws"/> times.
    /// </summary>
    const int LateZone = 7,
        LastEarlyItem = 10,
        MaxRedraws = 3;

    /// <summary>
    /// The chance that an offer costs coins instead of gems, as 1 in this number. The first is for a complete new list,
    /// the second for single offers that are added later.
    /// </summary>
    const int CoinOfferOdds = 3,
        AddedCoinOfferOdds = 4;

    /// <summary>
    /// The IDs of the items that the player has bought. They are not offered again before the offers are next replaced
    /// for free.
    /// </summary>
    static readonly Stored<string> bought = Stored.ForPlayer("market.bought", "");

    readonly BlackMarketModel blackMarketModel = FileUtils.LoadJsonFile<BlackMarketModel>("BlackMarket");
    readonly BlackMarketDBModel blackmarketDBModel =
        PlayerManager.GetInstance().ds.connection.Find<BlackMarketDBModel>(1) ?? new() { id = 1 };
    readonly List<MarketOffer> offers;

    public BlackMarketManager() =>
        offers = [.. (blackmarketDBModel.listItemID ?? "").Split(Separator).Select(ParseOffer).OfType<MarketOffer>()];

    public static BlackMarketManager GetInstance() => Singletons.Get<BlackMarketManager>();

    /// <summary>
    /// The offers of the black market that were created last, even if they have expired.
    /// <see cref="GetCurrentOffers" /> replaces expired offers.
    /// </summary>
    public IReadOnlyList<MarketOffer> LastOffers => offers;

    /// <summary>
    /// The seconds until the current offers of the black market expire and are replaced for free, or 0 if they have
    /// expired.
    /// </summary>
    public double SecondsUntilNewOffers =>
        SavedDate.TryParsePastDate(blackmarketDBModel.openTime, Now, out var startTime)
            ? Math.Max(0, blackMarketModel.resetTime - (Now - startTime).TotalSeconds)
            : 0;

    /// <summary>
    /// The price in gems for replacing all offers of the black market now. The price rises with each use, until the
    /// offers are next replaced for free.
    /// </summary>
    public int ResetCost =>
        (int)
            Math.Min(
                blackMarketModel.resetCost * Math.Pow(blackMarketModel.nextResetCost, blackmarketDBModel.numbReset),
                int.MaxValue
            );

    /// <summary>
    /// The next additional slot for an offer that the player can buy, or null if the player has all slots.
    /// </summary>
    public BlackMarketSlotPurchaseModel? NextSlot =>
        blackmarketDBModel.slotExpand < blackMarketModel.slotExpand
            ? blackMarketModel.listSlotPruchase.ElementAtOrDefault(blackmarketDBModel.slotExpand)
            : null;

    /// <summary>
    /// Returns an item of the black market, even if it isn't offered now. Null if the black market has no item with
    /// this ID.
    /// </summary>
    public BlackMarketItemModel? GetBlackMarketItemWithID(int id) =>
        blackMarketModel.listItems.Find(item => item.itemID == id);

    /// <summary>
    /// Returns the price of one unit of an item on the black market, or of its recipe if <paramref name="isRecipe"/> is
    /// true. The price is in coins and in gems, and includes fixed discounts, but none in percent. It is 0 if the item
    /// is never sold for that currency.
    /// </summary>
    public (double Coins, double Gems) GetUnitPrice(int itemId, bool isRecipe = false)
    {
        var offer = blackMarketModel.listItems.Find(offer =>
            offer.itemID == itemId
            && offer.items.itemID == itemId
            && offer.items.bonusItemTypes == BonusItems.BonusItemType.Recipe == isRecipe
        );
        return offer is null
            ? default
            : (
                (MarketOffer.GetCoinPrice(offer) - offer.coinSale) / Math.Max(1, offer.items.numbItems),
                (double)(offer.gem - offer.gemSale) / Math.Max(1, offer.items.numbItems)
            );
    }

    /// <summary>Returns the current offers of the black market. If they have expired, creates new ones first.</summary>
    public IReadOnlyList<MarketOffer> GetCurrentOffers()
    {
        if (SecondsUntilNewOffers > 0 && offers.Count > 0)
            return offers;
        blackmarketDBModel.openTime = SavedDate.Format(Now);
        blackmarketDBModel.numbReset = 0;
        bought.Value = "";
        LoadListNewBlackMarket();
        return offers;
    }

    /// <summary>
    /// Replaces all offers of the black market. Returns false if they are no longer the ones in
    /// <paramref name="seenOffers"/>, so that the player doesn't pay.
    /// </summary>
    public bool Reset(IReadOnlyList<MarketOffer> seenOffers)
    {
        if (!GetCurrentOffers().SequenceEqual(seenOffers))
            return false;
        blackmarketDBModel.numbReset++;
        LoadListNewBlackMarket();
        return true;
    }

    /// <summary>
    /// Adds a slot with an offer to the black market. Returns false if the player already has the slot, so that the
    /// player doesn't pay again.
    /// </summary>
    public bool UnlockNewSlot(BlackMarketSlotPurchaseModel slot)
    {
        if (NextSlot != slot)
            return false;
        blackmarketDBModel.slotExpand++;
        if (CreateRandomOffer(AddedCoinOfferOdds) is { } offer)
            offers.Add(offer);
        Save();
        return true;
    }

    /// <summary>Replaces an offer of the black market that the player has bought.</summary>
    public void ResetItemAfterBuy(MarketOffer soldOffer)
    {
        var index = offers.IndexOf(soldOffer);
        if (index < 0)
            return;
        bought.Value += $"{soldOffer.Item.itemID}{Separator}";
        if (CreateRandomOffer(AddedCoinOfferOdds) is { } offer)
            offers[index] = offer;
        else
            offers.RemoveAt(index);
        Save();
    }

    void LoadListNewBlackMarket()
    {
        offers.Clear();
        for (
            var slots = blackMarketModel.defaultSlot + blackmarketDBModel.slotExpand;
            slots > 0 && CreateRandomOffer(CoinOfferOdds) is { } offer;
            slots--
        )
            offers.Add(offer);
        Save();
    }

    /// <summary>
    /// Creates an offer with a random item that isn't offered yet, without adding it to the current offers. Returns
    /// null if there is no such item. If the item has a price in both currencies, the chance that it costs coins is 1
    /// in <paramref name="coinOdds"/>.
    /// </summary>
    MarketOffer? CreateRandomOffer(int coinOdds)
    {
        var boughtIds = bought.Value.Split(Separator);
        var pool = blackMarketModel.listItems.FindAll(item =>
            (item.coins > 0 || item.gem > 0)
            && !offers.Exists(offer => offer.Item == item)
            && !boughtIds.Contains(Numbers.Format(item.itemID))
            && IsUsable(item)
        );
        if (pool.Count == 0)
            return null;
        var item = GameRandom.Pick(pool);
        for (var draw = 0; draw < MaxRedraws && Player.zoneID < LateZone && item.itemID > LastEarlyItem; draw++)
            item = GameRandom.Pick(pool);
        return new(item, item.coins > 0 && (item.gem == 0 || GameRandom.Range(0, coinOdds) == 0));
    }

    /// <summary>
    /// Returns whether the player can use an item of the black market. False only for gear that suits none of the
    /// player's heroes.
    /// </summary>
    static bool IsUsable(BlackMarketItemModel item) =>
        Game.GetItemWithId(item.items.itemID)
            is not { itemType: ItemType.Weapon or ItemType.Armor or ItemType.Artifact } gear
        || HeroEquipment.IsUsable(gear);

    MarketOffer? ParseOffer(string stored)
    {
        var parts = stored.Split(CoinMark);
        return
            blackMarketModel.listItems.Find(item => item.itemID.ToString(CultureInfo.InvariantCulture) == parts[0])
                is { } item
            ? new(item, parts.Length > 1)
            : null;
    }

    void Save()
    {
        blackmarketDBModel.listItemID = string.Join(
            Separator,
            offers.Select(static offer => offer.CostsCoins ? $"{offer.Item.itemID}{CoinMark}1" : $"{offer.Item.itemID}")
        );
        PlayerManager.GetInstance().SaveRow(blackmarketDBModel);
    }
}
