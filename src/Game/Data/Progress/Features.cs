namespace Tolvane.QV.Data;

/// <summary>
/// Checks which features of the game are unlocked. All locks, entries, tabs and offers use this class, so that the
/// table in <c>Features.Table.cs</c> is the only place that defines the conditions.
/// </summary>
public static partial class Features
{
    static Dictionary<Feature, FeatureUnlock> ByFeature => field ??= All.ToDictionary(static unlock => unlock.Feature);

    /// <summary>Returns the name, the icon and the unlock conditions of a feature.</summary>
    public static FeatureUnlock Get(Feature feature) => ByFeature[feature];

    /// <summary>Returns the number of campaign stages that the player must win to unlock a feature.</summary>
    public static int GetRequiredStages(Feature feature) => Get(feature).RequiredStages;

    /// <summary>
    /// Returns whether the player can use a feature. False if the player hasn't unlocked it, or if the remote settings
    /// have turned it off.
    /// </summary>
    public static bool IsUnlocked(Feature feature) =>
        Get(feature) is { Exists: true } unlock
        && Player.StagesWon >= unlock.RequiredStages
        && (unlock.RequiredStars == 0 || GameStageManager.GetInstance().GetTotalStar() >= unlock.RequiredStars);

    /// <summary>
    /// Returns a localised message that says how many stars or which stage the player needs to unlock a feature.
    /// </summary>
    public static string DescribeRequirement(Feature feature) =>
        Get(feature) is { RequiredStars: > 0 } unlock
            ? Texts.Localize("alert_star_unlock", unlock.RequiredStars)
            : Texts.Localize("alert_pass_level", StageId.FromNumber(GetRequiredStages(feature)));
}
