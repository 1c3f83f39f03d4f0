using NVorbis;

namespace Tolvane.QV.Platform;

/// <summary>
/// Decodes music from a given time on. At the end of a loop, the file is opened again, because the decoder can't seek
/// reliably.
/// </summary>
/// <param name="file">The path of the recording.</param>
/// <param name="loop">Whether to start again at the end.</param>
/// <param name="from">The start time in seconds.</param>
sealed class MusicReader(string file, bool loop, double from) : IDisposable
{
    readonly float[] buffer = new float[8192];
    VorbisReader reader = new(file);
    long skip = -1;

    public int SampleRate => reader.SampleRate;
    public int Channels => reader.Channels;

    /// <summary>
    /// Fills an array with samples and returns the number of bytes. At the end of the music, the array isn't filled
    /// completely.
    /// </summary>
    public int Read(Span<byte> bytes)
    {
        Skip();
        var count = DecodedSound.Fill(reader, bytes, buffer);
        while (loop && count < bytes.Length)
        {
            reader.Dispose();
            reader = new(file);
            count += DecodedSound.Fill(reader, bytes[count..], buffer);
        }
        return count;
    }

    void Skip()
    {
        if (skip < 0)
            skip = (long)(from * SampleRate) * Channels;
        while (skip > 0)
        {
            var count = reader.ReadSamples(buffer, 0, (int)Math.Min(skip, buffer.Length));
            skip = count == 0 ? 0 : skip - count;
        }
    }

    public void Dispose() => reader.Dispose();
}
