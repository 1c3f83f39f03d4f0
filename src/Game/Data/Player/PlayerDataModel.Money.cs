namespace Tolvane.QV.Data;

// Every change names its source or use: that is where reports on the economy attach. No balance falls below 0 or wraps around.
public sealed partial class PlayerDataModel
{
    static readonly Stored<int> gemsEarned = Stored.Player("totalDiamond"), gemsSpent = Stored.Player("diamondUsed");

    public void IncreaseMoney(double value, CurrencySource destination) => money = Changed(money, value);
    /// <summary>Takes the whole part of the amount.</summary>
    public void DecreaseMoney(double value, CurrencySpendSource destination) => money = Changed(money, -Math.Truncate(value));

    public void IncreaseReSearchPoint(double value, CurrencySource destination) => reSearchPoint = Changed(reSearchPoint, value);
    public void DecreaseReSearchPoint(double value, CurrencySpendSource destination) => reSearchPoint = Changed(reSearchPoint, -value);

    public void IncreaseScrap(double value, CurrencySource destination) => scrap = Changed(scrap, value);
    public void DecreaseScrap(double value, CurrencySpendSource destination) => scrap = Changed(scrap, -value);

    public void IncreaseVipToken(int value, CurrencySource destination) => goldenStar = Held((long)goldenStar + value);
    public void DecreaseVipToken(int value, CurrencySpendSource destination) => goldenStar = Held((long)goldenStar - value);

    public void IncreaseStamina(long value, CurrencyDestination destination) => stamina = Held(stamina + value);
    public void DecreaseStamina(long value, CurrencyDestination destination) => stamina = Held(stamina - value);

    public void IncreasePvpEnergy(int value, CurrencySource destination) => pvpEnergy = Held((long)pvpEnergy + value);
    public void DecreasePvpEnergy(int value, CurrencySpendSource destination) => pvpEnergy = Held((long)pvpEnergy - value);

    public void IncreasePvpPoint(int value, CurrencySource destination) => pvpPoint = Held((long)pvpPoint + value);
    public void DecreasePvpPoint(int value, CurrencySpendSource destination) => pvpPoint = Held((long)pvpPoint - value);

    public void IncreaseRaidTicket(int value) => raidTicket = Held((long)raidTicket + value);

    /// <summary>Adds the amount whatever its sign.</summary>
    public void IncreaseDiamond(int value, CurrencySource currencySource)
    {
        diamond = Held(diamond + Math.Abs((long)value));
        Count(gemsEarned, value);
    }

    /// <summary>Takes the amount whatever its sign.</summary>
    public void DecreaseDiamond(int value, CurrencySpendSource destination)
    {
        diamond = Held(diamond - Math.Abs((long)value));
        Count(gemsSpent, value);
    }

    public void IncreaseToken(double value, CurrencySource currencySource)
    {
        token = Changed(token, value);
        var endless = EndlessManager.GetInstance();
        endless.endlessDBModel.totalToken = Changed(endless.endlessDBModel.totalToken, value);
        endless.SaveEndlessData(endless.endlessDBModel);
    }

    public void DecreaseToken(double value, CurrencySpendSource destination) => token = Changed(token, -value);

    /// <summary>Prizes of coins grow with the zones.</summary>
    public int GetCoinsMultiply() => zoneID / 4 + 1;

    /// <summary>An amount that is no finite number is a fault of whoever reckoned it; the balance outlives it.</summary>
    static double Changed(double balance, double by)
    {
        if (double.IsFinite(by)) return Math.Clamp(balance + by, 0, double.MaxValue);
        Log.Error($"A balance does not change by {by}");
        return balance;
    }
    internal static int Held(long value) => (int)Math.Clamp(value, 0, int.MaxValue);

    static void Count(Stored<int> sum, int value) => sum.Value = Held(sum.Value + Math.Abs((long)value));
}
