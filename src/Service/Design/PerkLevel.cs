namespace Tolvane.QV.Service;

/// <summary>The limit for the perk levels of other players, in the game and on the server.</summary>
public static class PerkLevel
{
    /// <summary>The limit for perks that have no maximum level. It can't be reached by playing.</summary>
    const int MaxLevel = 200;

    /// <summary>Returns a level that is limited to possible values.</summary>
    /// <param name="maxLevel">The maximum level of the perk, or 0 if it has none.</param>
    public static int Clamp(int level, int maxLevel) => Math.Clamp(level, 1, maxLevel > 0 ? maxLevel : MaxLevel);
}
