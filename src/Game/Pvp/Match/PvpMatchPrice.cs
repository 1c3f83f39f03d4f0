namespace Tolvane.QV.Pvp;

/// <summary>The price of a match. It is paid in energy, or in gems if the player has too little energy.</summary>
static class PvpMatchPrice
{
    const int EnergyPrice = 2;
    const int GemPrice = 50;

    static bool HasEnergy => Player.pvpEnergy >= EnergyPrice;

    /// <summary>
    /// The number of gems that the next match costs. 0 if the player has enough energy to pay for it.
    /// </summary>
    public static int GemsNeeded => HasEnergy ? 0 : GemPrice;
    public static bool CanPay => Player.diamond >= GemsNeeded;
    public static Price Price =>
        HasEnergy ? new(Icons.Energy, Numbers.Format(EnergyPrice)) : new(Icons.Gems, Numbers.Format(GemPrice));

    /// <summary>
    /// Subtracts the price of a match from the player's energy or, if there is too little, from the gems. Check
    /// <see cref="CanPay"/> first.
    /// </summary>
    public static void Pay()
    {
        if (HasEnergy)
            Player.DecreasePvpEnergy(EnergyPrice, CurrencySpendSource.PVPEnergy);
        else
            Player.DecreaseDiamond(GemPrice, CurrencySpendSource.PVPEnergy);
    }
}
