using System.Security.Cryptography;
using System.Text;

namespace Tolvane.QV.Service;

/// <summary>What the game and its server both know and nobody else.</summary>
/// <param name="signing">Begins every text that is signed; never sent.</param>
/// <param name="shared">Sent with the requests that carry no signature.</param>
public sealed class ServerKeys(string signing, string shared)
{
    const int SigningLength = 30;
    const int SharedLength = 16;
    const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    public string SharedKey => shared;
    internal string SigningKey => signing;

    public static ServerKeys Draw() =>
        new(
            RandomNumberGenerator.GetString(Letters, SigningLength),
            RandomNumberGenerator.GetString(Letters, SharedLength)
        );

    /// <summary>The keys that the environment gives, if it does.</summary>
    public static ServerKeys? FromEnvironment() =>
        Environment.GetEnvironmentVariable("RINGWALL_SIGNING_KEY") is { Length: > 0 } signing
        && Environment.GetEnvironmentVariable("RINGWALL_SHARED_KEY") is { Length: > 0 } shared
            ? new(signing, shared)
            : null;

    /// <summary>40 upper-case digits.</summary>
    public string Sign(params ReadOnlySpan<string> values)
    {
        var text = new StringBuilder(signing);
        foreach (var value in values)
            text.Append(value);
        return ComputeDigest(text.ToString());
    }

    public static string ComputeDigest(string text) => Convert.ToHexString(SHA1.HashData(Encoding.UTF8.GetBytes(text)));

    internal bool IsValidSignature(string signature, ReadOnlySpan<string> values) => Same(signature, Sign(values));

    internal bool IsSharedKey(string key) => Same(key, shared);

    /// <summary>Begins a line that stays open.</summary>
    /// <param name="time">Makes each greeting another.</param>
    public string CreateGreeting(string time, string device) =>
        ComputeDigest(time + shared + device).ToLowerInvariant();

    internal bool IsValidGreeting(string greeting, string time, string device) =>
        Same(greeting, CreateGreeting(time, device));

    /// <summary>Takes as long for a near miss as for a wild guess.</summary>
    static bool Same(string one, string other) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(one), Encoding.UTF8.GetBytes(other));
}
