namespace Tolvane.QV.Shop;

/// <summary>What the places of every day sell for money.</summary>
static class DailyPacks
{
    public static void Register()
    {
        GoldenWheel.Things = static pack =>
            ListIAPManager.GetInstance().GetInAppModelWithPackID(pack)!.listBonusItems.Select(Reward.Of);
        foreach (var pack in (int[])[CityTaxManager.TaxPack, CityTaxManager.AllPack])
            PackServices.Register(
                new(pack)
                {
                    Brings = cities => CityTaxManager.GetInstance().BoughtTax(pack, cities),
                    Does = static cities => CityTaxManager.GetInstance().EndBoughtTax(cities),
                    Sign = "noto:money-bag",
                }
            );
        PackServices.Register(
            new(CityTaxManager.GiftPack)
            {
                Brings = CityTaxManager.BoughtGift,
                Does = static city => CityTaxManager.GetInstance().EndBoughtGift(city),
                Sign = "noto:money-bag",
            }
        );
        PackServices.Register(
            new(GoldenWheel.Pack) { Does = static _ => GoldenWheel.AddTurn(), Sign = "wheel/golden-wheel" }
        );
    }
}
