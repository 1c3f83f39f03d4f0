namespace Tolvane.QV.Service;

/// <summary>The size of the campaign, in the game and on the server.</summary>
public static class CampaignSize
{
    public const int ZoneCount = 33;

    /// <summary>The number of levels, which are also called stages.</summary>
    public const int LevelCount = 10 * ZoneCount;
}
