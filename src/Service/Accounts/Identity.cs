using System.Security.Cryptography;
using System.Text;

namespace Tolvane.QV.Service;

/// <summary>
/// The IDs of a player, which are derived from the secret ID of the device. The user ID, which opens the account,
/// follows from the device ID, so the database stores neither of them but only their digests.
/// </summary>
public static class Identity
{
    const int DigestBytes = 16;

    /// <summary>
    /// Returns an ID by which other players can refer to this player, for example in invitations. It doesn't open the
    /// account.
    /// </summary>
    public static string GetPublicId(string device) => FormatDigest(SHA256.HashData(Encoding.UTF8.GetBytes(device)));

    /// <summary>Returns the secret user ID for a device ID.</summary>
    internal static string GetUserId(string device) =>
        FormatDigest(HMACSHA256.HashData(Encoding.UTF8.GetBytes(device), "user"u8));

    /// <summary>Returns the digest of a user ID, as stored in the database.</summary>
    internal static string HashUserId(string userId) => FormatDigest(SHA256.HashData(Encoding.UTF8.GetBytes(userId)));

    static string FormatDigest(byte[] digest) => Convert.ToHexStringLower(digest, 0, DigestBytes);
}
