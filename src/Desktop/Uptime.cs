using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tolvane.QV.Desktop;

/// <summary>A clock that nobody can set and that also counts while the computer sleeps, which <see cref="Stopwatch"/> does on Windows only.</summary>
static partial class Uptime
{
    const int LinuxBootTime = 7;
    const int MacMonotonic = 6;

    [StructLayout(LayoutKind.Sequential)]
    struct Moment
    {
        public nint Seconds;
        public nint Nanoseconds;
    }

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out Moment moment);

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
