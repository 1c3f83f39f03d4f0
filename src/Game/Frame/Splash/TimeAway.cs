namespace Tolvane.QV.Frame;

/// <summary>How long the player was away, for all that is earned meanwhile. Time spent playing is no time away.</summary>
public static class TimeAway
{
    /// <summary>The longest one, until it is paid for.</summary>
    static readonly Stored<int> minutes = Stored.Player("OflineMinutes");

    /// <summary>Until it is known how long he was away, nobody may note that he is here.</summary>
    static readonly Stored<bool> returned = Stored.Run("TimeAway.Returned", false);

    /// <summary>Whether the heroes earn something while nobody plays.</summary>
    public static Func<bool> HasEarnings { get; set; } = static () => false;
    public static int Minutes => minutes.Value;

    /// <summary>It is paid for, or there was nothing to pay.</summary>
    public static void Reset() => minutes.Value = 0;

    internal static void RecordReturn(DateTime last, DateTime now)
    {
        minutes.Value = Math.Max(Minutes, (int)(now - last).TotalMinutes);
        returned.Value = true;
        Player.lastTimePlay = SavedDate.Format(now);
    }

    /// <summary>The computer slept, and the game stood still meanwhile.</summary>
    public static void AddSleepTime(double seconds)
    {
        AntiCheatManager.AddSleepTime(seconds);
        if (returned.Value)
            minutes.Value = Math.Max(Minutes, (int)(seconds / 60));
    }

    /// <summary>To be told from time to time, since a game can end without another word.</summary>
    internal static void SaveLastPlayed()
    {
        if (!returned.Value || PlayerManager._instance?.playerdata is not { } player)
            return;
        player.lastTimePlay = SavedDate.Format(AntiCheatManager.GetInstance()._timeNow);
        PlayerManager.GetInstance().SavePlayerData();
    }
}
