using NVorbis;

namespace Tolvane.QV.Platform;

/// <summary>A decoded recording in 16-bit samples. The samples of all channels alternate.</summary>
readonly record struct DecodedSound(byte[] Bytes, int SampleRate, int Channels)
{
    public static DecodedSound Read(string path)
    {
        using var reader = new VorbisReader(path);
        var bytes = new byte[reader.TotalSamples * reader.Channels * 2];
        var count = Fill(reader, bytes, new float[8192]);
        return new(count == bytes.Length ? bytes : bytes[..count], reader.SampleRate, reader.Channels);
    }

    /// <summary>Decodes samples until the array is full or the recording ends.</summary>
    /// <param name="buffer">A temporary buffer for decoded samples.</param>
    /// <returns>The number of bytes written.</returns>
    public static int Fill(VorbisReader reader, Span<byte> bytes, float[] buffer)
    {
        var filled = 0;
        while (filled < bytes.Length)
        {
            var count = reader.ReadSamples(buffer, 0, Math.Min(buffer.Length, (bytes.Length - filled) / 2));
            if (count == 0)
                break;
            for (var i = 0; i < count; i++, filled += 2)
                BitConverter.TryWriteBytes(bytes[filled..], (short)(Math.Clamp(buffer[i], -1, 1) * short.MaxValue));
        }
        return filled;
    }
}
