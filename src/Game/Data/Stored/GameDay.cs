using System.Globalization;

namespace Tolvane.QV.Data;

/// <summary>
/// The day that the player plays in, by the game's clock. A date begins only once, however often the clock is set back and
/// forth: all that a day gives, it gives once.
/// </summary>
public static class GameDay
{
    const int Remembered = 60;
    const char Between = ' ';
    /// <summary>A date that lies further ahead was never real: somebody's clock was wrong, and the days before it count again.</summary>
    static readonly TimeSpan believed = TimeSpan.FromDays(7);

    static readonly Stored<string> begun = Stored.Player("days.begun", "");

    static IEnumerable<DateTime> Begun => begun.Value.Split(Between).Select(SavedDate.Read).OfType<DateTime>();

    /// <summary>The date that began last.</summary>
    public static DateTime Today => Begun.LastOrDefault(Device.Now.Date);

    /// <summary>On how many days the player was here, as far as they are remembered; 1 on the first.</summary>
    public static int Number => Begun.Count();

    /// <summary>Until the next one begins.</summary>
    public static double SecondsLeft => Math.Max(1, (Today.AddDays(1) - AntiCheatManager.GetInstance().Exact).TotalSeconds + 1);

    public static bool IsNew(DateTime now) =>
        !Begun.Contains(now.Date) && Begun.Where(day => day <= now.Date + believed).All(day => day < now.Date);

    public static void Begin(DateTime now) =>
        begun.Value = string.Join(Between, Begun.Append(now.Date).TakeLast(Remembered).Select(static day => day.ToString(PlayerManager.DATE_FORMAT, CultureInfo.InvariantCulture)));
}
