namespace Tolvane.QV.Heroes;

/// <summary>The level of the shots that the player's taps fire.</summary>
public static class TouchSkillDBAccess
{
    public static int GetData() => GamePropertyDB.Number(GameConstant.TOUCH_SKILL, 1) is >= 1 and var level ? (int)level : 1;
    public static void SaveData(int level) => GamePropertyDB.Set(GameConstant.TOUCH_SKILL, level);
}
