using System.Threading.RateLimiting;

namespace Tolvane.QV.Server;

/// <summary>
/// A limit for the number of requests per account, and for the amount of data per address. An attacker can create many
/// accounts, but they share an address.
/// </summary>
/// <param name="requestsPerSecond">The number of requests per second and account.</param>
/// <param name="megabytesPerHour">
/// The megabytes of saves that each address can upload per hour. Other requests have a separate limit of the same size.
/// </param>
sealed class RequestLimiter(int requestsPerSecond, int megabytesPerHour) : IDisposable
{
    /// <summary>The reply to a refused request. It asks the client to try again later.</summary>
    public const string Reply = """{"status":99}""";

    /// <summary>The user ID in requests from players without an account.</summary>
    const string NoAccount = "-1";
    const int MaxIdLength = 64;

    /// <summary>The start of the keys of accounts in <see cref="accounts"/>. Addresses never start with it.</summary>
    const string IdPrefix = "id ";

    /// <summary>
    /// The start of the keys of downloads in <see cref="addresses"/>. Downloads have a separate limit, so that they can't
    /// prevent the uploads of other players with the same address.
    /// </summary>
    const string ReplyPrefix = "replies ";

    /// <summary>
    /// The start of the keys of saves in <see cref="addresses"/>. Saves have a separate limit, so that the many small
    /// requests of other players with the same address can't prevent them.
    /// </summary>
    const string SavePrefix = "saves ";

    /// <summary>The part of the limit for saves that is reserved for uploads that have already begun.</summary>
    const double ReservedPart = 0.125;

    /// <summary>The number of seconds for which an account can save up unused requests.</summary>
    const int BurstSeconds = 5;

    /// <summary>The number of bytes in a request that count as an additional request.</summary>
    const int BytesPerRequest = 16 << 10;
    const int Kilobyte = 1 << 10;
    const int SecondsPerHour = 3600;
    static readonly string[] accountFields = ["userId", "deviceToken", "rvq_receive_uid"];

    readonly PartitionedRateLimiter<string> accounts = CreateLimiter(
        requestsPerSecond * BurstSeconds,
        requestsPerSecond,
        TimeSpan.FromSeconds(1)
    );

    /// <summary>
    /// The remaining kilobytes of each address. Every request uses at least one, because new accounts need disk space,
    /// too.
    /// </summary>
    readonly PartitionedRateLimiter<string> addresses = CreateLimiter(
        megabytesPerHour * Kilobyte,
        Math.Max(1, megabytesPerHour * Kilobyte / SecondsPerHour),
        TimeSpan.FromSeconds(1)
    );

    /// <summary>Returns whether a request is within the limits, and counts it.</summary>
    /// <param name="origin">The address of the client, see <see cref="Origin"/>.</param>
    /// <param name="bytes">The size of the request in bytes.</param>
    public bool Allow(IReadOnlyDictionary<string, string> fields, string origin, long bytes)
    {
        var id = accountFields
            .Select(name => fields.GetValueOrDefault(name))
            .FirstOrDefault(static value => value is { Length: > 0 and <= MaxIdLength } and not NoAccount);
        // Without the prefix, a client could send another player's address as its ID and use up that player's requests.
        var account = id is null ? origin : IdPrefix + id;
        var isSave = fields.ContainsKey("keyData");
        var address = isSave ? SavePrefix + origin : origin;
        return TryAcquire(accounts, account, (int)Math.Min(requestsPerSecond, 1 + bytes / BytesPerRequest))
            && (!isSave || ContinuesUpload(fields) || CanBeginUpload(address))
            && TryAcquire(addresses, address, (int)Math.Min(megabytesPerHour * Kilobyte, 1 + bytes / Kilobyte));
    }

    /// <summary>
    /// Returns whether a reply may be sent, and counts it if it is large. Without this limit, one player could use up the
    /// server's bandwidth by downloading a large table again and again. Replies are counted in units of 16 KB instead of
    /// 1 KB, so an address can download 16 times as much as it can upload.
    /// </summary>
    /// <param name="origin">The address of the client, see <see cref="Origin"/>.</param>
    /// <param name="length">The length of the reply in characters.</param>
    public bool AllowReply(string origin, int length) =>
        length < BytesPerRequest
        || TryAcquire(addresses, ReplyPrefix + origin, Math.Min(megabytesPerHour * Kilobyte, length / BytesPerRequest));

    public void Dispose()
    {
        accounts.Dispose();
        addresses.Dispose();
    }

    /// <summary>Returns whether a request belongs to an upload of several tables, but isn't the first one.</summary>
    static bool ContinuesUpload(IReadOnlyDictionary<string, string> fields) =>
        fields.ContainsKey("upload")
        && (fields.ContainsKey("tables") || fields.GetValueOrDefault("keyName") != "LastUpload");

    /// <summary>
    /// Returns whether an address has enough left of its limit to finish another upload. If a later request of an upload
    /// is refused, the client starts from scratch. Above the limit, almost no upload would then succeed.
    /// </summary>
    bool CanBeginUpload(string address) =>
        addresses.GetStatistics(address)?.CurrentAvailablePermits > megabytesPerHour * Kilobyte * ReservedPart;

    static bool TryAcquire(PartitionedRateLimiter<string> limiter, string key, int count)
    {
        using var lease = limiter.AttemptAcquire(key, count);
        return lease.IsAcquired;
    }

    static PartitionedRateLimiter<string> CreateLimiter(int tokenLimit, int tokensPerPeriod, TimeSpan period) =>
        PartitionedRateLimiter.Create<string, string>(key =>
            RateLimitPartition.GetTokenBucketLimiter(
                key,
                _ =>
                    new()
                    {
                        TokenLimit = tokenLimit,
                        TokensPerPeriod = tokensPerPeriod,
                        ReplenishmentPeriod = period,
                    }
            )
        );
}
