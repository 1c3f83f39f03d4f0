namespace Tolvane.QV.Frame;

/// <summary>How long the player was away, for all that is earned meanwhile. Time spent playing is no time away.</summary>
public static class TimeAway
{
    /// <summary>The longest one, until it is paid for.</summary>
    static readonly Stored<int> minutes = Stored.Player("OflineMinutes");

    /// <summary>How many minutes the clocks were ahead of UTC when the player was last here. He may have travelled since.</summary>
    static readonly Stored<double> zone = Stored.Player("OflineZone", 0.0);
    /// <summary>Until it is known how long he was away, nobody may note that he is here.</summary>
    static readonly Stored<bool> returned = Stored.Run("TimeAway.Returned", false);

    static DateTime Now => AntiCheatManager.GetInstance()._timeNow;

    public static int Minutes => minutes.Value;
    /// <summary>It is paid for, or there was nothing to pay.</summary>
    public static void Forget() => minutes.Value = 0;

    internal static void Return(DateTime last, DateTime now)
    {
        var travelled = zone.Exists ? Zone(now) - zone.Value : 0;
        minutes.Value = Math.Max(Minutes, (int)((now - last).TotalMinutes - travelled));
        returned.Value = true;
        Note(Player, now);
    }
    static double Zone(DateTime time) => (time - time.ToUniversalTime()).TotalMinutes;

    static void Note(PlayerDataModel player, DateTime now) => (player.lastTimePlay, zone.Value) = (SavedDate.Text(now), Zone(now));

    /// <summary>To be told from time to time, since a game can end without another word.</summary>
    internal static void StillHere()
    {
        if (!returned.Value || PlayerManager._instance?.playerdata is not { } player) return;
        Note(player, Now);
        PlayerManager.GetInstance().SavePlayerData();
    }
}
