namespace Tolvane.QV.Service;

/// <summary>The limit for the perk levels of other players, in the game and on the server.</summary>
public static class PerkLevel
{
    /// <summary>The limit for perks that have no maximum level. It can't be reached by playing.</summary>
    const int MaxLevel = 200;

    /// <summary>
    /// Returns the level of a perk, limited to the range from 1 to <paramref name="maxLevel"/>. If
    /// <paramref name="maxLevel"/> is 0, the perk has no maximum level, so a very high limit applies.
    /// </summary>
    public static int Clamp(int level, int maxLevel) => Math.Clamp(level, 1, maxLevel > 0 ? maxLevel : MaxLevel);
}
