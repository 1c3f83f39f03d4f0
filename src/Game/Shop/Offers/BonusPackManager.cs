namespace Tolvane.QV.Shop;

/// <summary>
/// The two featured packs of the shop. For the first three days after offers are unlocked, these are the welcome packs.
/// When one of them is bought or expires, a bonus pack replaces it. The bonus packs take turns until the player has
/// bought them all.
/// </summary>
public sealed class BonusPackManager
{
    const int SlotCount = 2;
    static readonly TimeSpan welcomeDuration = TimeSpan.FromDays(3);
    static readonly TimeSpan bonusDuration = TimeSpan.FromMinutes(30);

    readonly BonusPackDBModel startPack = Load(1);
    readonly BonusPackDBModel bonusPack = Load(2);

    public static BonusPackManager GetInstance() => Singletons.Get<BonusPackManager>();

    /// <summary>
    /// Returns the packs that the shop currently features, at most two. Expired offers are replaced first.
    /// </summary>
    public IReadOnlyList<Offer> GetCurrentOffers()
    {
        var starters = IAPOfferManager.GetInstance().listBonusStarterPack;
        var welcomeEnd = GetOpenTime(startPack) + welcomeDuration;
        var bonusEnd = GetBonusEnd();
        var bonus = GetBonusPackIds();
        List<Offer> offers = [];
        for (var slot = 0; slot < SlotCount; slot++)
            if (welcomeEnd > Now && !IAPMoneyController.IsBought(starters[slot]))
                offers.Add(new(GetPack(starters[slot]), welcomeEnd));
            // If only one bonus pack is left, show it in the first slot and leave the second one empty.
            else if (slot < bonus.Length)
                offers.Add(new(GetPack(bonus[slot]), bonusEnd));
        return offers;
    }

    /// <summary>
    /// Returns the IDs of the bonus packs that are useful to the player, starting with the one whose turn it is. If
    /// that one is no longer useful, it is the next one's turn.
    /// </summary>
    int[] GetBonusPackIds()
    {
        var allIds = IAPOfferManager.GetInstance().listBonusPackWeaponDefault;
        var usefulIds = IAPOfferManager.FilterUseful(allIds);
        if (usefulIds.Length == 0)
            return [];
        // Count the turns in the full list. In the shorter one, a purchase would also replace the other offer.
        // Save each skipped turn. Otherwise, a skipped pack that becomes useful later would replace the current offers.
        while (!usefulIds.Contains(allIds[bonusPack.numbOpen % allIds.Length]))
        {
            bonusPack.numbOpen++;
            PlayerManager.GetInstance().SaveRow(bonusPack);
        }
        var first = Array.IndexOf(usefulIds, allIds[bonusPack.numbOpen % allIds.Length]);
        return [.. usefulIds[first..], .. usefulIds[..first]];
    }

    DateTime GetBonusEnd()
    {
        if (GetOpenTime(bonusPack) + bonusDuration > Now)
            return GetOpenTime(bonusPack) + bonusDuration;
        bonusPack.numbOpen++;
        return RestartPeriod(bonusPack) + bonusDuration;
    }

    static DateTime GetOpenTime(BonusPackDBModel row) =>
        SavedDate.TryParsePastDate(row.timeOpen, Now, out var opened) ? opened : RestartPeriod(row);

    static DateTime RestartPeriod(BonusPackDBModel row)
    {
        row.timeOpen = SavedDate.Format(Now);
        PlayerManager.GetInstance().SaveRow(row);
        return Now;
    }

    static BonusPackDBModel Load(int id) =>
        PlayerManager.GetInstance().ds.connection.Find<BonusPackDBModel>(id) ?? new() { id = id };

    static InAppModel GetPack(int id) => ListIAPManager.GetInstance().GetInAppModelWithPackID(id)!;
}
