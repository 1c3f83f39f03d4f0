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
    /// Returns the public ID that belongs to a secret device ID. Other players can use it to refer to this player, for
    /// example in invitations, but not to open the account.
    /// </summary>
    public static string GetPublicId(string deviceId) =>
        FormatDigest(SHA256.HashData(Encoding.UTF8.GetBytes(deviceId)));

    /// <summary>
    /// Returns the secret user ID that belongs to a secret device ID. It gives access to the account.
    /// </summary>
    internal static string GetUserId(string deviceId) =>
        FormatDigest(HMACSHA256.HashData(Encoding.UTF8.GetBytes(deviceId), "user"u8));

    /// <summary>Returns the hash of a user ID. The database stores this hash instead of the user ID.</summary>
    internal static string HashUserId(string userId) => FormatDigest(SHA256.HashData(Encoding.UTF8.GetBytes(userId)));

    static string FormatDigest(byte[] digest) => Convert.ToHexStringLower(digest, 0, DigestBytes);
}
