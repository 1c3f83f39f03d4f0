namespace Tolvane.QV.Frame;

/// <summary>Keys of options that other screens read too.</summary>
public static class PlayerPreferDefined
{
    public const string SKILL_AREA = "SKILL_AREA", HIGH_FRAME_RATE = "HIGH_FRAME_RATE", SHOW_DAMAGE = "SHOW_DAMAGE",
        SNOW_FX = "Snow_FX", AUTO_SAFE_MODE = "Auto_SafeMode";
}
