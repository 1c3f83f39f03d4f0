namespace Tolvane.QV.Frame;

/// <summary>How long the player was away, for all that is earned meanwhile. Time spent playing is no time away.</summary>
public static class TimeAway
{
    /// <summary>The longest one, until it is paid for.</summary>
    static readonly Stored<int> minutes = Stored.Player("OflineMinutes");

    static DateTime Now => AntiCheatManager.GetInstance()._timeNow;

    public static int Minutes => minutes.Value;
    /// <summary>It is paid for, or there was nothing to pay.</summary>
    public static void Forget() => minutes.Value = 0;

    internal static void Return(DateTime last, DateTime now)
    {
        minutes.Value = Math.Max(Minutes, (int)(now - last).TotalMinutes);
        Player.lastTimePlay = SavedDate.Text(now);
    }

    /// <summary>To be told from time to time, since a game can end without another word.</summary>
    internal static void StillHere()
    {
        if (PlayerManager._instance?.playerdata is not { } player || player.LastPlay(Now) is null) return;
        player.lastTimePlay = SavedDate.Text(Now);
        PlayerManager.GetInstance().SavePlayerData();
    }
}
