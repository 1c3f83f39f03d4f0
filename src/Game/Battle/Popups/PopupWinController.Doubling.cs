using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Battle;

public sealed partial class PopupWinController
{
    bool scrapDoubled;

    /// <summary>The number of times that the player can still double the coins today.</summary>
    static readonly Stored<int> doublingsLeft = Stored.ForDay("x2Remain", 5).Within(0, 5);

    /// <summary>Whether the player hasn't doubled any coins yet today.</summary>
    static readonly Stored<bool> isFirstToday = Stored.ForDay("AdsDailyGift", true);

    /// <summary>Pays the coins of the victory again. Called when the player has watched the video.</summary>
    public void ClaimX2Coins()
    {
        doublingsLeft.Value--;
        UserDetailManager.DoubledWins.Value++;
        isFirstToday.Value = false;
        Reward.Give([new(Kind.Coins, win.Payout.Coins)], CurrencySource.AdsEndGame);
        btnX2Coins.Active = false;
        Show(Icons.Coins, 2 * win.Payout.Coins);
    }

    /// <summary>
    /// Pays the scrap for the third star again. Called when the player has watched the video. VIP players need no
    /// video.
    /// </summary>
    public void ClaimX2Scrap()
    {
        if (scrapDoubled)
            return;
        scrapDoubled = true;
        Reward.Give([new(Kind.Scrap, win.Payout.StarScrap)], CurrencySource.AdsEndGame);
        bonusObj.Active = false;
        Show(Icons.Scrap, win.Payout.Scrap + win.RecoveredScrap + win.Payout.StarScrap);
    }

    /// <summary>
    /// Updates the displayed amount of a reward, with a sound. <paramref name="currency"/> is the icon of the reward.
    /// </summary>
    void Show(Icon currency, double totalAmount)
    {
        SoundManager.PlaySound(SoundManager.CollectReward);
        foreach (var (cell, reward) in listItemEndGame.Zip(win.Rewards))
            if (reward.Icon == currency)
                cell.Amount = MPHelper.FormatGameMoney(totalAmount);
    }
}
