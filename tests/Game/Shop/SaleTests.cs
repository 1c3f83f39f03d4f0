using System.Globalization;

namespace Tolvane.QV.Tests;

public sealed class SaleTests : TestHost
{
    /// <summary>Sets the date and returns the sale of that day, or null if there is none.</summary>
    static PackSaleOffDBModel? StartDay(string day)
    {
        AntiCheatManager
            .GetInstance()
            .OnlineTimeCallback(true, DateTime.Parse(day, CultureInfo.InvariantCulture).ToUniversalTime());
        PlayerManager.GetInstance().FlushRows();
        Singletons.Remove<SaleOffManager>();
        RemoteSettingSaveGame.GetInstance().saleOff = true;
        SaleOffManager.GetInstance().GetCurrentOffer();
        return SaleOffManager.GetInstance().curSaleOffDBModel;
    }

    [Fact]
    public void DailySaleOffersAnotherPackEachDay()
    {
        Player.zoneID = 1;
        Player.diamond = 50;
        Player.money = 10000;
        Assert.InRange(StartDay("2026-05-02")!.packID, 300, 301);
        Assert.Equal(1, StartDay("2026-05-02")!.id);
        Assert.InRange(StartDay("2026-05-03")!.packID, 302, 303);
        Assert.Equal(308, StartDay("2026-05-04")!.packID);
        // A sale from the same date of the previous year must not be reused.
        Assert.Equal(4, StartDay("2027-05-02")!.id);
    }

    [Theory]
    [InlineData(6, 2, 312)]
    [InlineData(9, 3, 313)]
    [InlineData(9, 1, 311)]
    public void LaterZonesOfferLegendaryWeaponOfHero(int zone, int hero, int pack)
    {
        Player.zoneID = zone;
        Player.mainHero = hero;
        Player.diamond = 1000;
        Player.money = 1e9;
        Owned.listAllyHeroesDB = new()
        {
            [1] = new() { charID = 6 },
            [2] = new() { charID = 7 },
        };
        Assert.Equal(pack, StartDay("2026-05-02")!.packID);
    }

    [Fact]
    public void SaleEndsWhenItsPackIsBought()
    {
        var sale = StartDay("2026-05-02")!;
        SaleOffManager.GetInstance().OnPackSold(sale.packID + 1);
        Assert.Equal((0, 0), (sale.buy, sale.finish));
        SaleOffManager.GetInstance().OnPackSold(sale.packID);
        RestartGame();
        RemoteSettingSaveGame.GetInstance().saleOff = true;
        Assert.Equal(
            (1, 1),
            (
                SaleOffManager.GetInstance().listSaleOffDBModel[0].buy,
                SaleOffManager.GetInstance().listSaleOffDBModel[0].finish
            )
        );
    }
}
