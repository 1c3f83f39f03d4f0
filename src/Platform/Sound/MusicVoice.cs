using Microsoft.Xna.Framework.Audio;

namespace Tolvane.QV.Platform;

/// <summary>Music decoded piece by piece on another thread, always about a second ahead of what is heard.</summary>
sealed class MusicVoice : Voice
{
    const int Ahead = 3;

    readonly DynamicSoundEffectInstance output;
    readonly MusicReader reader;
    readonly byte[] piece;
    Task<int> next;

    public MusicVoice(MusicReader reader)
        : this(reader, new(reader.SampleRate, (AudioChannels)reader.Channels)) { }

    MusicVoice(MusicReader reader, DynamicSoundEffectInstance output)
        : base(output)
    {
        this.reader = reader;
        this.output = output;
        piece = new byte[reader.SampleRate / 2 * reader.Channels * 2];
        next = Read();
    }

    public override bool IsFinished =>
        output.PendingBufferCount == 0 && next.IsCompleted && (next.IsFaulted || next.Result == 0);
    protected override bool Ready => output.PendingBufferCount > 0;

    public override void Advance(float volume, float pitch, float pan)
    {
        if (next.IsFaulted)
            Log.ErrorOnce($"music breaks off: {next.Exception!.InnerException!.Message}");
        else if (output.PendingBufferCount < Ahead && next.IsCompleted && next.Result > 0)
        {
            output.SubmitBuffer(piece, 0, next.Result);
            next = Read();
        }
        base.Advance(volume, pitch, pan);
    }

    Task<int> Read() => Task.Run(() => reader.Read(piece));

    public override void Dispose()
    {
        base.Dispose();
        next.ContinueWith(_ => reader.Dispose(), TaskScheduler.Default);
    }
}
