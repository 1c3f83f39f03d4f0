namespace Tolvane.QV.Data;

/// <summary>Whether the player has seen the card of a feature or visited the feature.</summary>
public enum SeenState
{
    Never,
    CardSeen,
    Visited,
}

/// <summary>Stores which features the player has seen and which ones were introduced.</summary>
public static class SeenFeatures
{
    static readonly Dictionary<Feature, (Stored<int> Seen, Stored<bool> Introduced)> storedStates =
        Enum.GetValues<Feature>()
            .ToDictionary(
                static feature => feature,
                static feature =>
                    (Stored.ForPlayer($"Seen.{feature}"), Stored.ForPlayer($"Introduced.{feature}", false))
            );

    /// <summary>Returns whether the player has seen the card of a feature or visited the feature.</summary>
    public static SeenState Get(Feature feature) => (SeenState)storedStates[feature].Seen.Value;

    /// <summary>
    /// Stores that the player has seen the card of a feature or visited the feature. A lower state than the current one
    /// is ignored.
    /// </summary>
    public static void MarkSeen(Feature feature, SeenState state)
    {
        if (Get(feature) < state)
            storedStates[feature].Seen.Value = (int)state;
    }

    /// <summary>
    /// Returns whether a feature needs no introduction. True if it was introduced, or if the player has already visited
    /// it and no gift is waiting there.
    /// </summary>
    public static bool IsIntroduced(Feature feature) =>
        storedStates[feature].Introduced.Value
        || Get(feature) == SeenState.Visited && Features.Get(feature).Gift is null;

    public static void MarkIntroduced(Feature feature) => storedStates[feature].Introduced.Value = true;
}
