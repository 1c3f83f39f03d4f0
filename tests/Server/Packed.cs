using System.IO.Compression;
using System.Text;
using System.Text.Json;

namespace Tolvane.QV.Tests;

/// <summary>Tables as the game sends them.</summary>
static class Packed
{
    /// <summary>Packs the rows of a table.</summary>
    public static string Table(params object[] rows) =>
        Text(string.Concat(rows.Select(static row => Text(JsonSerializer.Serialize(row)) + "#")));

    /// <summary>Compresses a text and encodes it as Base64.</summary>
    public static string Text(string text)
    {
        using var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionLevel.SmallestSize))
            zip.Write(Encoding.UTF8.GetBytes(text));
        return Convert.ToBase64String(packed.ToArray());
    }
}
