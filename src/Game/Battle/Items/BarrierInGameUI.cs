namespace Tolvane.QV.Battle;

/// <summary>A barrier is set up at a place on the field. One that costs coins is paid for when it stands there.</summary>
public sealed class BarrierInGameUI : BattleItemControl
{
    public required int barrierID { get; init; }

    /// <summary>Coins first, then every other time gems.</summary>
    bool isGemPrice => numbUsed > 0 && numbUsed % 2 == 0;
    double CoinPrice => (double)coinsPrice * (numbUsed + 1);
    public override Price Price =>
        isGemPrice
            ? new(Icons.Gems, MPHelper.FormatGameMoney(gemPrize))
            : new(Icons.Coins, MPHelper.FormatGameMoney(CoinPrice));
    public override bool CanDrag => Ready && Stock > 0;

    protected override bool LimitsVideos => false;

    protected override void Use() => StartPlacing(held: false);

    protected override void Buy()
    {
        if (!isGemPrice)
        {
            if (Require(Player.money >= CoinPrice, "alert_no_coins_unlock"))
                StartPlacing(held: false);
            return;
        }
        BuyForGems(
            gemPrize,
            () =>
            {
                numbUsed++;
                InCreaseSkillNumb(1);
                StartPlacing(held: false);
            }
        );
    }

    public override void StartPlacing(bool held) => InGameSupportManager.instance?.ShowBarrier(barrierID, held);

    /// <summary>It has found its place: now it is taken from the stock or paid.</summary>
    /// <returns>False when the coins were spent on something else meanwhile.</returns>
    public bool FinishBuyBarrier()
    {
        if (Stock == 0 && !Require(Player.money >= CoinPrice, "alert_no_coins_unlock"))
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
        // What was bought stands at once, so its price must be saved too.
        Owned.SavePlayerData();
        PlayerEvents.Instance.RaiseMoneyChanged();
        SoundManager.PlaySound(SoundManager.Buy);
    }
}
