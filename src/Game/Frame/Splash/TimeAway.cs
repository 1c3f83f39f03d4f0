namespace Tolvane.QV.Frame;

/// <summary>Measures the time during which the player was away. The rewards for being away depend on it.</summary>
public static class TimeAway
{
    /// <summary>The longest absence in minutes for which the player hasn't received the rewards yet.</summary>
    static readonly Stored<int> storedMinutes = Stored.ForPlayer("OflineMinutes");

    /// <summary>
    /// Whether the absence was measured after the start of the game. Until then, the time of the last game must not be
    /// overwritten.
    /// </summary>
    static readonly Stored<bool> wasMeasured = Stored.ForRun("TimeAway.Returned", false);

    /// <summary>Returns whether the heroes earn something while the player is away.</summary>
    public static Func<bool> HasEarnings { get; set; } = static () => false;

    /// <summary>The longest absence in minutes for which the player hasn't received the rewards yet.</summary>
    public static int Minutes => storedMinutes.Value;

    /// <summary>Resets the absence. Call it when the player has received the rewards.</summary>
    public static void Reset() => storedMinutes.Value = 0;

    /// <summary>Measures the absence when the player returns.</summary>
    internal static void RecordReturn(DateTime lastPlayed, DateTime now)
    {
        storedMinutes.Value = Math.Max(Minutes, (int)(now - lastPlayed).TotalMinutes);
        wasMeasured.Value = true;
        Player.lastTimePlay = SavedDate.Format(now);
    }

    /// <summary>Counts the time that the computer has slept as an absence, and corrects the game clock.</summary>
    public static void AddSleepTime(double seconds)
    {
        AntiCheatManager.AddSleepTime(seconds);
        if (wasMeasured.Value)
            storedMinutes.Value = Math.Max(Minutes, (int)(seconds / 60));
    }

    /// <summary>
    /// Saves the current time as the time of the last game. Call it regularly, because the game can end without
    /// warning.
    /// </summary>
    internal static void SaveLastPlayed()
    {
        if (!wasMeasured.Value || PlayerManager._instance?.playerdata is not { } player)
            return;
        player.lastTimePlay = SavedDate.Format(AntiCheatManager.GetInstance()._timeNow);
        PlayerManager.GetInstance().SavePlayerData();
    }
}
