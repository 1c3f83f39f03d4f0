namespace Tolvane.QV.Pvp;

/// <summary>What a match costs: energy, or gems for who has none left.</summary>
static class PvpEntry
{
    const int Energy = 2;
    const int Gems = 50;

    static bool HasEnergy => Player.pvpEnergy >= Energy;
    public static int GemsNeeded => HasEnergy ? 0 : Gems;
    public static bool CanPay => Player.diamond >= GemsNeeded;
    public static Price Price => HasEnergy ? new(Signs.Energy, Numbers.Of(Energy)) : new(Signs.Gems, Numbers.Of(Gems));

    /// <summary>Saved together with the match that it pays for.</summary>
    public static void Pay()
    {
        if (HasEnergy)
            Player.DecreasePvpEnergy(Energy, CurrencySpendSource.PVPEnergy);
        else
            Player.DecreaseDiamond(Gems, CurrencySpendSource.PVPEnergy);
        PlayerManager.GetInstance().SavePlayerData();
    }
}
