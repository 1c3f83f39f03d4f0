namespace Tolvane.QV.Home;

public sealed partial class SplashController
{
    /// <summary>Records how long the player was away, and starts a new day if one has begun.</summary>
    public static void CheckDailyLogin(DateTime timeNow)
    {
        Player.stamina = Math.Min(Player.stamina, Stamina.Max);
        var last = Player.GetLastPlayed(timeNow);
        TimeAway.RecordReturn(last ?? timeNow, timeNow);
        NewDay.TryStart(timeNow, last);
        PlayerManager.GetInstance().SavePlayerData();
    }
}
