namespace Tolvane.QV.Levels;

/// <summary>A level outside the campaign, for a player whose strength is known.</summary>
sealed class Special
{
    public string file = "";
    public string about = "";
    public float pause = 10;
    public double dps = 100;
    public string[] waves = [];
}
