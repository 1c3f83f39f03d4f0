using System.IO.Compression;
using System.Text;
using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>Opens tables that games have packed. A few letters can hold gigabytes, or a million rows.</summary>
static class PackedRows
{
    const int MaxTableBytes = 2 << 20;
    const int MaxRows = 4000;

    /// <summary>Each row is packed by itself, then all of them together. What lies behind a damaged one or the limits is left out.</summary>
    public static IEnumerable<JsonElement> ReadRows(string data)
    {
        int whole = MaxTableBytes;
        int left = MaxTableBytes;
        foreach (
            var row in Unpack(data, ref whole)
                .Split('#', MaxRows + 1, StringSplitOptions.RemoveEmptyEntries)
                .Take(MaxRows)
        )
        {
            JsonElement read;
            try
            {
                read = JsonSerializer.Deserialize<JsonElement>(Unpack(row, ref left));
            }
            catch (JsonException)
            {
                yield break;
            }
            yield return read;
        }
    }

    public static int GetNumber(JsonElement row, string column) =>
        row.ValueKind == JsonValueKind.Object
        && row.TryGetProperty(column, out var value)
        && value.ValueKind == JsonValueKind.Number
        && value.TryGetInt32(out var number)
            ? number
            : 0;

    /// <param name="left">How many bytes may still come out.</param>
    /// <returns>Nothing for a damaged text.</returns>
    static string Unpack(string text, ref int left)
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
                if ((left -= read) <= 0)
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
