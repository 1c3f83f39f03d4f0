using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tolvane.QV.Desktop;

/// <summary>
/// A clock that is independent of the system time and continues while the computer sleeps. <see cref="Stopwatch"/> does
/// that only on Windows.
/// </summary>
static partial class Uptime
{
    /// <summary>The IDs of the clocks that continue during sleep.</summary>
    const int LinuxBootTime = 7;
    const int MacMonotonic = 6;

    [StructLayout(LayoutKind.Sequential)]
    struct TimeSpec
    {
        public nint Seconds;
        public nint Nanoseconds;
    }

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out TimeSpec time);

    /// <summary>The time in seconds since an unspecified start.</summary>
    public static double Seconds
    {
        get
        {
            if (OperatingSystem.IsWindows())
                return Stopwatch.GetElapsedTime(0).TotalSeconds;
            _ = clock_gettime(OperatingSystem.IsMacOS() ? MacMonotonic : LinuxBootTime, out var now);
            return now.Seconds + now.Nanoseconds / 1e9;
        }
    }
}
