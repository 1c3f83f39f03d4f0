using System.Globalization;
using System.Threading.RateLimiting;

namespace Tolvane.QV.Server;

/// <summary>
/// The log for the host of the server. The number of lines per second is limited, so that many invalid requests don't
/// fill the disk.
/// </summary>
static class ServerLog
{
    const int MaxLinesPerSecond = 50;

    static readonly FixedWindowRateLimiter lines = new(
        new() { PermitLimit = MaxLinesPerSecond, Window = TimeSpan.FromSeconds(1) }
    );

    public static void Write(string text)
    {
        // A stack trace has many lines.
        using var lease = lines.AttemptAcquire(Math.Min(text.Split('\n').Length, MaxLinesPerSecond));
        if (!lease.IsAcquired)
            return;
        try
        {
            Console.Error.WriteLine(
                $"{TimeProvider.System.GetLocalNow().ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture)} {text}"
            );
        }
        // The log may be written to a file on a full disk, so there is no place to report the error.
        catch (IOException) { }
    }
}
