namespace Tolvane.QV.Tests;

public sealed class ShopTests : TestHost
{
    static IAPStoreManager Purchases => IAPStoreManager.GetInstance();

    [Fact]
    public void APurchaseIsRememberedForEver()
    {
        PlayerManager.GetInstance().ds.connection.Insert(new IAPStoreDBModel { id = 5, packID = 7, transactionID = "old" });
        Assert.Equal(6, Purchases.NewIAPTransaction("new", 20, "0.99 USD").id);
        Restart();
        Assert.True(Purchases.CheckIAPPackage(7) && Purchases.CheckIAPPackage(20) && Purchases.CheckTranslationID("new"));
        Assert.False(Purchases.CheckIAPPackage(21) || Purchases.CheckTranslationID("NEW"));
    }

    [Fact]
    public void EveryPackThatIsOfferedIsForSaleOnce()
    {
        var (offers, packs) = (IAPOfferManager.GetInstance(), ListIAPManager.GetInstance());
        int[] named =
        [
            .. offers.listBonusPackWeaponDefault, .. offers.listBonusPackWeaponHigh, .. offers.listBonusPackWeaponSuperHight, .. offers.listBonusPackResource,
            .. offers.listBonusPackHeroes, .. offers.listBonusStarterPack, .. Enumerable.Range(300, 14), .. Enumerable.Range(201, 9), .. offers.listFestivalPack, 3013, 3015, 4000,
            .. LootBoxManager.GetInstance().listLootBoxes.listTreaSureModel.Where(static box => box.treasurePriceType == TreasurePriceType.IAP).SelectMany(static box => (int[])[1000 + box.id, 2000 + box.id]),
        ];
        Assert.All(named, id => Assert.NotNull(packs.GetInAppModelWithPackID(id)));
        Assert.All(packs.listInAppIAP.listInAppModel, pack =>
        {
            Assert.Same(pack, packs.GetInAppModelWithPackID(pack.packID));
            Assert.Same(pack, packs.GetInAppModelWithProductID(pack.storePackName));
            Assert.True(pack.listBonusItems.Sum(item => item.numbItems) <= 10 && pack.itemBonus == pack.listBonusItems.Count > 0 && pack.priceUSD > 0);
        });
        Assert.All(DevuriSubscriptionManager.GetInstance().listSubDBModel, sub =>
            Assert.Equal(sub.packageID, packs.GetInAppModelWithPackID(DevuriSubscriptionManager.PackOf(sub))!.storePackName));
    }

    [Theory]
    [InlineData(1, 12, 0, "MuchPaySub3")]
    [InlineData(1, 25, 0, "MuchPaySub2")]
    [InlineData(2, 12, 0, "MuchPaySub2")]
    [InlineData(1, 0.99f, 40, "PaySub1")]
    [InlineData(1, 0, 6, "NoPaySub3")]
    [InlineData(1, 0, 0, "NoPaySub2")]
    public void PlayersAreGroupedBySpendingAndAds(int vip, float spent, int videos, string group)
    {
        (Player.vipLevel, Player.zoneID, PlayerManager.GetInstance().gameStatsDBModel.userSubGroup) = (vip, 1, 1);
        Stored.Player("totalMoneyBuy", 0f).Value = spent;
        UserDetailManager.DoubledWins.Value = videos;
        Assert.Equal(group, UserDetailManager.GetInstance().userGroupTypeDetail.ToString());
    }
}
