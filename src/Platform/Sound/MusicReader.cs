using NVorbis;

namespace Tolvane.QV.Platform;

/// <summary>
/// Decodes music from a given time on. At the end of a loop, the file is opened again, because the decoder can't seek
/// reliably.
/// </summary>
/// <param name="file">The path of the clip.</param>
/// <param name="loop">Whether to start again at the end.</param>
/// <param name="startSeconds">The start time in seconds.</param>
sealed class MusicReader(string file, bool loop, double startSeconds) : IDisposable
{
    readonly float[] buffer = new float[8192];
    VorbisReader reader = new(file);
    long samplesToSkip = -1;

    public int SampleRate => reader.SampleRate;
    public int Channels => reader.Channels;

    /// <summary>
    /// Decodes the next part of the music into <paramref name="destination"/> and returns the number of bytes written.
    /// At the end of the music, <paramref name="destination"/> is only partly filled.
    /// </summary>
    public int Read(Span<byte> destination)
    {
        Skip();
        var count = DecodedSound.Fill(reader, destination, buffer);
        while (loop && count < destination.Length)
        {
            reader.Dispose();
            reader = new(file);
            count += DecodedSound.Fill(reader, destination[count..], buffer);
        }
        return count;
    }

    void Skip()
    {
        if (samplesToSkip < 0)
            samplesToSkip = (long)(startSeconds * SampleRate) * Channels;
        while (samplesToSkip > 0)
        {
            var count = reader.ReadSamples(buffer, 0, (int)Math.Min(samplesToSkip, buffer.Length));
            samplesToSkip = count == 0 ? 0 : samplesToSkip - count;
        }
    }

    public void Dispose() => reader.Dispose();
}
