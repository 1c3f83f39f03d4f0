using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Tolvane.QV.Service;

/// <summary>
/// The format of messages on a live connection. A message consists of its length in two bytes, high byte first, and a
/// text that is compressed with gzip. In messages from the server, the length includes its own two bytes. In messages
/// from the game, it doesn't.
/// </summary>
public static class LiveFrame
{
    const int HeaderBytes = 2;
    const int MaxTextBytes = 1 << 18;

    /// <summary>
    /// Returns the bytes to send for a text on a live connection. The format of messages from the server differs
    /// slightly from that of messages from the game.
    /// </summary>
    public static byte[] Pack(string text, bool isFromServer)
    {
        using var frame = new MemoryStream();
        frame.Write(stackalloc byte[HeaderBytes]);
        using (var zip = new GZipStream(frame, CompressionLevel.Optimal, leaveOpen: true))
            zip.Write(Encoding.UTF8.GetBytes(text));
        var bytes = frame.ToArray();
        BinaryPrimitives.WriteUInt16BigEndian(
            bytes,
            checked((ushort)(isFromServer ? bytes.Length : bytes.Length - HeaderBytes))
        );
        return bytes;
    }

    /// <summary>
    /// Returns the text of the next message on a live connection, or null if the other side has closed it. The format
    /// of messages from the server differs slightly from that of messages from the game.
    /// </summary>
    /// <exception cref="InvalidDataException">The message is invalid.</exception>
    public static async Task<string?> Read(Stream stream, bool isFromServer, CancellationToken cancellationToken)
    {
        var header = new byte[HeaderBytes];
        if (
            await stream
                .ReadAtLeastAsync(header, HeaderBytes, throwOnEndOfStream: false, cancellationToken)
                .ConfigureAwait(false) < HeaderBytes
        )
            return null;
        var length = BinaryPrimitives.ReadUInt16BigEndian(header) - (isFromServer ? HeaderBytes : 0);
        if (length <= 0)
            throw new InvalidDataException("the message is empty");
        var packed = new byte[length];
        await stream.ReadExactlyAsync(packed, cancellationToken).ConfigureAwait(false);
        return Unpack(packed);
    }

    static string Unpack(byte[] packed)
    {
        using var zip = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
        var text = new byte[MaxTextBytes];
        var length = zip.ReadAtLeast(text, MaxTextBytes, throwOnEndOfStream: false);
        return length < MaxTextBytes
            ? Encoding.UTF8.GetString(text, 0, length)
            : throw new InvalidDataException("the message is too long");
    }
}
