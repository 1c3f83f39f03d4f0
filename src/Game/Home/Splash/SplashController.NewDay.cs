namespace Tolvane.QV.Home;

public sealed partial class SplashController
{
    /// <summary>Records how long the player was away, and starts a new day if one has begun.</summary>
    public static void CheckDailyLogin(DateTime timeNow)
    {
        Player.stamina = Math.Min(Player.stamina, Stamina.Max);
        var lastPlayed = Player.GetLastPlayed(timeNow);
        TimeAway.RecordReturn(lastPlayed ?? timeNow, timeNow);
        NewDay.TryStart(timeNow, lastPlayed);
    }
}
