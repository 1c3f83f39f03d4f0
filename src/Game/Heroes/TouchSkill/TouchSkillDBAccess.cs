namespace Tolvane.QV.Heroes;

/// <summary>The saved level of the touch skill, which is the shot that a tap on the field fires.</summary>
public static class TouchSkillDBAccess
{
    static readonly Stored<int> level = Stored.ForPlayer(GameConstant.TOUCH_SKILL, 1).Within(1, int.MaxValue);

    /// <summary>Returns the level, which starts at 1.</summary>
    public static int GetData() => level.Value;

    /// <summary>Saves the level.</summary>
    public static void SaveData(int level) => TouchSkillDBAccess.level.Value = level;
}
