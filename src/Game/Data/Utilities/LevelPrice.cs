namespace Tolvane.QV.Data;

/// <summary>Heroes, weapons, cannons and all else that grows: each level costs 7 percent more than the last.</summary>
public static class LevelPrice
{
    /// <summary>Single precision belongs to the prices.</summary>
    const double Growth = 1.07f;

    /// <summary>Of the step up from this level.</summary>
    /// <param name="first">What the first step costs.</param>
    public static double Calculate(double first, int level) => first * Math.Pow(Growth, level - 1);
}
