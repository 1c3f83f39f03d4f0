namespace Tolvane.QV.Data;

/// <summary>
/// Checks which features of the game are unlocked. All locks, entries, tabs and offers use this class, so that the
/// table in <c>Features.Table.cs</c> is the only place that defines the conditions.
/// </summary>
public static partial class Features
{
    static Dictionary<Feature, FeatureUnlock> ByFeature => field ??= All.ToDictionary(static unlock => unlock.Feature);

    /// <summary>Returns the conditions of a feature.</summary>
    public static FeatureUnlock Get(Feature feature) => ByFeature[feature];

    /// <summary>Returns the number of stages that the player must win to unlock a feature.</summary>
    public static int GetUnlockStage(Feature feature) => Get(feature).Stage;

    /// <summary>Returns whether the player has unlocked a feature and it is part of the game.</summary>
    public static bool IsUnlocked(Feature feature) =>
        Get(feature) is { Exists: true } unlock
        && Player.StagesWon >= unlock.Stage
        && (unlock.RequiredStars == 0 || GameStageManager.GetInstance().GetTotalStar() >= unlock.RequiredStars);

    /// <summary>Returns a localised text that says what the player must do to unlock a feature.</summary>
    public static string DescribeRequirement(Feature feature) =>
        Get(feature) is { RequiredStars: > 0 } unlock
            ? Texts.Localize("alert_star_unlock", unlock.RequiredStars)
            : Texts.Localize("alert_pass_level", StageId.FromNumber(GetUnlockStage(feature)));
}
