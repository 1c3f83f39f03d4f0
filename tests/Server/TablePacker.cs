using System.IO.Compression;
using System.Text;
using System.Text.Json;

namespace Tolvane.QV.Tests;

/// <summary>Packs tables and texts in the format in which the game uploads them.</summary>
static class TablePacker
{
    /// <summary>Packs the rows of a table.</summary>
    public static string Pack(params object[] rows) =>
        Compress(string.Concat(rows.Select(static row => Compress(JsonSerializer.Serialize(row)) + "#")));

    /// <summary>Compresses a text and encodes it as Base64.</summary>
    public static string Compress(string text)
    {
        using var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionLevel.SmallestSize))
            zip.Write(Encoding.UTF8.GetBytes(text));
        return Convert.ToBase64String(packed.ToArray());
    }
}
