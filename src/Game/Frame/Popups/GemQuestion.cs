namespace Tolvane.QV.Frame;

/// <summary>Gems are dear: whoever taps something that costs them is asked before they are spent.</summary>
public static class GemQuestion
{
    /// <param name="what">What they buy: a term.</param>
    /// <param name="then">Hands it over, once it is paid.</param>
    public static void Ask(string what, int gems, CurrencySpendSource use, Action then)
    {
        if (Player.diamond < gems) { Refuse(); return; }
        MainController.GetInstance().ShowPopupConfirm("", Texts.Of("ask_gems", gems, Texts.Of(what)), "buy", () =>
        {
            // The balance may have changed while the question was open.
            if (Player.diamond < gems) { Refuse(); return; }
            Player.DecreaseDiamond(gems, use);
            then();
            Owned.SavePlayerData();
            PlayerEvents.Instance.RaiseMoneyChanged();
            SoundManager.PlaySound(SoundManager.Buy);
        }, null, "cancel", about: Signs.Gems);
    }
    static void Refuse() => MainController.GetInstance().ShowAlertAutoHide("", "alert_no_cash_buy");
}
