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

    /// <summary>
    /// Returns whether the player has never seen a feature, has seen its card on the home screen, or has visited it.
    /// </summary>
    public static SeenState Get(Feature feature) => (SeenState)storedStates[feature].Seen.Value;

    /// <summary>
    /// Records that the player has seen the card of a feature or visited the feature. A feature that the player has
    /// visited stays marked as visited.
    /// </summary>
    public static void MarkSeen(Feature feature, SeenState state)
    {
        if (Get(feature) < state)
            storedStates[feature].Seen.Value = (int)state;
    }

    /// <summary>
    /// Returns whether the game has already introduced a feature to the player. A feature that the player has visited
    /// also counts, unless the player still has to receive a gift with the introduction.
    /// </summary>
    public static bool IsIntroduced(Feature feature) =>
        storedStates[feature].Introduced.Value
        || (Get(feature) == SeenState.Visited && Features.Get(feature).Gift is null);

    public static void MarkIntroduced(Feature feature) => storedStates[feature].Introduced.Value = true;
}
