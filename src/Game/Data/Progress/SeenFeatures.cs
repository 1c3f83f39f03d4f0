namespace Tolvane.QV.Data;

/// <summary>How near the player has come to something that opened.</summary>
public enum SeenState
{
    Never,
    CardSeen,
    Visited,
}

/// <summary>What the player has seen of all that opens, and what was introduced.</summary>
public static class SeenFeatures
{
    static readonly Dictionary<Feature, (Stored<int> Seen, Stored<bool> Introduced)> all = Enum.GetValues<Feature>()
        .ToDictionary(
            static feature => feature,
            static feature => (Stored.Player($"Seen.{feature}"), Stored.Player($"Introduced.{feature}", false))
        );

    public static SeenState Get(Feature feature) => (SeenState)all[feature].Seen.Value;

    public static void MarkSeen(Feature feature, SeenState seen)
    {
        if (Get(feature) < seen)
            all[feature].Seen.Value = (int)seen;
    }

    /// <summary>Who has found a place himself needs no introduction to it, unless a gift waits there.</summary>
    public static bool IsIntroduced(Feature feature) =>
        all[feature].Introduced.Value || Get(feature) == SeenState.Visited && Features.Get(feature).Gift is null;

    public static void MarkIntroduced(Feature feature) => all[feature].Introduced.Value = true;
}
