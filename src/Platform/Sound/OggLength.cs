using System.Buffers;
using System.Buffers.Binary;

namespace Tolvane.QV.Platform;

/// <summary>How long a recording is, without decoding: its last page tells the number of samples.</summary>
static class OggLength
{
    const int RateAt = 40, SamplesAt = 6, LargestPage = 65_307;

    public static double Seconds(string path)
    {
        using var file = File.OpenHandle(path);
        Span<byte> rate = stackalloc byte[4];
        RandomAccess.Read(file, rate, RateAt);
        var end = ArrayPool<byte>.Shared.Rent(LargestPage);
        try
        {
            var tail = end.AsSpan(0, RandomAccess.Read(file, end.AsSpan(0, LargestPage), Math.Max(0, RandomAccess.GetLength(file) - LargestPage)));
            var page = tail.LastIndexOf("OggS"u8);
            if (page < 0) throw new InvalidDataException($"{path}: not an Ogg file");
            return (double)BinaryPrimitives.ReadInt64LittleEndian(tail[(page + SamplesAt)..]) / BinaryPrimitives.ReadInt32LittleEndian(rate);
        }
        finally { ArrayPool<byte>.Shared.Return(end); }
    }
}
