namespace Tolvane.QV.Shop;

/// <summary>
/// The two packs in the window of the shop. The welcome packs lie there for three days from the time when offers open; a place
/// whose pack is bought or over goes to the bonus packs, which take turns until the player has them all.
/// </summary>
public sealed class BonusPackManager
{
    const int Places = 2;
    static readonly TimeSpan welcomeDuration = TimeSpan.FromDays(3);
    static readonly TimeSpan bonusDuration = TimeSpan.FromMinutes(30);

    readonly BonusPackDBModel startPack = Load(1);
    readonly BonusPackDBModel bonusPack = Load(2);

    public static BonusPackManager GetInstance() => Singletons.Get<BonusPackManager>();

    /// <summary>Puts others there when their time is over, and tells what lies there now.</summary>
    public IReadOnlyList<Offer> GetCurrentOffers()
    {
        var starters = IAPOfferManager.GetInstance().listBonusStarterPack;
        var bonus = IAPOfferManager.FilterWanted(IAPOfferManager.GetInstance().listBonusPackWeaponDefault);
        var first = GetOpenTime(startPack) + welcomeDuration;
        var end = GetBonusEnd();
        List<Offer> shown = [];
        for (var place = 0; place < Places; place++)
            if (first > Now && !IAPMoneyController.IsBought(starters[place]))
                shown.Add(new(GetPack(starters[place]), first));
            // The last one lies there alone.
            else if (place < bonus.Length)
                shown.Add(new(GetPack(bonus[(bonusPack.numbOpen + place) % bonus.Length]), end));
        return shown;
    }

    DateTime GetBonusEnd()
    {
        if (GetOpenTime(bonusPack) + bonusDuration > Now)
            return GetOpenTime(bonusPack) + bonusDuration;
        bonusPack.numbOpen++;
        return RestartPeriod(bonusPack) + bonusDuration;
    }

    static DateTime GetOpenTime(BonusPackDBModel row) =>
        SavedDate.TryParsePast(row.timeOpen, Now, out var opened) ? opened : RestartPeriod(row);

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
