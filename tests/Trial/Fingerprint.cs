using System.Security.Cryptography;
using SQLitePCL;

namespace Tolvane.QV.Trial;

/// <summary>Tells two states of a save apart, in memory as in the file.</summary>
static class Fingerprint
{
    public static string Of(sqlite3 save)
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

    public static string Of(string file) => Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(file)));
}
