using System.Security.Cryptography;
using System.Text;

namespace Tolvane.QV.Service;

/// <summary>The secret keys that a server shares with its game clients.</summary>
/// <param name="signingKey">The secret at the start of every signed text. It is never sent.</param>
/// <param name="sharedKey">The key that is sent with requests that have no signature.</param>
public sealed class ServerKeys(string signingKey, string sharedKey)
{
    const int SigningLength = 30;
    const int SharedLength = 16;
    const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    /// <summary>The key that is sent with requests that have no signature.</summary>
    public string SharedKey => sharedKey;

    /// <summary>The secret with which requests are signed. It is never sent.</summary>
    internal string SigningKey => signingKey;

    /// <summary>Returns a new pair of random keys.</summary>
    public static ServerKeys CreateRandom() =>
        new(
            RandomNumberGenerator.GetString(Letters, SigningLength),
            RandomNumberGenerator.GetString(Letters, SharedLength)
        );

    /// <summary>
    /// Returns the keys from the environment variables RINGWALL_SIGNING_KEY and RINGWALL_SHARED_KEY, or null if one of
    /// them isn't set.
    /// </summary>
    public static ServerKeys? FromEnvironment() =>
        Environment.GetEnvironmentVariable("RINGWALL_SIGNING_KEY") is { Length: > 0 } signingKey
        && Environment.GetEnvironmentVariable("RINGWALL_SHARED_KEY") is { Length: > 0 } sharedKey
            ? new(signingKey, sharedKey)
            : null;

    /// <summary>Returns the signature of the given values, as 40 upper-case hexadecimal digits.</summary>
    public string Sign(params ReadOnlySpan<string> values)
    {
        var text = new StringBuilder(signingKey);
        foreach (var value in values)
            text.Append(value);
        return ComputeDigest(text.ToString());
    }

    /// <summary>Returns the SHA-1 hash of a text, as 40 upper-case hexadecimal digits.</summary>
    public static string ComputeDigest(string text) => Convert.ToHexString(SHA1.HashData(Encoding.UTF8.GetBytes(text)));

    internal bool IsValidSignature(string signature, ReadOnlySpan<string> values) =>
        EqualsInConstantTime(signature, Sign(values));

    internal bool IsSharedKey(string key) => EqualsInConstantTime(key, sharedKey);

    /// <summary>
    /// Returns the signature that a client must send with a message on a live connection. <paramref name="timestamp"/>
    /// is the time of the message, as a text.
    /// </summary>
    public string SignLiveMessage(string timestamp, string deviceId) =>
        ComputeDigest(timestamp + sharedKey + deviceId).ToLowerInvariant();

    /// <summary>
    /// Returns whether the signature of a message on a live connection is valid, which means that it was created by
    /// <see cref="SignLiveMessage"/> with the same keys.
    /// </summary>
    internal bool IsValidLiveSignature(string signature, string timestamp, string deviceId) =>
        EqualsInConstantTime(signature, SignLiveMessage(timestamp, deviceId));

    /// <summary>
    /// Returns whether two secrets are equal. The comparison always takes the same time, so that attackers can't guess
    /// a secret character by character.
    /// </summary>
    static bool EqualsInConstantTime(string firstSecret, string secondSecret) =>
        CryptographicOperations.FixedTimeEquals(
            Encoding.UTF8.GetBytes(firstSecret),
            Encoding.UTF8.GetBytes(secondSecret)
        );
}
