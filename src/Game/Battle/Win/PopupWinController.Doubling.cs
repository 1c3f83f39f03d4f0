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
        Reward.Give([new(Kind.Coins, win.Payout.Coins)], CurrencySource.AdsEndGame);
        btnX2Coins.Active = false;
        Show(Icons.Coins, 2 * win.Payout.Coins);
    }

    public void ClaimX2Scrap()
    {
        if (scrapDoubled)
            return;
        scrapDoubled = true;
        Reward.Give([new(Kind.Scrap, win.Payout.StarScrap)], CurrencySource.AdsEndGame);
        bonusObj.Active = false;
        Show(Icons.Scrap, win.Payout.Scrap + win.RecoveredScrap + win.Payout.StarScrap);
    }

    /// <summary>How much of it the win has brought by now.</summary>
    void Show(Icon currency, double sum)
    {
        foreach (var (cell, gift) in listItemEndGame.Zip(win.Rewards))
            if (gift.Icon == currency)
                cell.Amount = MPHelper.FormatGameMoney(sum);
    }
}
