namespace Tolvane.QV.Frame;

/// <summary>What a battle costs while the operators ask for it. <see cref="Refill"/> brings it back.</summary>
public static class Stamina
{
    public const int Full = 100;
    public const int Cost = 5;

    /// <summary>For one more.</summary>
    public const int Seconds = 90;

    public static bool IsNeeded => RemoteSettingSaveGame.GetInstance().staminaEnable;

    /// <summary>For the buttons that lead into a battle; none when it is free.</summary>
    public static Price[] Prices => IsNeeded ? [new(Signs.Energy, Numbers.Of(Cost))] : [];

    /// <summary>False, with an alert, when there is too little left.</summary>
    public static bool Pay()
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
