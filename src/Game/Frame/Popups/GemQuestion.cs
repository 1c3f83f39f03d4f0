namespace Tolvane.QV.Frame;

/// <summary>Gems are dear: whoever taps something that costs them is asked before they are spent.</summary>
public static class GemQuestion
{
    /// <param name="what">What they buy: a term.</param>
    /// <param name="yes">Pays and hands it over.</param>
    public static void Ask(string what, int gems, Action yes)
    {
        if (Player.diamond < gems) MainController.GetInstance().ShowAlertNoGem();
        else MainController.GetInstance().ShowPopupConfirm("", Texts.Of("ask_gems", gems, Texts.Of(what)), "buy", yes, null, "cancel", about: Signs.Gems);
    }

    /// <param name="then">Hands it over, once it is paid.</param>
    public static void Spend(string what, int gems, CurrencySpendSource use, Action then) => Ask(what, gems, () =>
    {
        // The balance may have changed while the question was open.
        if (Player.diamond < gems) return;
        Player.DecreaseDiamond(gems, use);
        then();
        Owned.SavePlayerData();
        PlayerEvents.Instance.RaiseMoneyChanged();
        SoundManager.PlaySound(SoundManager.Buy);
    });
}
