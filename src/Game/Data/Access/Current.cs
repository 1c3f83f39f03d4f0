namespace Tolvane.QV.Data;

/// <summary>Shortcuts to the game data. A global using makes them available in all files.</summary>
public static class Current
{
    /// <summary>
    /// The shared instance of <see cref="GameDataManager"/>, which contains the design data and the player's data.
    /// </summary>
    public static GameDataManager Game => GameDataManager.GetInstance();

    /// <summary>Everything that the player owns, such as heroes, allies and items.</summary>
    public static PlayerModel Owned => Game.playerData;

    /// <summary>The player's balances, such as coins and gems, and the progress in the campaign.</summary>
    public static PlayerDataModel Player => Owned.playerdata;

    /// <summary>
    /// The current local time according to the game clock. Changes to the system time during play don't affect it.
    /// </summary>
    public static DateTime Now => AntiCheatManager.GetInstance().ExactNow;
}
