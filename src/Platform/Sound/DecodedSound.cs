using NVorbis;

namespace Tolvane.QV.Platform;

/// <summary>A decoded clip in 16-bit samples. The samples of all channels alternate.</summary>
readonly record struct DecodedSound(byte[] Bytes, int SampleRate, int Channels)
{
    public static DecodedSound Read(string path)
    {
        using var reader = new VorbisReader(path);
        var bytes = new byte[reader.TotalSamples * reader.Channels * 2];
        var count = Fill(reader, bytes, new float[8192]);
        return new(count == bytes.Length ? bytes : bytes[..count], reader.SampleRate, reader.Channels);
    }

    /// <summary>
    /// Decodes samples into <paramref name="destination"/> until it is full or the clip ends. Returns the number of
    /// bytes written. The content of <paramref name="temporaryBuffer"/> is overwritten.
    /// </summary>
    public static int Fill(VorbisReader reader, Span<byte> destination, float[] temporaryBuffer)
    {
        var filled = 0;
        while (filled < destination.Length)
        {
            var count = reader.ReadSamples(
                temporaryBuffer,
                0,
                Math.Min(temporaryBuffer.Length, (destination.Length - filled) / 2)
            );
            if (count == 0)
                break;
            for (var i = 0; i < count; i++, filled += 2)
                BitConverter.TryWriteBytes(
                    destination[filled..],
                    (short)(Math.Clamp(temporaryBuffer[i], -1, 1) * short.MaxValue)
                );
        }
        return filled;
    }
}
