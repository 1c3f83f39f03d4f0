using System.Security.Cryptography;
using System.Text;

namespace Tolvane.QV.Service;

/// <summary>The secret keys that a server shares with its game clients.</summary>
/// <param name="signing">The secret at the start of every signed text. It is never sent.</param>
/// <param name="shared">The key that is sent with requests that have no signature.</param>
public sealed class ServerKeys(string signing, string shared)
{
    const int SigningLength = 30;
    const int SharedLength = 16;
    const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    /// <summary>The key that is sent with requests that have no signature.</summary>
    public string SharedKey => shared;

    /// <summary>The secret at the start of every signed text.</summary>
    internal string SigningKey => signing;

    /// <summary>Returns new random keys.</summary>
    public static ServerKeys CreateRandom() =>
        new(
            RandomNumberGenerator.GetString(Letters, SigningLength),
            RandomNumberGenerator.GetString(Letters, SharedLength)
        );

    /// <summary>Returns the keys from the environment variables, or null if they aren't set.</summary>
    public static ServerKeys? FromEnvironment() =>
        Environment.GetEnvironmentVariable("RINGWALL_SIGNING_KEY") is { Length: > 0 } signing
        && Environment.GetEnvironmentVariable("RINGWALL_SHARED_KEY") is { Length: > 0 } shared
            ? new(signing, shared)
            : null;

    /// <summary>Returns the signature of the given values, as 40 upper-case hexadecimal digits.</summary>
    public string Sign(params ReadOnlySpan<string> values)
    {
        var text = new StringBuilder(signing);
        foreach (var value in values)
            text.Append(value);
        return ComputeDigest(text.ToString());
    }

    /// <summary>Returns the SHA-1 of a text, as 40 upper-case hexadecimal digits.</summary>
    public static string ComputeDigest(string text) => Convert.ToHexString(SHA1.HashData(Encoding.UTF8.GetBytes(text)));

    internal bool IsValidSignature(string signature, ReadOnlySpan<string> values) =>
        EqualsInConstantTime(signature, Sign(values));

    internal bool IsSharedKey(string key) => EqualsInConstantTime(key, shared);

    /// <summary>Returns the signature that a client sends with each message on a live connection.</summary>
    /// <param name="time">The time of the message, as a text that is different for each message.</param>
    public string CreateGreeting(string time, string device) =>
        ComputeDigest(time + shared + device).ToLowerInvariant();

    /// <summary>Returns whether a signature was created by <see cref="CreateGreeting"/> with the same keys.</summary>
    internal bool IsValidGreeting(string greeting, string time, string device) =>
        EqualsInConstantTime(greeting, CreateGreeting(time, device));

    /// <summary>
    /// Returns whether two secrets are equal. The comparison takes the same time for all wrong values, so that
    /// attackers can't guess a secret step by step.
    /// </summary>
    static bool EqualsInConstantTime(string first, string second) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(first), Encoding.UTF8.GetBytes(second));
}
