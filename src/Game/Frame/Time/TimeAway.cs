namespace Tolvane.QV.Frame;

/// <summary>Measures the time during which the player was away. The rewards for being away depend on it.</summary>
public static class TimeAway
{
    /// <summary>
    /// The shortest time in seconds that counts as an absence while the game is in the foreground. A slow computer may
    /// need several seconds for a frame.
    /// </summary>
    const double MinSleepSeconds = 10;

    /// <summary>
    /// The shortest time in minutes in another window that counts as an absence. Otherwise, the few coins for each look at
    /// another window would be offered as a gift.
    /// </summary>
    const double MinBackgroundMinutes = 10;

    /// <summary>The longest absence in minutes for which the player hasn't received the rewards yet.</summary>
    static readonly Stored<int> storedMinutes = Stored.ForPlayer("OflineMinutes");

    /// <summary>
    /// Whether the absence was measured after the start of the game. Until then, the time of the last game must not be
    /// overwritten.
    /// </summary>
    static readonly Stored<bool> wasMeasured = Stored.ForSession("TimeAway.Returned", false);

    /// <summary>A callback that returns whether the heroes currently earn coins while the player is away.</summary>
    public static Func<bool> HasEarnings { get; set; } = static () => false;

    /// <summary>
    /// Raised when the computer has woken up from sleep mode. The argument is the time in seconds that it has slept.
    /// </summary>
    public static event Action<double>? WokeUp;

    /// <summary>
    /// The length in minutes of the player's longest absence since the rewards for being away were last paid.
    /// </summary>
    public static int LongestAbsenceMinutes => storedMinutes.Value;

    /// <summary>Resets the absence. Call it when the player has received the rewards.</summary>
    public static void Reset() => storedMinutes.Value = 0;

    /// <summary>
    /// Stores how long the player was away, if it is the longest absence since the last reward for being away. Also
    /// stores <paramref name="now"/> as the time at which the player last played.
    /// </summary>
    internal static void RecordReturn(DateTime lastPlayed, DateTime now)
    {
        storedMinutes.Value = Math.Max(LongestAbsenceMinutes, (int)(now - lastPlayed).TotalMinutes);
        wasMeasured.Value = true;
        Player.lastTimePlay = SavedDate.Format(now);
    }

    /// <summary>
    /// Counts the time since the last call of <see cref="SaveLastPlayed"/> as an absence, unless it is short. Call it when
    /// the player returns from another window.
    /// </summary>
    internal static void RecordReturnToWindow()
    {
        var now = AntiCheatManager.GetInstance()._timeNow;
        if (
            wasMeasured.Value
            && PlayerManager._instance?.playerdata?.GetLastPlayed(now) is { } lastPlayed
            && (now - lastPlayed).TotalMinutes >= MinBackgroundMinutes
        )
            RecordReturn(lastPlayed, now);
        else
            SaveLastPlayed();
    }

    /// <summary>
    /// Counts the time that the computer has spent in sleep mode as an absence of the player. Also moves the game clock
    /// forward by this time, even if it was only a slow frame.
    /// </summary>
    public static void AddSleepTime(double seconds)
    {
        AntiCheatManager.AddSleepTime(seconds);
        // In the background, other programs may slow the game down for hours. Count every second, because the player is
        // away.
        if (seconds < MinSleepSeconds && !Engine.IsInBackground)
            return;
        if (wasMeasured.Value)
            storedMinutes.Value = Math.Max(LongestAbsenceMinutes, (int)(seconds / 60));
        // If the player closes the game soon, the next start must not count this time again. In the background, the
        // absence continues.
        if (!Engine.IsInBackground)
            SaveLastPlayed();
        WokeUp?.Invoke(seconds);
    }

    /// <summary>
    /// Stores the current time as the time at which the player last played. Call it regularly, because the game can be
    /// closed without warning.
    /// </summary>
    internal static void SaveLastPlayed()
    {
        if (!wasMeasured.Value || PlayerManager._instance?.playerdata is not { } player)
            return;
        player.lastTimePlay = SavedDate.Format(AntiCheatManager.GetInstance()._timeNow);
    }
}
