namespace Tolvane.QV.Frame;

/// <summary>
/// What happens when the player first plays on a new day. Values declared by <see cref="Stored.Daily(string)"/> are
/// fresh by themselves; a feature that must do more registers a step.
/// </summary>
public static class NewDay
{
    static readonly Dictionary<string, Action> steps = [];
    static readonly Dictionary<string, Action> endings = [];

    /// <summary>The steps follow one another as they were registered.</summary>
    public static void AddStep(string what, Action step) => steps[what] = step;

    /// <summary>What of the old day is to be settled before everything is fresh.</summary>
    public static void AddClosingStep(string what, Action step) => endings[what] = step;

    /// <summary>For screens that stay open past midnight; true when a new day has begun.</summary>
    public static bool Check()
    {
        if (PopupManager.DelaysNewDay)
            return false;
        var now = Now;
        return Player.GetLastPlayed(now) is { } last && Check(now, last);
    }

    /// <param name="last">When the player was last here; nothing on the very first day, which only begins the counts.</param>
    internal static bool Check(DateTime now, DateTime? last)
    {
        // Who has played before the days were counted was here on one of them.
        if (GameDay.DaysPlayed == 0 && last is { } before)
            GameDay.Begin(before);
        if (!GameDay.IsNew(now))
            return false;
        if (last is not null)
            Run(endings);
        GameDay.Begin(now);
        if (last is null)
            StartFirst();
        else
            Start();
        return true;
    }

    static void StartFirst()
    {
        Player.loginDay = PlayerManager.GetInstance().gameStatsDBModel.dayActive = 1;
        Player.stamina = Stamina.Max;
        TimeAway.Reset();
        PlayerValues.Instance.ClearDaily();
        PlayerManager.GetInstance().ResetDailyQuest();
    }

    static void Start()
    {
        PlayerManager.GetInstance().gameStatsDBModel.dayActive++;
        PlayerValues.Instance.ClearDaily();
        Run(steps);
        PlayerManager.GetInstance().SavePlayerData();
    }

    /// <summary>The day is not begun twice, so a step that fails must not cost the player the others.</summary>
    static void Run(Dictionary<string, Action> all)
    {
        foreach (var (what, step) in all)
            try
            {
                step();
            }
            catch (Exception e)
            {
                Log.Error($"New day, {what}: {e.Message}");
            }
    }
}
