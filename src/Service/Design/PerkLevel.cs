namespace Tolvane.QV.Service;

/// <summary>How far perks of other players are believed, for the game and its server.</summary>
public static class PerkLevel
{
    /// <summary>For perks without an end. Nobody ever collects the research points for it.</summary>
    const int MaxLevel = 200;

    /// <param name="last">The design's own; 0 for a perk without an end.</param>
    public static int Clamp(int level, int last) => Math.Clamp(level, 1, last > 0 ? last : MaxLevel);
}
