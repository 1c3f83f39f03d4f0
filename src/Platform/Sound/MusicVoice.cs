using Microsoft.Xna.Framework.Audio;
using NVorbis;

namespace Tolvane.QV.Platform;

/// <summary>Music decoded piece by piece on another thread, always about a second ahead of what is heard.</summary>
sealed class MusicVoice : Voice
{
    const int Ahead = 3;

    readonly DynamicSoundEffectInstance output;
    readonly VorbisReader reader;
    readonly bool loop;
    readonly byte[] piece;
    readonly float[] buffer = new float[8192];
    Task<int> next;

    public static MusicVoice Open(string path, bool loop, double from)
    {
        var reader = new VorbisReader(path);
        return new(reader, new(reader.SampleRate, (AudioChannels)reader.Channels), loop, from);
    }
    MusicVoice(VorbisReader reader, DynamicSoundEffectInstance output, bool loop, double from) : base(output)
    {
        (this.reader, this.output, this.loop) = (reader, output, loop);
        piece = new byte[reader.SampleRate / 2 * reader.Channels * 2];
        next = Task.Run(() =>
        {
            reader.SeekTo((long)(from * reader.SampleRate));
            return Read();
        });
    }

    public override bool Done => output.PendingBufferCount == 0 && next is { IsCompletedSuccessfully: true, Result: 0 };
    protected override bool Ready => output.PendingBufferCount > 0;

    public override void Advance(float volume, float pitch, float pan)
    {
        if (output.PendingBufferCount < Ahead && next is { IsCompletedSuccessfully: true, Result: > 0 })
        {
            output.SubmitBuffer(piece, 0, next.Result);
            next = Task.Run(Read);
        }
        base.Advance(volume, pitch, pan);
    }

    int Read()
    {
        var count = Samples.Fill(reader, piece, buffer);
        while (loop && count < piece.Length)
        {
            reader.SeekTo(0);
            count += Samples.Fill(reader, piece.AsSpan(count), buffer);
        }
        return count;
    }

    public override void Dispose()
    {
        base.Dispose();
        next.ContinueWith(_ => reader.Dispose(), TaskScheduler.Default);
    }
}
