namespace Tolvane.QV.Frame;

/// <summary>
/// What happens when the game is first started on a new day. Values declared by <see cref="Stored.Daily(string)"/> are
/// fresh by themselves; a feature that must do more registers a step.
/// </summary>
public static class NewDay
{
    static readonly Dictionary<string, Action> steps = [];

    /// <summary>The steps follow one another as they were registered.</summary>
    public static void Do(string what, Action step) => steps[what] = step;

    /// <summary>The day is not begun twice, so a step that fails must not cost the player the others.</summary>
    public static void Begin()
    {
        PlayerValues.Instance.EndDay();
        foreach (var (what, step) in steps)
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
