using System.IO.Compression;
using System.Text;

namespace Tolvane.QV.Data;

/// <summary>Turns texts into compact printable ones and back.</summary>
public static class StringToolbox
{
    const string BASE64CHARS = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/=";

    /// <summary>Packed texts also come from outside; none of ours is nearly as long.</summary>
    const int MaxContentBytes = 64 << 20;

    public static string Base64ZipEncodeString(string text)
    {
        using var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionLevel.SmallestSize))
            zip.Write(Encoding.UTF8.GetBytes(text));
        return Base64EncodeByteArray(packed.ToArray());
    }

    public static string Base64ZipDecodeString(string text) =>
        Encoding.UTF8.GetString(Decompress(Base64DecodeByteArray(text)));

    public static string Base64EncodeByteArray(byte[] bytes) => Convert.ToBase64String(bytes);

    /// <summary>Takes any text: "=" ends its group of four, not the whole, and other characters do no harm.</summary>
    public static byte[] Base64DecodeByteArray(string text)
    {
        var bytes = new List<byte>(text.Length / 4 * 3 + 3);
        for (var start = 0; start < text.Length; start += 4)
        {
            var group = text.AsSpan(start, Math.Min(4, text.Length - start));
            for (var i = 1; i < group.Length && group[i] != '='; i++)
                bytes.Add((byte)(Digit(group[i - 1]) << 2 * i | Digit(group[i]) >> 6 - 2 * i));
        }
        return [.. bytes];
    }

    public static byte[] Decompress(byte[] bytes)
    {
        using var zip = new ZLibStream(new MemoryStream(bytes), CompressionMode.Decompress);
        using var content = new MemoryStream();
        var buffer = new byte[4096];
        for (int read; (read = zip.Read(buffer)) > 0; )
        {
            content.Write(buffer, 0, read);
            if (content.Length > MaxContentBytes)
                throw new InvalidDataException("The packed text is too long");
        }
        return content.ToArray();
    }

    static int Digit(char character) => Math.Max(BASE64CHARS.IndexOf(character), 0) & 63;
}
