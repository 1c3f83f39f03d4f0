namespace Tolvane.QV.Frame;

/// <summary>What a battle costs while the operators ask for it. <see cref="Refill"/> brings it back.</summary>
public static class Stamina
{
    public const int Max = 100;
    public const int Cost = 5;

    /// <summary>For one more.</summary>
    public const int SecondsPerPoint = 90;

    public static bool IsNeeded => RemoteSettingSaveGame.GetInstance().staminaEnable;

    /// <summary>For the buttons that lead into a battle; none when it is free.</summary>
    public static Price[] Prices => IsNeeded ? [new(Icons.Energy, Numbers.Format(Cost))] : [];

    /// <summary>False, with an alert, when there is too little left.</summary>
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
        PlayerManager.GetInstance().SavePlayerData();
        return true;
    }
}
