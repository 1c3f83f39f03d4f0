namespace Tolvane.QV.Battle;

public static class BattleScenes
{
    /// <summary>Makes the campaign's battle scenes known.</summary>
    public static void Register() { }
}
