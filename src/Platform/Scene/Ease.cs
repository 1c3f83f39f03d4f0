namespace Tolvane.QV.Platform;

/// <summary>
/// The speed curve of an animation. "In" curves start slowly, "Out" curves end slowly, and "Back" curves swing beyond
/// the start or end value.
/// </summary>
public enum Ease
{
    OutQuad,
    Linear,
    InQuad,
    InCubic,
    OutCubic,
    OutQuart,
    InOutSine,
    OutBack,
    InBack,
    OutBounce,
}
