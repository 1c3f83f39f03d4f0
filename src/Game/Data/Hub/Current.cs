namespace Tolvane.QV.Data;

/// <summary>What nearly every rule and screen asks for; all files see these names.</summary>
public static class Current
{
    public static GameDataManager Game => GameDataManager.GetInstance();

    /// <summary>Heroes, allies, items and everything else that the player has.</summary>
    public static PlayerModel Owned => Game.playerData;

    /// <summary>The player's balances, place in the campaign and counters.</summary>
    public static PlayerDataModel Player => Owned.playerdata;

    /// <summary>By the game's clock, to the second.</summary>
    public static DateTime Now => AntiCheatManager.GetInstance().ExactNow;
}
