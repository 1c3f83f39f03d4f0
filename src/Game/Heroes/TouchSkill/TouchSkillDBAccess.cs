namespace Tolvane.QV.Heroes;

/// <summary>The level of the shots that the player's taps fire.</summary>
public static class TouchSkillDBAccess
{
    static readonly Stored<int> level = Stored.Player(GameConstant.TOUCH_SKILL, 1).Within(1, int.MaxValue);

    public static int GetData() => level.Value;

    public static void SaveData(int level) => TouchSkillDBAccess.level.Value = level;
}
