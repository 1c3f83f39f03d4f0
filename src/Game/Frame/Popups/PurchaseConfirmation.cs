namespace Tolvane.QV.Frame;

/// <summary>
/// Asks the player before gems or many coins are spent. The goods are delivered first and paid for only if the delivery
/// succeeds, because the offer may have ended while the question was open.
/// </summary>
public static class PurchaseConfirmation
{
    const string DefaultQuestion = "ask_gems";

    static MainController Main => MainController.GetInstance();

    /// <summary>Asks whether to spend gems. If the player has too few, offers more instead.</summary>
    /// <param name="what">The localisation key of the goods.</param>
    /// <param name="gems">The price. If it is 0, there is no question.</param>
    /// <param name="yes">Called when the player agrees. It must take the gems and deliver the goods.</param>
    /// <param name="question">
    /// The localisation key of the question, with the placeholders {0} for the price and {1} for the goods.
    /// </param>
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

    /// <summary>
    /// Asks whether to upgrade something for gems. If the upgrade also costs coins, the question contains both prices.
    /// </summary>
    /// <param name="what">The localisation key of the thing to upgrade.</param>
    /// <param name="yes">Called when the player agrees. It must take the price and run the upgrade.</param>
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

    /// <summary>Returns a price as text with icons.</summary>
    public static string Format(double coins, int gems) => Price.Format(GetPrices(coins, gems));

    /// <summary>Returns a price for a button. Leaves out a currency if its amount is 0.</summary>
    public static IEnumerable<Price> GetPrices(double coins, int gems)
    {
        if (coins > 0)
            yield return new(Icons.Coins, MPHelper.FormatGameMoney(coins));
        if (gems > 0)
            yield return new(Icons.Gems, Numbers.Format(gems));
    }

    /// <summary>Asks whether to spend gems, then delivers the goods and takes the gems.</summary>
    /// <param name="what">The localisation key of the goods.</param>
    /// <param name="hand">
    /// Delivers the goods. Returns false if the offer has ended, so that the player doesn't pay.
    /// </param>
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

    /// <summary>Asks whether to exchange gems for an amount of another currency.</summary>
    /// <param name="hand">
    /// Adds the other currency. Returns false if the offer has ended, so that the player doesn't pay.
    /// </param>
    public static void Exchange(Icon currency, double amount, int gems, CurrencySpendSource use, Func<bool> hand) =>
        SpendGems(
            new Price(currency, MPHelper.FormatGameMoney(amount)).ToString(),
            gems,
            use,
            hand,
            "alert_exchange_cash"
        );

    /// <summary>
    /// Asks whether to spend coins, then delivers the goods and takes the coins. If the player has too few, offers more
    /// instead.
    /// </summary>
    /// <param name="question">The localisation key of the question, with the placeholder {0} for the price.</param>
    /// <param name="hand">
    /// Delivers the goods. Returns false if the offer has ended, so that the player doesn't pay.
    /// </param>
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
