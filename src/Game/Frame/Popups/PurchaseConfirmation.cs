namespace Tolvane.QV.Frame;

/// <summary>
/// Asks the player before gems or many coins are spent. The goods are delivered first and paid for only if the delivery
/// succeeds, because the offer may have ended while the question was open.
/// </summary>
public static class PurchaseConfirmation
{
    const string DefaultQuestion = "ask_gems";

    static MainController Main => MainController.GetInstance();

    /// <summary>
    /// Asks whether to buy something for gems, or offers more gems if the player has too few.
    /// <paramref name="onConfirmed"/> must subtract the gems and deliver the goods. <paramref name="nameKey"/> is the
    /// localisation key of the goods.
    /// </summary>
    /// <param name="gems">The price. If it is 0, there is no question.</param>
    /// <param name="questionKey">
    /// The localisation key of the question, with the placeholders {0} for the price and {1} for the goods.
    /// </param>
    public static void AskToBuy(string nameKey, int gems, Action onConfirmed, string questionKey = DefaultQuestion) =>
        Ask(Texts.Localize(questionKey, gems, Texts.Localize(nameKey)), 0, gems, "buy", onConfirmed);

    /// <summary>
    /// Asks whether to upgrade something for gems and, if <paramref name="coins"/> isn't 0, also for coins.
    /// <paramref name="onConfirmed"/> must subtract the price and run the upgrade. If <paramref name="gems"/> is 0,
    /// calls it without asking. <paramref name="nameKey"/> is the localisation key of the thing to upgrade.
    /// </summary>
    public static void AskToUpgrade(string nameKey, double coins, int gems, Action onConfirmed) =>
        Ask(
            Texts.Localize("ask_upgrade", Texts.Localize(nameKey), Format(coins, gems)),
            coins,
            gems,
            "upgrade",
            onConfirmed
        );

    static void Ask(string question, double coins, int gems, string buttonKey, Action onConfirmed)
    {
        if (gems <= 0)
            onConfirmed();
        else if (Player.diamond < gems)
            Main.ShowAlertNoGem();
        else
            Main.ShowPopupConfirm("", question, buttonKey, onConfirmed, null, "cancel", icon: Icons.Gems).Prices =
            [
                .. GetPrices(coins, gems),
            ];
    }

    /// <summary>
    /// Returns a price in coins and gems as text with icons. Leaves out a currency if its amount is 0, and returns an
    /// empty string if both are 0.
    /// </summary>
    public static string Format(double coins, int gems) => Price.Format(GetPrices(coins, gems));

    /// <summary>Returns a price in coins and gems for a button. Leaves out a currency if its amount is 0.</summary>
    public static IEnumerable<Price> GetPrices(double coins, int gems)
    {
        if (coins > 0)
            yield return new(Icons.Coins, MPHelper.FormatGameMoney(coins));
        if (gems > 0)
            yield return new(Icons.Gems, Numbers.Format(gems));
    }

    /// <summary>
    /// Asks whether to buy something for gems. If the player agrees, calls <paramref name="deliver"/>, and subtracts
    /// the gems if it returns true. <paramref name="nameKey"/> and <paramref name="questionKey"/> are the localisation
    /// keys of the goods and the question. <paramref name="purpose"/> is for analytics.
    /// </summary>
    /// <param name="deliver">
    /// Delivers the goods. Returns false if the offer has ended, so that the player doesn't pay.
    /// </param>
    public static void AskToSpendGems(
        string nameKey,
        int gems,
        CurrencySpendSource purpose,
        Func<bool> deliver,
        string questionKey = DefaultQuestion
    ) =>
        AskToBuy(
            nameKey,
            gems,
            () =>
            {
                // The balance may have changed while the question was open.
                if (Player.diamond >= gems && TryDeliver(deliver))
                    Pay(() => Player.DecreaseDiamond(gems, purpose));
            },
            questionKey
        );

    /// <summary>
    /// Asks whether to exchange gems for <paramref name="amount"/> of another currency, whose icon is
    /// <paramref name="currency"/>. If the player agrees, calls <paramref name="deliver"/>, which must add the
    /// currency. The gems are then subtracted if it returns true. <paramref name="purpose"/> is for analytics.
    /// </summary>
    /// <param name="deliver">
    /// Adds the other currency. Returns false if the offer has ended, so that the player doesn't pay.
    /// </param>
    public static void AskToExchange(
        Icon currency,
        double amount,
        int gems,
        CurrencySpendSource purpose,
        Func<bool> deliver
    ) =>
        AskToSpendGems(
            new Price(currency, MPHelper.FormatGameMoney(amount)).ToString(),
            gems,
            purpose,
            deliver,
            "alert_exchange_cash"
        );

    /// <summary>
    /// Asks whether to spend coins, or offers more coins if the player has too few. If the player agrees, calls
    /// <paramref name="deliver"/>, and subtracts the coins if it returns true. <paramref name="purpose"/> is for
    /// analytics.
    /// </summary>
    /// <param name="questionKey">The localisation key of the question, with the placeholder {0} for the price.</param>
    /// <param name="deliver">
    /// Delivers the goods. Returns false if the offer has ended, so that the player doesn't pay.
    /// </param>
    public static void AskToSpendCoins(
        string questionKey,
        double coins,
        CurrencySpendSource purpose,
        Func<bool> deliver
    )
    {
        if (Player.money < coins)
        {
            Main.ShowAlertNoCoins();
            return;
        }
        Main.ShowPopupConfirm(
            "",
            Texts.Localize(questionKey, MPHelper.FormatGameMoney(coins)),
            "buy",
            () =>
            {
                if (Player.money >= coins && TryDeliver(deliver))
                    Pay(() => Player.DecreaseMoney(coins, purpose));
            },
            null,
            "cancel",
            icon: Icons.Coins
        ).Prices = [.. GetPrices(coins, 0)];
    }

    static bool TryDeliver(Func<bool> deliver)
    {
        var delivered = deliver();
        if (!delivered)
            Main.ShowAlertAutoHide("", "ask_gone");
        return delivered;
    }

    static void Pay(Action pay)
    {
        pay();
        SoundManager.PlaySound(SoundManager.Buy);
    }
}
