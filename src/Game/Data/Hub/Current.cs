namespace Tolvane.QV.Data;

/// <summary>Shortcuts to the game data. A global using makes them available in all files.</summary>
public static class Current
{
    /// <summary>The shared instance of <see cref="GameDataManager"/>.</summary>
    public static GameDataManager Game => GameDataManager.GetInstance();

    /// <summary>Everything that the player owns, such as heroes, allies and items.</summary>
    public static PlayerModel Owned => Game.playerData;

    /// <summary>The player's balances, campaign progress and counters.</summary>
    public static PlayerDataModel Player => Owned.playerdata;

    /// <summary>The current local time of the game clock, to the second.</summary>
    public static DateTime Now => AntiCheatManager.GetInstance().ExactNow;
}
