namespace Tolvane.QV.Frame;

/// <summary>Gems are dear: whoever taps something that costs them is asked before they are spent. So is who pays many coins.</summary>
public static class GemQuestion
{
    const string Usual = "ask_gems";

    static MainController Main => MainController.GetInstance();

    /// <param name="what">What they buy: a term.</param>
    /// <param name="gems">Nobody is asked about something that costs none.</param>
    /// <param name="yes">Pays and hands it over.</param>
    /// <param name="question">A term with {0} for the price and {1} for what they buy.</param>
    public static void Ask(string what, int gems, Action yes, string question = Usual)
    {
        if (gems <= 0) yes();
        else if (Player.diamond < gems) Main.ShowAlertNoGem();
        else Main.ShowPopupConfirm("", Texts.Of(question, gems, Texts.Of(what)), "buy", yes, null, "cancel", about: Signs.Gems);
    }

    /// <param name="then">Hands it over, once it is paid.</param>
    public static void Spend(string what, int gems, CurrencySpendSource use, Action then, string question = Usual) => Ask(what, gems, () =>
    {
        // The balance may have changed while the question was open.
        if (Player.diamond < gems) return;
        Player.DecreaseDiamond(gems, use);
        Hand(then);
    }, question);

    /// <param name="question">A term with {0} for the price.</param>
    public static void SpendCoins(string question, double coins, CurrencySpendSource use, Action then)
    {
        if (Player.money < coins) { Main.ShowAlertNoCoins(); return; }
        Main.ShowPopupConfirm("", Texts.Of(question, MPHelper.FormatGameMoney(coins)), "buy", () =>
        {
            if (Player.money < coins) return;
            Player.DecreaseMoney(coins, use);
            Hand(then);
        }, null, "cancel", about: Signs.Coins);
    }

    static void Hand(Action then)
    {
        then();
        Owned.SavePlayerData();
        PlayerEvents.Instance.RaiseMoneyChanged();
        SoundManager.PlaySound(SoundManager.Buy);
    }
}
