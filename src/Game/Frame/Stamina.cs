namespace Tolvane.QV.Frame;

/// <summary>
/// The stamina that battles cost, if the remote settings require it. <see cref="Refill"/> restores it over time.
/// </summary>
public static class Stamina
{
    public const int Max = 100;

    /// <summary>The stamina that a battle costs.</summary>
    public const int Cost = 5;

    /// <summary>The time in seconds until the player regains one point.</summary>
    public const int SecondsPerPoint = 90;

    /// <summary>Whether battles cost stamina.</summary>
    public static bool IsNeeded => RemoteSettingSaveGame.GetInstance().staminaEnable;

    /// <summary>The price of a battle in stamina, for the button that starts it. Empty if battles are free.</summary>
    public static Price[] BattlePrice => IsNeeded ? [new(Icons.Energy, Numbers.Format(Cost))] : [];

    /// <summary>
    /// Subtracts the stamina that a battle costs. If the player has too little, subtracts nothing, shows a message and
    /// returns false. If battles are free, only returns true.
    /// </summary>
    public static bool TryPay()
    {
        if (!IsNeeded)
            return true;
        if (Player.stamina < Cost)
        {
            MainController.GetInstance().ShowAlertNoStamina();
            return false;
        }
        Player.DecreaseStamina(Cost, CurrencyDestination.Ingame);
        return true;
    }
}
