namespace Tolvane.QV.Platform;

/// <summary>What the computer knows: its clock, names, folders. Rules that must not follow the device clock read the game clock instead.</summary>
public static partial class Device
{
    /// <summary>Set by tests; null follows the computer.</summary>
    public static DateTime? FixedTime { get; set; }

    /// <summary>How far the game's clock is ahead of the computer's, for who wants to see another day or season.</summary>
    public static TimeSpan ClockOffset { get; set; }
#pragma warning disable RS0030 // The only place that may ask the system.
    public static DateTime Now => FixedTime ?? DateTime.Now + ClockOffset;
#pragma warning restore RS0030

    /// <summary>Where saves and settings lie.</summary>
    public static string DataFolder { get; set; } =
        Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify
            ),
            "Ringwall"
        );

    /// <summary>The game's own files: data, art, sound.</summary>
    public static string ContentFolder
    {
        get;
        set
        {
            field = value;
            ClearContentCaches();
        }
    } = Path.Combine(AppContext.BaseDirectory, "content");

    static void ClearContentCaches()
    {
        Art.ClearCache();
        Cutout.ClearCache();
        RigLibrary.ClearCache();
        Cue.ClearCache();
        SoundClip.ClearCache();
    }
}
