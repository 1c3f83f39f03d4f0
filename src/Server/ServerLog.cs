using System.Globalization;
using System.Threading.RateLimiting;

namespace Tolvane.QV.Server;

/// <summary>What the operator reads. A flood of bad requests must not become a flood of lines.</summary>
static class ServerLog
{
    const int LinesASecond = 50;

    static readonly FixedWindowRateLimiter lines = new(
        new() { PermitLimit = LinesASecond, Window = TimeSpan.FromSeconds(1) }
    );

    public static void Write(string line)
    {
        using var lease = lines.AttemptAcquire();
        if (!lease.IsAcquired)
            return;
        try
        {
            Console.Error.WriteLine(
                $"{TimeProvider.System.GetLocalNow().ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture)} {line}"
            );
        }
        // It may go to a file on the same full disk, of which it has to tell.
        catch (IOException) { }
    }
}
