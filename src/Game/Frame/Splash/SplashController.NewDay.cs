namespace Tolvane.QV.Frame;

public sealed partial class SplashController
{
    /// <summary>The longest time away, until somebody pays for it.</summary>
    static readonly Stored<int> minutesAway = Stored.Player("OflineMinutes");

    /// <summary>Begins the day when the game is first started on a new one.</summary>
    public static void CheckDailyLogin(DateTime timeNow)
    {
        Player.stamina = Math.Min(Player.stamina, Stamina.Full);
        var last = Player.LastPlay(timeNow);
        minutesAway.Value = Math.Max(minutesAway.Value, (int)(timeNow - (last ?? timeNow)).TotalMinutes);
        Player.lastTimePlay = SavedDate.Text(timeNow);
        if (last == null) StartFirstDay();
        else if (last.Value.Date != timeNow.Date) StartNewDay();
        PlayerManager.GetInstance().SavePlayerData();
    }

    static void StartFirstDay()
    {
        Player.loginDay = PlayerManager.GetInstance().gameStatsDBModel.dayActive = 1;
        Player.stamina = Stamina.Full;
        minutesAway.Value = 0;
        PlayerValues.Instance.EndDay();
        PlayerManager.GetInstance().ResetDailyQuest();
    }

    static void StartNewDay()
    {
        PlayerManager.GetInstance().gameStatsDBModel.dayActive++;
        NewDay.Begin();
    }
}
