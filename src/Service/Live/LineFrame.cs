using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Tolvane.QV.Service;

/// <summary>
/// Messages on a line that stays open: a length in two bytes, then the packed text. The server counts these two bytes as well,
/// the game doesn't.
/// </summary>
public static class LineFrame
{
    const int Head = 2;
    const int LongestText = 1 << 18;

    public static byte[] Pack(string text, bool fromServer)
    {
        using var frame = new MemoryStream();
        frame.Write(stackalloc byte[Head]);
        using (var zip = new GZipStream(frame, CompressionLevel.Optimal, leaveOpen: true))
            zip.Write(Encoding.UTF8.GetBytes(text));
        var bytes = frame.ToArray();
        BinaryPrimitives.WriteUInt16BigEndian(
            bytes,
            checked((ushort)(fromServer ? bytes.Length : bytes.Length - Head))
        );
        return bytes;
    }

    /// <summary>Null when the other side has hung up. What makes no sense is an <see cref="InvalidDataException"/>.</summary>
    public static async Task<string?> Read(Stream line, bool fromServer, CancellationToken stop)
    {
        var head = new byte[Head];
        if (await line.ReadAtLeastAsync(head, Head, throwOnEndOfStream: false, stop).ConfigureAwait(false) < Head)
            return null;
        var length = BinaryPrimitives.ReadUInt16BigEndian(head) - (fromServer ? Head : 0);
        if (length <= 0)
            throw new InvalidDataException("an empty frame");
        var packed = new byte[length];
        await line.ReadExactlyAsync(packed, stop).ConfigureAwait(false);
        return Unpack(packed);
    }

    static string Unpack(byte[] packed)
    {
        using var zip = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
        var text = new byte[LongestText];
        var length = zip.ReadAtLeast(text, LongestText, throwOnEndOfStream: false);
        return length < LongestText
            ? Encoding.UTF8.GetString(text, 0, length)
            : throw new InvalidDataException("the text is too long");
    }
}
