namespace Tolvane.QV.Frame;

/// <summary>
/// Gems are dear: whoever taps something that costs them is asked before they are spent. So is who pays many coins. What is bought says
/// whether there was anything to give, since it may be gone when the answer comes; only then it is paid.
/// </summary>
public static class PurchaseConfirmation
{
    const string DefaultQuestion = "ask_gems";

    static MainController Main => MainController.GetInstance();

    /// <param name="what">What they buy: a term.</param>
    /// <param name="gems">Nobody is asked about something that costs none.</param>
    /// <param name="yes">Pays and hands it over.</param>
    /// <param name="question">A term with {0} for the price and {1} for what they buy.</param>
    public static void Ask(string what, int gems, Action yes, string question = DefaultQuestion)
    {
        if (gems <= 0)
            yes();
        else if (Player.diamond < gems)
            Main.ShowAlertNoGem();
        else
            Main.ShowPopupConfirm(
                "",
                Texts.Localize(question, gems, Texts.Localize(what)),
                "buy",
                yes,
                null,
                "cancel",
                about: Icons.Gems
            ).Prices = [.. GetPrices(0, gems)];
    }

    /// <summary>Before something that the player has grows for gems. Coins that go with them are named as well.</summary>
    public static void AskUpgrade(string what, int gems, double coins, Action yes)
    {
        if (gems <= 0)
            yes();
        else if (Player.diamond < gems)
            Main.ShowAlertNoGem();
        else
            Main.ShowPopupConfirm(
                "",
                Texts.Localize("ask_upgrade", Texts.Localize(what), Format(coins, gems)),
                "upgrade",
                yes,
                null,
                "cancel",
                about: Icons.Gems
            ).Prices = [.. GetPrices(coins, gems)];
    }

    /// <summary>A price with its signs, for texts.</summary>
    public static string Format(double coins, int gems) => Price.Format(GetPrices(coins, gems));

    /// <summary>The same for buttons: of both only what it takes.</summary>
    public static IEnumerable<Price> GetPrices(double coins, int gems)
    {
        if (coins > 0)
            yield return new(Icons.Coins, MPHelper.FormatGameMoney(coins));
        if (gems > 0)
            yield return new(Icons.Gems, Numbers.Format(gems));
    }

    /// <param name="hand">Hands it over, and says whether there was anything.</param>
    public static void SpendGems(
        string what,
        int gems,
        CurrencySpendSource use,
        Func<bool> hand,
        string question = DefaultQuestion
    ) =>
        Ask(
            what,
            gems,
            () =>
            {
                // The balance may have changed while the question was open.
                if (Player.diamond >= gems && TryDeliver(hand))
                    Pay(() => Player.DecreaseDiamond(gems, use));
            },
            question
        );

    /// <summary>Gems for so much of another currency.</summary>
    public static void Exchange(Icon currency, double amount, int gems, CurrencySpendSource use, Func<bool> hand) =>
        SpendGems(
            new Price(currency, MPHelper.FormatGameMoney(amount)).ToString(),
            gems,
            use,
            hand,
            "alert_exchange_cash"
        );

    /// <param name="question">A term with {0} for the price.</param>
    public static void SpendCoins(string question, double coins, CurrencySpendSource use, Func<bool> hand)
    {
        if (Player.money < coins)
        {
            Main.ShowAlertNoCoins();
            return;
        }
        Main.ShowPopupConfirm(
            "",
            Texts.Localize(question, MPHelper.FormatGameMoney(coins)),
            "buy",
            () =>
            {
                if (Player.money >= coins && TryDeliver(hand))
                    Pay(() => Player.DecreaseMoney(coins, use));
            },
            null,
            "cancel",
            about: Icons.Coins
        ).Prices = [.. GetPrices(coins, 0)];
    }

    static bool TryDeliver(Func<bool> hand)
    {
        var any = hand();
        if (!any)
            Main.ShowAlertAutoHide("", "ask_gone");
        return any;
    }

    static void Pay(Action pay)
    {
        pay();
        Owned.SavePlayerData();
        PlayerEvents.Instance.RaiseMoneyChanged();
        SoundManager.PlaySound(SoundManager.Buy);
    }
}
