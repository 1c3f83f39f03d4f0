using System.Security.Cryptography;
using System.Text;

namespace Tolvane.QV.Service;

/// <summary>
/// The device's identifier is the secret that opens an account. The user id follows from it, so that neither must be
/// kept: the tables hold their digests.
/// </summary>
public static class Identity
{
    const int Bytes = 16;

    /// <summary>Names a device to others, as in invitations, without opening its account.</summary>
    public static string GetPublicId(string device) => Short(SHA256.HashData(Encoding.UTF8.GetBytes(device)));

    internal static string UserId(string device) =>
        Short(HMACSHA256.HashData(Encoding.UTF8.GetBytes(device), "user"u8));

    internal static string HashUserId(string userId) => Short(SHA256.HashData(Encoding.UTF8.GetBytes(userId)));

    static string Short(byte[] digest) => Convert.ToHexStringLower(digest, 0, Bytes);
}
