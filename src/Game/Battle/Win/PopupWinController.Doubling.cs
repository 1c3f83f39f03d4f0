using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Battle;

public sealed partial class PopupWinController
{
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
        Reward.Give([new(Kind.Coins, win.Pay.Coins)], CurrencySource.AdsEndGame);
        btnX2Coins.Active = false;
        Show(Signs.Coins, 2 * win.Pay.Coins);
    }

    public void ClaimX2Scrap()
    {
        if (scrapDoubled)
            return;
        scrapDoubled = true;
        Reward.Give([new(Kind.Scrap, win.Pay.StarScrap)], CurrencySource.AdsEndGame);
        bonusObj.Active = false;
        Show(Signs.Scrap, win.Pay.Scrap + win.Found + win.Pay.StarScrap);
    }

    /// <summary>How much of it the win has brought by now.</summary>
    void Show(Sign currency, double sum)
    {
        foreach (var (cell, gift) in listItemEndGame.Zip(win.Given))
            if (gift.Picture == currency)
                cell.Amount = MPHelper.FormatGameMoney(sum);
    }
}
