namespace Tolvane.QV.Shop;

/// <summary>
/// The two packs in the window of the shop. The welcome packs lie there for three days from the time when offers open; a place
/// whose pack is bought or over goes to the bonus packs, which take turns until the player has them all.
/// </summary>
public sealed class BonusPackManager
{
    const int Places = 2;
    static readonly TimeSpan welcome = TimeSpan.FromDays(3);
    static readonly TimeSpan turn = TimeSpan.FromMinutes(30);

    readonly BonusPackDBModel startPack = Load(1);
    readonly BonusPackDBModel bonusPack = Load(2);

    public static BonusPackManager GetInstance() => Singletons.Get<BonusPackManager>();

    /// <summary>Puts others there when their time is over, and tells what lies there now.</summary>
    public IReadOnlyList<Offer> Renew()
    {
        var starters = IAPOfferManager.GetInstance().listBonusStarterPack;
        var bonus = IAPOfferManager.Wanted(IAPOfferManager.GetInstance().listBonusPackWeaponDefault);
        var first = Opened(startPack) + welcome;
        var end = BonusEnd();
        List<Offer> shown = [];
        for (var place = 0; place < Places; place++)
            if (first > Now && !IAPMoneyController.IsBought(starters[place]))
                shown.Add(new(Pack(starters[place]), first));
            // The last one lies there alone.
            else if (place < bonus.Length)
                shown.Add(new(Pack(bonus[(bonusPack.numbOpen + place) % bonus.Length]), end));
        return shown;
    }

    DateTime BonusEnd()
    {
        if (Opened(bonusPack) + turn > Now)
            return Opened(bonusPack) + turn;
        bonusPack.numbOpen++;
        return Begin(bonusPack) + turn;
    }

    static DateTime Opened(BonusPackDBModel row) =>
        SavedDate.IsPast(row.timeOpen, Now, out var opened) ? opened : Begin(row);

    static DateTime Begin(BonusPackDBModel row)
    {
        row.timeOpen = SavedDate.Text(Now);
        PlayerManager.GetInstance().SaveRow(row);
        return Now;
    }

    static BonusPackDBModel Load(int id) =>
        PlayerManager.GetInstance().ds.connection.Find<BonusPackDBModel>(id) ?? new() { id = id };

    static InAppModel Pack(int id) => ListIAPManager.GetInstance().GetInAppModelWithPackID(id)!;
}
