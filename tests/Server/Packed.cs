using System.IO.Compression;
using System.Text;
using System.Text.Json;

namespace Tolvane.QV.Tests;

/// <summary>Tables as the game sends them.</summary>
static class Packed
{
    public static string Table(params object[] rows) =>
        Text(string.Concat(rows.Select(static row => Text(JsonSerializer.Serialize(row)) + "#")));

    public static string Text(string text)
    {
        using var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionLevel.SmallestSize))
            zip.Write(Encoding.UTF8.GetBytes(text));
        return Convert.ToBase64String(packed.ToArray());
    }
}
