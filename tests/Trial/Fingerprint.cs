using System.Security.Cryptography;
using SQLitePCL;

namespace Tolvane.QV.Trial;

/// <summary>A hash of a save, which is the same for the database in memory and for its file.</summary>
static class Fingerprint
{
    public static string Calculate(sqlite3 save)
    {
        var image = raw.sqlite3_serialize(save, "main", out var size, 0);
        try
        {
            unsafe
            {
                return Convert.ToHexString(SHA256.HashData(new ReadOnlySpan<byte>((void*)image, (int)size)));
            }
        }
        finally
        {
            raw.sqlite3_free(image);
        }
    }

    public static string Calculate(string file) => Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(file)));
}
