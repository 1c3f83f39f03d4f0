namespace Tolvane.QV.Data;

/// <summary>
/// The price of levels for heroes, weapons, cannons and perks. Each level costs 7 percent more than the one before.
/// </summary>
public static class LevelPrice
{
    /// <summary>The price factor per level. The prices depend on its rounding to single precision.</summary>
    const double Growth = 1.07f;

    /// <summary>
    /// Returns the price of the upgrade from the given level to the next. <paramref name="firstPrice"/> is the price
    /// from level 1 to level 2, and each further level costs 7 percent more.
    /// </summary>
    public static double Calculate(double firstPrice, int level) => firstPrice * Math.Pow(Growth, level - 1);
}
