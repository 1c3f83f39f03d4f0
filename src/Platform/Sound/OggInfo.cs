using System.Buffers;
using System.Buffers.Binary;

namespace Tolvane.QV.Platform;

/// <summary>The duration and the number of channels of a clip, read from its file without decoding it.</summary>
readonly record struct OggInfo(double Seconds, int Channels)
{
    /// <summary>
    /// The position of the number of channels in the file, the position of the sample count in a page, and the maximum
    /// size of a page, all in bytes.
    /// </summary>
    const int ChannelsOffset = 39,
        SampleCountOffset = 6,
        MaxPageBytes = 65_307;

    public static OggInfo Read(string path)
    {
        using var file = File.OpenHandle(path);
        Span<byte> format = stackalloc byte[5];
        RandomAccess.Read(file, format, ChannelsOffset);
        var buffer = ArrayPool<byte>.Shared.Rent(MaxPageBytes);
        try
        {
            var tail = buffer.AsSpan(
                0,
                RandomAccess.Read(
                    file,
                    buffer.AsSpan(0, MaxPageBytes),
                    Math.Max(0, RandomAccess.GetLength(file) - MaxPageBytes)
                )
            );
            var page = tail.LastIndexOf("OggS"u8);
            if (page < 0)
                throw new InvalidDataException($"This is not an Ogg file: {path}");
            return new(
                (double)BinaryPrimitives.ReadInt64LittleEndian(tail[(page + SampleCountOffset)..])
                    / BinaryPrimitives.ReadInt32LittleEndian(format[1..]),
                format[0]
            );
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(buffer);
        }
    }
}
