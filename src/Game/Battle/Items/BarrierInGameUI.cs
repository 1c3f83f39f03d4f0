namespace Tolvane.QV.Battle;

/// <summary>A barrier is set up at a place on the field. One that costs coins is paid for when it stands there.</summary>
public sealed class BarrierInGameUI : StockControl
{
    public required int barrierID { get; init; }

    /// <summary>Coins first, then every other time gems.</summary>
    bool isGemPrice => numbUsed > 0 && numbUsed % 2 == 0;
    double CoinPrice => (double)coinsPrice * (numbUsed + 1);
    public override Price Price =>
        isGemPrice
            ? new(Signs.Gems, MPHelper.FormatGameMoney(gemPrize))
            : new(Signs.Coins, MPHelper.FormatGameMoney(CoinPrice));
    public override bool MayDrag => Ready && Stock > 0;

    protected override bool CountsVideos => false;

    protected override void Use() => Place(held: false);

    protected override void Buy()
    {
        if (!isGemPrice)
        {
            if (Afford(Player.money >= CoinPrice, "alert_no_coins_unlock"))
                Place(held: false);
            return;
        }
        BuyForGems(
            gemPrize,
            () =>
            {
                numbUsed++;
                InCreaseSkillNumb(1);
                Place(held: false);
            }
        );
    }

    public override void Place(bool held) => InGameSupportManager.instance?.ShowBarrier(barrierID, held);

    /// <summary>It has found its place: now it is taken from the stock or paid.</summary>
    /// <returns>False when the coins were spent on something else meanwhile.</returns>
    public bool FinishBuyBarrier()
    {
        if (Stock == 0 && !Afford(Player.money >= CoinPrice, "alert_no_coins_unlock"))
            return false;
        ItemBar.Remember(skillID);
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
