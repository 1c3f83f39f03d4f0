using System.IO.Compression;
using System.Text;

namespace Tolvane.QV.Data;

/// <summary>Packs texts into short printable ones, and unpacks them.</summary>
public static class StringToolbox
{
    const string BASE64CHARS = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/=";

    /// <summary>
    /// The maximum size of an unpacked text. Packed texts also come from outside the game and could fill the memory.
    /// </summary>
    const int MaxContentBytes = 64 << 20;

    /// <summary>
    /// The result of <see cref="Base64ZipEncodeString"/> for an empty text. <see cref="ZLibStream"/> would write nothing
    /// at all.
    /// </summary>
    const string PackedEmptyText = "eNoDAAAAAAE=";

    /// <summary>Returns the text, compressed and as Base64.</summary>
    public static string Base64ZipEncodeString(string text)
    {
        if (text.Length == 0)
            return PackedEmptyText;
        using var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionLevel.SmallestSize))
            zip.Write(Encoding.UTF8.GetBytes(text));
        return Base64EncodeByteArray(packed.ToArray());
    }

    /// <summary>Returns the text in a result of <see cref="Base64ZipEncodeString"/>.</summary>
    public static string Base64ZipDecodeString(string text) =>
        Encoding.UTF8.GetString(Decompress(Base64DecodeByteArray(text)));

    public static string Base64EncodeByteArray(byte[] bytes) => Convert.ToBase64String(bytes);

    /// <summary>
    /// Returns the bytes in a Base64 text. Never fails: unknown characters count as 0, and each <c>=</c> ends only its
    /// group of four characters.
    /// </summary>
    public static byte[] Base64DecodeByteArray(string text)
    {
        var bytes = new List<byte>(text.Length / 4 * 3 + 3);
        for (var start = 0; start < text.Length; start += 4)
        {
            var group = text.AsSpan(start, Math.Min(4, text.Length - start));
            for (var i = 1; i < group.Length && group[i] != '='; i++)
                bytes.Add((byte)(GetDigitValue(group[i - 1]) << 2 * i | GetDigitValue(group[i]) >> 6 - 2 * i));
        }
        return [.. bytes];
    }

    /// <summary>
    /// Decompresses zlib data. Throws an <see cref="InvalidDataException"/> if the data is invalid or too large.
    /// </summary>
    public static byte[] Decompress(byte[] bytes)
    {
        using var zip = new ZLibStream(new MemoryStream(bytes), CompressionMode.Decompress);
        using var content = new MemoryStream();
        var buffer = new byte[4096];
        try
        {
            for (int read; (read = zip.Read(buffer)) > 0; )
            {
                content.Write(buffer, 0, read);
                if (content.Length > MaxContentBytes)
                    throw new InvalidDataException($"Unpacked text is larger than {MaxContentBytes} bytes");
            }
        }
        // Some damaged headers ask for a dictionary, which the library reports in this way.
        catch (IOException e)
        {
            throw new InvalidDataException(e.Message, e);
        }
        return content.ToArray();
    }

    static int GetDigitValue(char character) => Math.Max(BASE64CHARS.IndexOf(character), 0) & 63;
}
