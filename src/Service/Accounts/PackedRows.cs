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
    /// Returns the rows of a packed table. Each row is packed separately, and then the whole table again. Reading stops
    /// at the first damaged row or when a limit is exceeded.
    /// </summary>
    public static IEnumerable<JsonElement> ReadRows(string data)
    {
        int tableBytesLeft = MaxTableBytes;
        int rowBytesLeft = MaxTableBytes;
        foreach (
            var row in Unpack(data, ref tableBytesLeft)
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

    /// <summary>Returns the whole number in a column, or 0 if there is none.</summary>
    public static int GetNumber(JsonElement row, string column) =>
        row.ValueKind == JsonValueKind.Object
        && row.TryGetProperty(column, out var value)
        && value.ValueKind == JsonValueKind.Number
        && value.TryGetInt32(out var number)
            ? number
            : 0;

    /// <summary>Unpacks a text.</summary>
    /// <param name="bytesLeft">
    /// The number of bytes that may still be unpacked. It is reduced by the size of the text.
    /// </param>
    /// <returns>The unpacked text, or an empty string if it is damaged or too large.</returns>
    static string Unpack(string text, ref int bytesLeft)
    {
        try
        {
            using var packed = new ZLibStream(
                new MemoryStream(Convert.FromBase64String(text)),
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
        catch (Exception e) when (e is FormatException or InvalidDataException)
        {
            return "";
        }
    }
}
