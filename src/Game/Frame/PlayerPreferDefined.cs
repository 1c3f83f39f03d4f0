namespace Tolvane.QV.Frame;

/// <summary>The options that the settings popup changes.</summary>
public static class PlayerPreferDefined
{
    public static readonly Stored<bool> SOUND = Stored.Computer("sound_enabled", true);
    public static readonly Stored<bool> MUSIC = Stored.Computer("music_enabled", true);
    public static readonly Stored<bool> HIGH_FRAME_RATE = Stored.Computer("HIGH_FRAME_RATE", true);
    public static readonly Stored<bool> SHOW_DAMAGE = Stored.Computer("SHOW_DAMAGE", true);
    public static readonly Stored<bool> WEATHER = Stored.Computer("Snow_FX", true);
    public static readonly Stored<bool> AUTO_SAFE_MODE = Stored.Computer("Auto_SafeMode", true);
    public static readonly Stored<bool> FULL_SCREEN = Stored.Computer("FullScreen", false);

    /// <summary>Of everything that is heard, from 0 to 1.</summary>
    public static readonly Stored<float> VOLUME = Stored.Computer("Volume", 1f).Within(0, 1);
}
