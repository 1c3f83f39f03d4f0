using System.Buffers;
using System.Buffers.Binary;

namespace Tolvane.QV.Platform;

/// <summary>What a recording says of itself, without decoding: its first page names channels and rate, its last one the number of samples.</summary>
readonly record struct OggInfo(double Seconds, int Channels)
{
    const int ChannelsAt = 39,
        SamplesAt = 6,
        MaxPageBytes = 65_307;

    public static OggInfo Read(string path)
    {
        using var file = File.OpenHandle(path);
        Span<byte> first = stackalloc byte[5];
        RandomAccess.Read(file, first, ChannelsAt);
        var end = ArrayPool<byte>.Shared.Rent(MaxPageBytes);
        try
        {
            var tail = end.AsSpan(
                0,
                RandomAccess.Read(
                    file,
                    end.AsSpan(0, MaxPageBytes),
                    Math.Max(0, RandomAccess.GetLength(file) - MaxPageBytes)
                )
            );
            var page = tail.LastIndexOf("OggS"u8);
            if (page < 0)
                throw new InvalidDataException($"{path}: not an Ogg file");
            return new(
                (double)BinaryPrimitives.ReadInt64LittleEndian(tail[(page + SamplesAt)..])
                    / BinaryPrimitives.ReadInt32LittleEndian(first[1..]),
                first[0]
            );
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(end);
        }
    }
}
