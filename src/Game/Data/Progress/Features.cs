namespace Tolvane.QV.Data;

/// <summary>
/// What opens from which stage. Every lock, entry, tab and offer asks here, so that the table beside this file is the one
/// place where a stage is written down.
/// </summary>
public static partial class Features
{
    static Dictionary<Feature, FeatureUnlock> ByFeature =>
        field ??= All.ToDictionary(static opening => opening.Feature);

    public static FeatureUnlock Get(Feature feature) => ByFeature[feature];

    /// <summary>The number of stages that must be won.</summary>
    public static int GetUnlockStage(Feature feature) => Get(feature).Stage;

    public static bool IsUnlocked(Feature feature) =>
        Get(feature) is { Exists: true } opening
        && Player.StagesWon >= opening.Stage
        && (opening.RequiredStars == 0 || GameStageManager.GetInstance().GetTotalStar() >= opening.RequiredStars);

    /// <summary>Says what is missing to open it.</summary>
    public static string DescribeRequirement(Feature feature) =>
        Get(feature) is { RequiredStars: > 0 } opening
            ? Texts.Localize("alert_star_unlock", opening.RequiredStars)
            : Texts.Localize("alert_pass_level", StageId.FromNumber(GetUnlockStage(feature)));
}
