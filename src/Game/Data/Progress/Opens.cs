namespace Tolvane.QV.Data;

/// <summary>
/// What opens from which stage. Every lock, entry, tab and offer asks here, so that the table beside this file is the one
/// place where a stage is written down.
/// </summary>
public static partial class Opens
{
    static Dictionary<Feature, Opening> ByFeature => field ??= All.ToDictionary(static opening => opening.Feature);

    public static Opening Of(Feature feature) => ByFeature[feature];

    /// <summary>The number of stages that must be won.</summary>
    public static int At(Feature feature) => Of(feature).Stage;

    public static bool IsOpen(Feature feature) =>
        Of(feature) is { Exists: true } opening
        && Player.Progress >= opening.Stage
        && (opening.Stars == 0 || GameStageManager.GetInstance().GetTotalStar() >= opening.Stars);

    /// <summary>Says what is missing to open it.</summary>
    public static string Missing(Feature feature) =>
        Of(feature) is { Stars: > 0 } opening
            ? Texts.Of("alert_star_unlock", opening.Stars)
            : Texts.Of("alert_pass_level", StagePlace.Of(At(feature)));
}
