namespace Tolvane.QV.Battle;

public sealed partial class PopupWinController
{
    const int X2Rewared = 1, VipWithoutVideo = 2;

    bool scrapDoubled;

    /// <summary>Doublings left today.</summary>
    static readonly Stored<int> left = Stored.Daily("x2Remain", 5).Within(0, 5);
    /// <summary>Gone with the day's first doubling.</summary>
    static readonly Stored<bool> firstToday = Stored.Daily("AdsDailyGift", true);

    public void ClaimX2Coins()
    {
        left.Value--;
        UserDetailManager.DoubledWins.Value++;
        firstToday.Value = false;
        var more = Math.Truncate(coinBonus * X2Rewared);
        Player.IncreaseMoney(more, CurrencySource.AdsEndGame);
        Owned.SavePlayerData();
        btnX2Coins.Active = false;
        itemCoins.ShowMoney(coinBonus * (X2Rewared + 1));
        PlayerEvents.Instance.RaiseMoneyChanged();
        PlayerEvents.Instance.RaiseMoneyGiven(more, 0);
    }

    public void ClaimX2Scrap()
    {
        if (scrapDoubled) return;
        scrapDoubled = true;
        var scrap = ScrapFor(currentLevel);
        Player.IncreaseScrap(scrap, CurrencySource.AdsEndGame);
        Owned.SavePlayerData();
        bonusObj.Interactable = false;
        lblBonus1St.Text = MPHelper.FormatNumber(2 * scrap);
    }
}
