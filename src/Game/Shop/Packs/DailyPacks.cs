namespace Tolvane.QV.Shop;

/// <summary>Registers the packs that belong to the city tax and the golden wheel.</summary>
static class DailyPacks
{
    public static void Register()
    {
        GoldenWheel.GetPackItems = static pack =>
            ListIAPManager.GetInstance().GetInAppModelWithPackID(pack)!.listBonusItems.Select(Reward.From);
        foreach (var pack in (int[])[CityTaxManager.TaxPack, CityTaxManager.AllCitiesPack])
            PackServices.Register(
                new(pack)
                {
                    GetRewards = cities => CityTaxManager.GetInstance().GetTaxPackContents(pack, cities),
                    Apply = static cities => CityTaxManager.GetInstance().MarkTaxAsCollected(cities),
                    Icon = "noto:money-bag",
                }
            );
        PackServices.Register(
            new(CityTaxManager.GiftPack)
            {
                GetRewards = CityTaxManager.GetGiftPackContents,
                Apply = static city => CityTaxManager.GetInstance().MarkGiftsAsClaimed(city),
                Icon = "noto:money-bag",
            }
        );
        PackServices.Register(
            new(GoldenWheel.PackId) { Apply = static _ => GoldenWheel.AddSpin(), Icon = "wheel/golden-wheel" }
        );
    }
}
