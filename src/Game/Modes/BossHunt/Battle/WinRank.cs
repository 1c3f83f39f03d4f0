namespace Tolvane.QV.Modes;

/// <summary>Describes victories in a boss hunt.</summary>
public static class WinRank
{
    const double MaxShownScore = 99.99;

    /// <summary>
    /// Returns a localised sentence that praises the player for defeating a boss. <paramref name="score"/> is from 0 to
    /// 100. A higher score earns more praise.
    /// </summary>
    public static string GetPraise(double score)
    {
        score = Math.Min(score, MaxShownScore);
        var lineNumber = score switch
        {
            < 50 => 1,
            < 60 => 2,
            < 70 => 3,
            < 80 => 4,
            < 90 => GameRandom.Cosmetic.Range(5, 7),
            _ => 6,
        };
        return Texts.Localize($"win_rank_{lineNumber}", MPHelper.FormatShort(score));
    }
}
