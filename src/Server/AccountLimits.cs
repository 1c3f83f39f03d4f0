using System.Threading.RateLimiting;

namespace Tolvane.QV.Server;

/// <summary>Keeps one account from taking the server for itself. Large requests count for several.</summary>
sealed class AccountLimits(int rate) : IDisposable
{
    /// <summary>The game pauses its transfers until the next sync.</summary>
    public const string Reply = """{"status":99}""";

    const string Nobody = "-1";
    const int SecondsSaved = 5, BytesOfOne = 16 << 10;
    static readonly string[] names = ["userId", "deviceToken", "rvq_receive_uid"];

    readonly PartitionedRateLimiter<string> accounts = PartitionedRateLimiter.Create<string, string>(account => RateLimitPartition.GetTokenBucketLimiter(account, _ => new()
    {
        TokenLimit = rate * SecondsSaved, TokensPerPeriod = rate, ReplenishmentPeriod = TimeSpan.FromSeconds(1),
    }));

    /// <param name="guest">Who asks, when he has no account.</param>
    public bool Allow(IReadOnlyDictionary<string, string> fields, string guest, long bytes)
    {
        var account = names.Select(name => fields.GetValueOrDefault(name)).FirstOrDefault(static id => !string.IsNullOrEmpty(id) && id != Nobody) ?? guest;
        using var lease = accounts.AttemptAcquire(account, (int)Math.Min(rate, 1 + bytes / BytesOfOne));
        return lease.IsAcquired;
    }

    public void Dispose() => accounts.Dispose();
}
