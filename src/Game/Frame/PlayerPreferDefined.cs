namespace Tolvane.QV.Frame;

/// <summary>The settings that the player can change in the settings popup.</summary>
public static class PlayerPreferDefined
{
    public static readonly Stored<bool> SOUND = Stored.ForComputer("sound_enabled", true);
    public static readonly Stored<bool> MUSIC = Stored.ForComputer("music_enabled", true);

    /// <summary>Whether the game runs at 60 frames per second instead of 30.</summary>
    public static readonly Stored<bool> HIGH_FRAME_RATE = Stored.ForComputer("HIGH_FRAME_RATE", true);

    /// <summary>The number of frames per second that the player has chosen.</summary>
    public static int FrameRate => HIGH_FRAME_RATE.Value ? 60 : 30;

    /// <summary>Whether the damage of each hit is shown as a number.</summary>
    public static readonly Stored<bool> SHOW_DAMAGE = Stored.ForComputer("SHOW_DAMAGE", true);

    /// <summary>Whether weather effects are shown.</summary>
    public static readonly Stored<bool> WEATHER = Stored.ForComputer("Snow_FX", true);

    /// <summary>Whether an endless battle turns the screen dark to save power while the player is idle.</summary>
    public static readonly Stored<bool> AUTO_SAFE_MODE = Stored.ForComputer("Auto_SafeMode", true);
    public static readonly Stored<bool> FULL_SCREEN = Stored.ForComputer("FullScreen", false);

    /// <summary>The volume of all sounds and music, from 0 to 1.</summary>
    public static readonly Stored<float> VOLUME = Stored.ForComputer("Volume", 1f).Within(0, 1);
}
