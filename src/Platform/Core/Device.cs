namespace Tolvane.QV.Platform;

/// <summary>
/// The computer on which the game runs, with its name, clock and folders. Players can change this clock, so rules that
/// they could bypass in this way must use another one, such as <see cref="OnlineTime"/>.
/// </summary>
public static partial class Device
{
    /// <summary>
    /// A fixed time that <see cref="Now"/> returns in tests and tools, or null to use the clock of the computer.
    /// </summary>
    public static DateTime? FixedTime { get; set; }

    /// <summary>
    /// The time by which <see cref="Now"/> is ahead of the computer's clock. Use it to test another day or season.
    /// </summary>
    public static TimeSpan ClockOffset { get; set; }
#pragma warning disable RS0030 // This is the only place that may read the system clock.
    /// <summary>The current local time according to the clock of the computer, which players can change.</summary>
    public static DateTime Now => FixedTime ?? DateTime.Now + ClockOffset;
#pragma warning restore RS0030

    /// <summary>The folder that contains the save and the settings.</summary>
    public static string DataFolder { get; set; } =
        Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify
            ),
            "Ringwall"
        );

    /// <summary>The folder that contains the data, pictures and sounds of the game.</summary>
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
