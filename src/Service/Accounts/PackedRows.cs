using System.IO.Compression;
using System.Text;
using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>
/// A reader for the packed tables that clients upload. All sizes are limited, because a few bytes can unpack to
/// gigabytes.
/// </summary>
static class PackedRows
{
    const int MaxTableBytes = 2 << 20;
    const int MaxRows = 4000;

    /// <summary>
    /// Returns the rows of a packed table as JSON objects. Stops at the first damaged row, or when the table is too
    /// large.
    /// </summary>
    public static IEnumerable<JsonElement> ReadRows(string packedTable)
    {
        // Each row is packed separately, and then the whole table again.
        int tableBytesLeft = MaxTableBytes;
        int rowBytesLeft = MaxTableBytes;
        foreach (
            var row in Unpack(packedTable, ref tableBytesLeft)
                .Split('#', MaxRows + 1, StringSplitOptions.RemoveEmptyEntries)
                .Take(MaxRows)
        )
        {
            JsonElement parsedRow;
            try
            {
                parsedRow = JsonSerializer.Deserialize<JsonElement>(Unpack(row, ref rowBytesLeft));
            }
            catch (JsonException)
            {
                yield break;
            }
            yield return parsedRow;
        }
    }

    /// <summary>Returns the whole number in a column of a row, or 0 if it contains none.</summary>
    public static int GetNumber(JsonElement row, string column) =>
        row.ValueKind == JsonValueKind.Object
        && row.TryGetProperty(column, out var value)
        && value.ValueKind == JsonValueKind.Number
        && value.TryGetInt32(out var number)
            ? number
            : 0;

    /// <summary>Returns the text in a column of a row, or an empty string if it contains none.</summary>
    public static string GetText(JsonElement row, string column) =>
        row.ValueKind == JsonValueKind.Object
        && row.TryGetProperty(column, out var value)
        && value.ValueKind == JsonValueKind.String
            ? value.GetString()!
            : "";

    /// <summary>
    /// Returns the unpacked text, or an empty string if it is damaged or too large. <paramref name="bytesLeft"/> is the
    /// number of bytes that may still be unpacked, and is reduced by the size of the text.
    /// </summary>
    static string Unpack(string packedText, ref int bytesLeft)
    {
        try
        {
            using var packed = new ZLibStream(
                new MemoryStream(Convert.FromBase64String(packedText)),
                CompressionMode.Decompress
            );
            var content = new byte[4096];
            var length = 0;
            for (int read; (read = packed.Read(content, length, content.Length - length)) > 0; )
            {
                if ((bytesLeft -= read) <= 0)
                    return "";
                if ((length += read) == content.Length)
                    Array.Resize(ref content, length * 2);
            }
            return Encoding.UTF8.GetString(content, 0, length);
        }
        catch (Exception e) when (e is FormatException or InvalidDataException or IOException)
        {
            return "";
        }
    }
}
