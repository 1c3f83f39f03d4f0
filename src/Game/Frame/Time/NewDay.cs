namespace Tolvane.QV.Frame;

/// <summary>
/// Starts a new day when the player first plays on it. Values that are declared with <see cref="Stored.ForDay(string)"/>
/// are reset automatically. If a feature needs more than that, it registers an action.
/// </summary>
public static class NewDay
{
    static readonly OrderedDictionary<string, Action> steps = [];
    static readonly OrderedDictionary<string, Action> closingSteps = [];

    /// <summary>
    /// Registers an action that runs at the start of each new day in the game, after those that were registered before
    /// it. It replaces an earlier action with the same name.
    /// </summary>
    public static void AddStartAction(string name, Action action) => steps[name] = action;

    /// <summary>
    /// Registers an action that runs when a day in the game ends, before the daily values are reset and after the
    /// actions that were registered before it. It replaces an earlier action with the same name.
    /// </summary>
    public static void AddEndAction(string name, Action action) => closingSteps[name] = action;

    /// <summary>
    /// Starts a new day in the game and resets the daily values, if the date has changed. Returns whether a new day has
    /// started. Call it regularly on screens that stay open past midnight.
    /// </summary>
    public static bool TryStart()
    {
        if (PopupManager.DelaysNewDay)
            return false;
        var now = Now;
        return Player.GetLastPlayed(now) is { } lastPlayed && TryStart(now, lastPlayed);
    }

    /// <summary>
    /// Starts a new day in the game and resets the daily values, unless the date of <paramref name="now"/> has already
    /// been started. Returns whether a new day has started.
    /// </summary>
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
            RunActions(closingSteps);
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
        RunActions(steps);
    }

    /// <summary>Runs all given actions. If one of them fails, logs the error and runs the others.</summary>
    static void RunActions(OrderedDictionary<string, Action> actionsByName)
    {
        foreach (var (name, action) in actionsByName)
            try
            {
                action();
            }
            catch (Exception e)
            {
                Log.Error($"Step \"{name}\" of the new day failed: {e}");
            }
    }
}
