namespace Tolvane.QV.Battle;

/// <summary>
/// The battle item for a barrier, which the player places on the field. A price in coins is paid when the barrier is
/// placed.
/// </summary>
public sealed class BarrierInGameUI : BattleItemControl
{
    /// <summary>The ID of the barrier: 1 for the wooden one, 2 for the iron one.</summary>
    public required int barrierID { get; init; }

    /// <summary>
    /// Whether the next barrier costs gems instead of coins. This applies to the third, the fifth and so on in each
    /// battle.
    /// </summary>
    bool isGemPrice => numbUsed > 0 && numbUsed % 2 == 0;
    double CoinPrice => (double)coinsPrice * (numbUsed + 1);
    public override Price Price =>
        isGemPrice
            ? new(Icons.Gems, MPHelper.FormatGameMoney(gemPrize))
            : new(Icons.Coins, MPHelper.FormatGameMoney(CoinPrice));
    public override bool CanDrag => IsReady && Stock > 0;
    public override bool IsLocked => base.IsLocked || !BattleMode.Current.HasBarriers;

    protected override bool LimitsVideos => false;

    protected override void Use() => StartPlacing(isDragged: false);

    protected override void Buy()
    {
        if (!isGemPrice)
        {
            if (CheckOrAlert(Player.money >= CoinPrice, "alert_no_coins_unlock"))
                StartPlacing(isDragged: false);
            return;
        }
        BuyForGems(
            gemPrize,
            () =>
            {
                numbUsed++;
                InCreaseSkillNumb(1);
                StartPlacing(isDragged: false);
            }
        );
    }

    public override void StartPlacing(bool isDragged) =>
        InGameSupportManager.instance?.ShowBarrier(barrierID, isDragged);

    /// <summary>
    /// Called when the player has placed the barrier. Takes it from the stock, or its price from the player's coins.
    /// </summary>
    /// <returns>False if the player no longer has enough coins.</returns>
    public bool FinishBuyBarrier()
    {
        if (Stock == 0 && !CheckOrAlert(Player.money >= CoinPrice, "alert_no_coins_unlock"))
            return false;
        ItemBar.RememberUse(skillID);
        if (Stock > 0)
            InCreaseSkillNumb(-1);
        else
            PayCoins();
        return true;
    }

    void PayCoins()
    {
        Player.DecreaseMoney(CoinPrice, CurrencySpendSource.BuyItems);
        numbUsed++;
        SoundManager.PlaySound(SoundManager.Buy);
    }
}
