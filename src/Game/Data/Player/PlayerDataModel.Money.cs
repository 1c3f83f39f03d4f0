namespace Tolvane.QV.Data;

// Most changes have a source or a purpose, for the reports on the economy. No balance falls below 0 or overflows.
public sealed partial record PlayerDataModel
{
    internal static readonly Stored<int> gemsEarned = Stored.ForPlayer("totalDiamond");
    internal static readonly Stored<int> gemsSpent = Stored.ForPlayer("diamondUsed");

    public void IncreaseMoney(double value, CurrencySource destination) =>
        money = AddEarnings("EarnGold", money, value, destination);

    /// <summary>Removes coins. A fraction of a coin is ignored.</summary>
    public void DecreaseMoney(double value, CurrencySpendSource destination)
    {
        money = SubtractSpending("SpendGold", money, Math.Truncate(value), destination);
        CountSpending(QuestModel.UsingQuestTarget.Coin, value);
    }

    public void IncreaseReSearchPoint(double value, CurrencySource destination) =>
        reSearchPoint = AddEarnings("EarnRP", reSearchPoint, value, destination);

    public void DecreaseReSearchPoint(double value, CurrencySpendSource destination) =>
        reSearchPoint = SubtractSpending("SpendRP", reSearchPoint, value, destination);

    public void IncreaseScrap(double value, CurrencySource destination) =>
        scrap = AddEarnings("EarnScrap", scrap, value, destination);

    public void DecreaseScrap(double value, CurrencySpendSource destination) =>
        scrap = SubtractSpending("SpendScrap", scrap, value, destination);

    public void IncreaseVipToken(int value, CurrencySource destination)
    {
        goldenStar = ClampCount((long)goldenStar + value);
        Report("EarnHolyBalm", value, destination);
    }

    public void DecreaseVipToken(int value, CurrencySpendSource destination)
    {
        goldenStar = ClampCount((long)goldenStar - value);
        Report("SpendHolyBalm", value, destination);
    }

    public void IncreaseStamina(long value, CurrencyDestination destination) => stamina = ClampCount(stamina + value);

    public void DecreaseStamina(long value, CurrencyDestination destination) => stamina = ClampCount(stamina - value);

    public void IncreasePvpEnergy(int value, CurrencySource destination) =>
        pvpEnergy = ClampCount((long)pvpEnergy + value);

    public void DecreasePvpEnergy(int value, CurrencySpendSource destination) =>
        pvpEnergy = ClampCount((long)pvpEnergy - value);

    public void IncreasePvpPoint(int value, CurrencySource destination) =>
        pvpPoint = ClampCount((long)pvpPoint + value);

    public void DecreasePvpPoint(int value, CurrencySpendSource destination) =>
        pvpPoint = ClampCount((long)pvpPoint - value);

    public void IncreaseRaidTicket(int value) => raidTicket = ClampCount((long)raidTicket + value);

    public void DecreaseRaidTicket(int value) => raidTicket = ClampCount((long)raidTicket - value);

    /// <summary>Adds gems. The sign of the amount is ignored.</summary>
    public void IncreaseDiamond(int value, CurrencySource currencySource)
    {
        diamond = ClampCount(diamond + Math.Abs((long)value));
        AddToTotal(gemsEarned, value);
        Report("EarnCash", value, currencySource);
    }

    /// <summary>Removes gems. The sign of the amount is ignored.</summary>
    public void DecreaseDiamond(int value, CurrencySpendSource destination)
    {
        diamond = ClampCount(diamond - Math.Abs((long)value));
        AddToTotal(gemsSpent, value);
        CountSpending(QuestModel.UsingQuestTarget.Gem, value);
        Report("SpendCash", value, destination);
    }

    /// <summary>Adds endless tokens to the balance and to the total of the current run.</summary>
    public void IncreaseToken(double value, CurrencySource currencySource)
    {
        token = AddEarnings("EarnToken", token, value, currencySource);
        var endless = EndlessManager.GetInstance();
        endless.endlessDBModel.totalToken = GetNewBalance(endless.endlessDBModel.totalToken, value);
        endless.SaveEndlessData(endless.endlessDBModel);
    }

    public void DecreaseToken(double value, CurrencySpendSource destination) =>
        token = SubtractSpending("SpendToken", token, value, destination);

    /// <summary>Returns the factor for prizes in coins. It grows with the player's zone.</summary>
    public int GetCoinsMultiply() => zoneID / 4 + 1;

    static double AddEarnings(string report, double balance, double value, CurrencySource source)
    {
        Report(report, value, source);
        return GetNewBalance(balance, value);
    }

    static double SubtractSpending(string report, double balance, double value, CurrencySpendSource purpose)
    {
        Report(report, value, purpose);
        return GetNewBalance(balance, -value);
    }

    static void Report<T>(string report, double value, T reason)
        where T : struct, Enum
    {
        if (value > 0)
            Publisher.Instance.Report(report, reason, value);
    }

    /// <summary>
    /// Returns the balance after the given change, but at least 0. If the change isn't a finite number, logs an error
    /// and returns the balance unchanged.
    /// </summary>
    static double GetNewBalance(double balance, double change)
    {
        if (double.IsFinite(change))
            return Math.Clamp(balance + change, 0, double.MaxValue);
        Log.Error($"Cannot change a balance by {change}: not a finite number");
        return balance;
    }

    /// <summary>Returns the value, limited to the range from 0 to <see cref="int.MaxValue"/>.</summary>
    internal static int ClampCount(long value) => (int)Math.Clamp(value, 0, int.MaxValue);

    static void CountSpending(QuestModel.UsingQuestTarget target, double value) =>
        PlayerManager
            .GetInstance()
            .SaveCurrentUsingQuest(target, CurrencyDestination.Others, (int)Math.Clamp(value, 0, int.MaxValue));

    static void AddToTotal(Stored<int> total, int value) =>
        total.Value = ClampCount(total.Value + Math.Abs((long)value));
}
