namespace Tolvane.QV.Pvp;

/// <summary>What a match costs: energy, or gems for who has none left.</summary>
static class PvpMatchPrice
{
    const int EnergyPrice = 2;
    const int GemPrice = 50;

    static bool HasEnergy => Player.pvpEnergy >= EnergyPrice;
    public static int GemsNeeded => HasEnergy ? 0 : GemPrice;
    public static bool CanPay => Player.diamond >= GemsNeeded;
    public static Price Price =>
        HasEnergy ? new(Icons.Energy, Numbers.Format(EnergyPrice)) : new(Icons.Gems, Numbers.Format(GemPrice));

    /// <summary>Saved together with the match that it pays for.</summary>
    public static void Pay()
    {
        if (HasEnergy)
            Player.DecreasePvpEnergy(EnergyPrice, CurrencySpendSource.PVPEnergy);
        else
            Player.DecreaseDiamond(GemPrice, CurrencySpendSource.PVPEnergy);
        PlayerManager.GetInstance().SavePlayerData();
    }
}
