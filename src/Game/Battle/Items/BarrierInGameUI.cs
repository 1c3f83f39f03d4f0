namespace Tolvane.QV.Battle;

/// <summary>A barrier is dragged from its button to its place on the field and paid for when it stands there.</summary>
public sealed class BarrierInGameUI : StockControl, IDrag
{
    public required int barrierID { get; init; }

    /// <summary>Coins first, then every other time gems.</summary>
    bool isGemPrice => numbUsed > 0 && numbUsed % 2 == 0;
    double CoinPrice => (double)coinsPrice * (numbUsed + 1);
    public override Price Price => isGemPrice ? new(Signs.Gems, MPHelper.FormatNumber(gemPrize)) : new(Signs.Coins, MPHelper.FormatNumber(CoinPrice));

    public override void Press()
    {
        if (Locked) InfoAction(); else MainController.GetInstance().ShowAlertAutoHide("", "battle_item_use_drag");
    }

    bool IDrag.TakesWay(Vector2 _way) => !Locked && Playing;
    void IDrag.OnDragStart(Touch _touch) => ShowBarrier();

    public void ShowBarrier()
    {
        if (_skillItemDBModel.numb == 0 && !(isGemPrice ? Afford(Player.diamond >= gemPrize, "alert_no_cash_buy") : Afford(Player.money >= CoinPrice, "alert_no_coins_unlock"))) return;
        InGameSupportManager.instance?.ShowBarrier(barrierID);
    }

    /// <summary>It stands: now it is taken from the stock or paid.</summary>
    public void FinishBuyBarrier()
    {
        if (_skillItemDBModel.numb > 0) { InCreaseSkillNumb(-1); return; }
        if (isGemPrice) Player.DecreaseDiamond(gemPrize, CurrencySpendSource.BuyItems);
        else Player.DecreaseMoney(CoinPrice, CurrencySpendSource.BuyItems);
        numbUsed++;
        Paid();
    }
}
