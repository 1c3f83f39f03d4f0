namespace Tolvane.QV.Frame;

/// <summary>
/// Starts a new day when the player first plays on it. Values that are declared with <see cref="Stored.ForDay(string)"/>
/// are reset automatically. If a feature needs more than that, it adds a step.
/// </summary>
public static class NewDay
{
    static readonly Dictionary<string, Action> steps = [];
    static readonly Dictionary<string, Action> closingSteps = [];

    /// <summary>Adds a step that runs at the start of each day, after the steps that were added before.</summary>
    /// <param name="name">The name of the step for error messages. Another step with the same name replaces it.</param>
    public static void AddStep(string name, Action step) => steps[name] = step;

    /// <summary>Adds a step that settles the previous day. It runs before the daily values are reset.</summary>
    /// <param name="name">The name of the step for error messages. Another step with the same name replaces it.</param>
    public static void AddClosingStep(string name, Action step) => closingSteps[name] = step;

    /// <summary>
    /// Starts a new day if the date has changed, and returns whether it has. Call it regularly on screens that stay
    /// open past midnight.
    /// </summary>
    public static bool TryStart()
    {
        if (PopupManager.DelaysNewDay)
            return false;
        var now = Now;
        return Player.GetLastPlayed(now) is { } lastPlayed && TryStart(now, lastPlayed);
    }

    /// <summary>Starts a new day if the date has changed, and returns whether it has.</summary>
    /// <param name="lastPlayed">
    /// The time at which the player last played, or null before the first game. In that case, only the counters are
    /// set.
    /// </param>
    internal static bool TryStart(DateTime now, DateTime? lastPlayed)
    {
        // Early versions didn't count days. The player has played on at least one day before.
        if (GameDay.DaysPlayed == 0 && lastPlayed is { } previousDay)
            GameDay.Begin(previousDay);
        if (!GameDay.IsNew(now))
            return false;
        if (lastPlayed is not null)
            RunSteps(closingSteps);
        GameDay.Begin(now);
        if (lastPlayed is null)
            StartFirstDay();
        else
            StartDay();
        return true;
    }

    static void StartFirstDay()
    {
        Player.loginDay = PlayerManager.GetInstance().gameStatsDBModel.dayActive = 1;
        Player.stamina = Stamina.Max;
        TimeAway.Reset();
        PlayerValues.Instance.ClearDaily();
        PlayerManager.GetInstance().ResetDailyQuest();
    }

    static void StartDay()
    {
        PlayerManager.GetInstance().gameStatsDBModel.dayActive++;
        PlayerValues.Instance.ClearDaily();
        RunSteps(steps);
        PlayerManager.GetInstance().SavePlayerData();
    }

    /// <summary>
    /// Runs all steps. If one of them fails, the others still run, because the day doesn't start a second time.
    /// </summary>
    static void RunSteps(Dictionary<string, Action> steps)
    {
        foreach (var (name, step) in steps)
            try
            {
                step();
            }
            catch (Exception e)
            {
                Log.Error($"Step \"{name}\" of the new day failed: {e.Message}");
            }
    }
}
