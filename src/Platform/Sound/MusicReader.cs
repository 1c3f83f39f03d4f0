using NVorbis;

namespace Tolvane.QV.Platform;

/// <summary>Reads a recording from some second on, without end if it loops. Opens the file anew instead of seeking, which the decoder does not do reliably.</summary>
sealed class MusicReader(string file, bool loop, double from) : IDisposable
{
    readonly float[] buffer = new float[8192];
    VorbisReader reader = new(file);
    long skip = -1;

    public int SampleRate => reader.SampleRate;
    public int Channels => reader.Channels;

    /// <summary>The number of bytes read; less than asked for only at the end.</summary>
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
