namespace Tolvane.QV.Shop;

/// <summary>Early versions wrote no note on an order: what the player had chosen stands in his save, once for all orders of a kind.</summary>
static class EarlyOrders
{
    const int Perk = 501;

    public static OrderNote NoteOf(InAppModel pack) => pack.packID switch
    {
        CityTaxManager.TaxPack => Tax("citytax.wantedOne", pack.packID),
        CityTaxManager.AllPack => Tax("citytax.wanted", pack.packID),
        CityTaxManager.GiftPack => new(Text("citytax.wantedGift"), [], false),
        Perk => new(Text("perk.wanted"), [], false),
        _ => new("", [], pack.WasFirst),
    };

    /// <summary>With what the cities owed then.</summary>
    static OrderNote Tax(string key, int pack) => new(Text(key), [.. CityTaxManager.Sold(new(Number(key + "Coins"), Number(key + "Scrap"), Number(key + "Research")), pack).Rewards], false);

    static string Text(string key) => Stored.Player(key, "").Value;
    static double Number(string key) => Stored.Player(key, 0d).Value;
}
