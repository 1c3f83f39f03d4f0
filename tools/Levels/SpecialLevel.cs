namespace Tolvane.QV.Levels;

/// <summary>The description of a level outside the campaign, for a player with a fixed strength.</summary>
sealed class SpecialLevel
{
    public string file = "";
    public string about = "";
    public float pause = 10;
    public double dps = 100;
    public string[] waves = [];
}
