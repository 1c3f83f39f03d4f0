namespace Tolvane.QV.Shop;

/// <summary>What the places of every day sell for money.</summary>
static class DailyPacks
{
    public static void Register()
    {
        GoldenWheel.Things = static pack => ListIAPManager.GetInstance().GetInAppModelWithPackID(pack)!.listBonusItems.Select(Reward.Of);
        foreach (var pack in (int[])[CityTaxManager.TaxPack, CityTaxManager.AllPack]) PackServices.Register(new(pack) { Brings = () => CityTaxManager.GetInstance().BoughtTax(pack), Does = () => CityTaxManager.GetInstance().EndBoughtTax(pack), Sign = "noto:money-bag" });
        PackServices.Register(new(CityTaxManager.GiftPack) { Brings = static () => CityTaxManager.BoughtGift, Does = static () => CityTaxManager.GetInstance().EndBoughtGift(), Sign = "noto:money-bag" });
        PackServices.Register(new(GoldenWheel.Pack) { Does = GoldenWheel.AddTurn, Sign = "wheel/golden-wheel" });
    }
}
