using System.Threading.RateLimiting;

namespace Tolvane.QV.Server;

/// <summary>
/// Keeps one account from taking the server for itself, and one address from filling its disk: whoever invents accounts still has
/// the same address. Large requests count for several.
/// </summary>
/// <param name="rate">Requests a second for each account.</param>
/// <param name="megabytes">What each address may bring in an hour.</param>
sealed class RequestLimiter(int rate, int megabytes) : IDisposable
{
    /// <summary>The game pauses its transfers until the next sync.</summary>
    public const string Reply = """{"status":99}""";

    const string Nobody = "-1";
    const int MaxIdLength = 64;
    const int SecondsSaved = 5;
    const int BytesPerRequest = 16 << 10;
    const int Kilobyte = 1 << 10;
    const int Hour = 3600;
    static readonly string[] names = ["userId", "deviceToken", "rvq_receive_uid"];

    readonly PartitionedRateLimiter<string> accounts = CreateLimiter(
        rate * SecondsSaved,
        rate,
        TimeSpan.FromSeconds(1)
    );

    /// <summary>Counts kilobytes, and one for each request: new accounts need place too.</summary>
    readonly PartitionedRateLimiter<string> addresses = CreateLimiter(
        megabytes * Kilobyte,
        Math.Max(1, megabytes * Kilobyte / Hour),
        TimeSpan.FromSeconds(1)
    );

    public bool Allow(IReadOnlyDictionary<string, string> fields, string origin, long bytes)
    {
        var account =
            names
                .Select(name => fields.GetValueOrDefault(name))
                .FirstOrDefault(static id => id is { Length: > 0 and <= MaxIdLength } and not Nobody)
            ?? origin;
        return TryAcquire(accounts, account, (int)Math.Min(rate, 1 + bytes / BytesPerRequest))
            && TryAcquire(addresses, origin, (int)Math.Min(megabytes * Kilobyte, 1 + bytes / Kilobyte));
    }

    public void Dispose()
    {
        accounts.Dispose();
        addresses.Dispose();
    }

    static bool TryAcquire(PartitionedRateLimiter<string> limiter, string whose, int count)
    {
        using var lease = limiter.AttemptAcquire(whose, count);
        return lease.IsAcquired;
    }

    static PartitionedRateLimiter<string> CreateLimiter(int saved, int more, TimeSpan period) =>
        PartitionedRateLimiter.Create<string, string>(whose =>
            RateLimitPartition.GetTokenBucketLimiter(
                whose,
                _ =>
                    new()
                    {
                        TokenLimit = saved,
                        TokensPerPeriod = more,
                        ReplenishmentPeriod = period,
                    }
            )
        );
}
