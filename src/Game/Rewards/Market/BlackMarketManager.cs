using System.Globalization;

namespace Tolvane.QV.Rewards;

/// <summary>What the black market sells now. Others come with each period, and one in the place of each that is bought.</summary>
public sealed class BlackMarketManager
{
    const char Separator = '#';
    const char CoinMark = '_';

    /// <summary>Before this zone mostly the first items are offered.</summary>
    const int LateZone = 7,
        FirstItems = 10,
        MaxRedraws = 3;

    /// <summary>One in so many offers is for coins: in a new list, and among those that are added.</summary>
    const int CoinOfferOdds = 3,
        AddedCoinOfferOdds = 4;

    /// <summary>The ids of what the player has bought since the last ones came; it doesn't return with them.</summary>
    static readonly Stored<string> bought = Stored.Player("market.bought", "");

    readonly BlackMarketModel blackMarketModel = FileUtils.LoadJsonFile<BlackMarketModel>("BlackMarket");
    readonly BlackMarketDBModel blackmarketDBModel =
        PlayerManager.GetInstance().ds.connection.Find<BlackMarketDBModel>(1) ?? new() { id = 1 };
    readonly List<MarketOffer> offers;

    public BlackMarketManager() =>
        offers = [.. (blackmarketDBModel.listItemID ?? "").Split(Separator).Select(ParseOffer).OfType<MarketOffer>()];

    public static BlackMarketManager GetInstance() => Singletons.Get<BlackMarketManager>();

    /// <summary>What lies there, perhaps since long ago.</summary>
    public IReadOnlyList<MarketOffer> Offers => offers;

    /// <summary>Seconds until others come.</summary>
    public double Left =>
        SavedDate.TryParsePast(blackmarketDBModel.openTime, Now, out var begun)
            ? Math.Max(0, blackMarketModel.resetTime - (Now - begun).TotalSeconds)
            : 0;

    /// <summary>Gems for others at once; it grows until the period ends.</summary>
    public int ResetCost =>
        (int)
            Math.Min(
                blackMarketModel.resetCost * Math.Pow(blackMarketModel.nextResetCost, blackmarketDBModel.numbReset),
                int.MaxValue
            );

    /// <summary>The price of one more shelf, until there are no more.</summary>
    public BlackMarketSlotPurchaseModel? NextSlot =>
        blackmarketDBModel.slotExpand < blackMarketModel.slotExpand
            ? blackMarketModel.listSlotPruchase.ElementAtOrDefault(blackmarketDBModel.slotExpand)
            : null;

    public BlackMarketItemModel? GetBlackMarketItemWithID(int id) =>
        blackMarketModel.listItems.Find(item => item.itemID == id);

    /// <summary>What one unit of an item or a recipe costs, whether it is offered now or not. Many things cost only gems.</summary>
    public (double Coins, double Gems) GetUnitPrice(int id, bool recipe = false)
    {
        var offer = blackMarketModel.listItems.Find(offer =>
            offer.itemID == id
            && offer.items.itemID == id
            && offer.items.bonusItemTypes == BonusItems.BonusItemType.Recipe == recipe
        );
        return offer is null
            ? default
            : (
                (MarketOffer.GetCoinPrice(offer) - offer.coinSale) / Math.Max(1, offer.items.numbItems),
                (double)(offer.gem - offer.gemSale) / Math.Max(1, offer.items.numbItems)
            );
    }

    /// <summary>Brings others when the time of the last is over, and tells what is offered now.</summary>
    public IReadOnlyList<MarketOffer> GetCurrentOffers()
    {
        if (Left > 0 && offers.Count > 0)
            return offers;
        blackmarketDBModel.openTime = SavedDate.Format(Now);
        blackmarketDBModel.numbReset = 0;
        bought.Value = "";
        LoadListNewBlackMarket();
        return offers;
    }

    /// <summary>For a price. False when time has already brought others in the place of those that the player saw.</summary>
    public bool Reset(IReadOnlyList<MarketOffer> seen)
    {
        if (!GetCurrentOffers().SequenceEqual(seen))
            return false;
        blackmarketDBModel.numbReset++;
        LoadListNewBlackMarket();
        return true;
    }

    /// <summary>For a price. False when the player has it.</summary>
    public bool UnlockNewSlot(BlackMarketSlotPurchaseModel slot)
    {
        if (NextSlot != slot)
            return false;
        blackmarketDBModel.slotExpand++;
        if (Draw(AddedCoinOfferOdds) is { } offer)
            offers.Add(offer);
        Save();
        return true;
    }

    /// <summary>Puts another one in the place of what was bought.</summary>
    public void ResetItemAfterBuy(MarketOffer sold)
    {
        var place = offers.IndexOf(sold);
        if (place < 0)
            return;
        bought.Value += $"{sold.Item.itemID}{Separator}";
        if (Draw(AddedCoinOfferOdds) is { } offer)
            offers[place] = offer;
        else
            offers.RemoveAt(place);
        Save();
    }

    void LoadListNewBlackMarket()
    {
        offers.Clear();
        for (
            var slots = blackMarketModel.defaultSlot + blackmarketDBModel.slotExpand;
            slots > 0 && Draw(CoinOfferOdds) is { } offer;
            slots--
        )
            offers.Add(offer);
        Save();
    }

    /// <summary>One that has a price and isn't there yet.</summary>
    MarketOffer? Draw(int oneIn)
    {
        var gone = bought.Value.Split(Separator);
        var pool = blackMarketModel.listItems.FindAll(item =>
            (item.coins > 0 || item.gem > 0)
            && !offers.Exists(offer => offer.Item == item)
            && !gone.Contains(Numbers.Format(item.itemID))
            && IsUsable(item)
        );
        if (pool.Count == 0)
            return null;
        var item = GameRandom.Pick(pool);
        for (var draw = 0; draw < MaxRedraws && Player.zoneID < LateZone && item.itemID > FirstItems; draw++)
            item = GameRandom.Pick(pool);
        return new(item, item.coins > 0 && (item.gem == 0 || GameRandom.Range(0, oneIn) == 0));
    }

    /// <summary>Somebody on the player's side could wear it.</summary>
    static bool IsUsable(BlackMarketItemModel item) =>
        Game.GetItemWithId(item.items.itemID)
            is not { itemType: ItemType.Weapon or ItemType.Armor or ItemType.Artifact } thing
        || HeroEquipment.IsUsable(thing);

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
