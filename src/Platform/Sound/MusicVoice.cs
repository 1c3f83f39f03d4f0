using Microsoft.Xna.Framework.Audio;

namespace Tolvane.QV.Platform;

/// <summary>The playback of music, which is decoded on another thread one to two seconds in advance.</summary>
sealed class MusicVoice : Voice
{
    /// <summary>The maximum number of pieces that wait in the sound device. Each piece is half a second long.</summary>
    const int MaxQueuedPieces = 3;

    readonly DynamicSoundEffectInstance output;
    readonly MusicReader reader;
    readonly byte[] piece;
    Task<int> nextRead;

    public MusicVoice(MusicReader reader)
        : this(reader, new(reader.SampleRate, (AudioChannels)reader.Channels)) { }

    MusicVoice(MusicReader reader, DynamicSoundEffectInstance output)
        : base(output)
    {
        this.reader = reader;
        this.output = output;
        piece = new byte[reader.SampleRate / 2 * reader.Channels * 2];
        nextRead = ReadNextPiece();
    }

    public override bool IsFinished =>
        output.PendingBufferCount == 0 && nextRead.IsCompleted && (nextRead.IsFaulted || nextRead.Result == 0);
    protected override bool IsReady => output.PendingBufferCount > 0;

    public override void Advance(float volume, float pitch, float pan)
    {
        if (nextRead.IsFaulted)
            Log.ErrorOnce($"Cannot decode the music, so it stops: {nextRead.Exception!.InnerException!.Message}");
        else if (output.PendingBufferCount < MaxQueuedPieces && nextRead.IsCompleted && nextRead.Result > 0)
        {
            output.SubmitBuffer(piece, 0, nextRead.Result);
            nextRead = ReadNextPiece();
        }
        base.Advance(volume, pitch, pan);
    }

    Task<int> ReadNextPiece() => Task.Run(() => reader.Read(piece));

    public override void Dispose()
    {
        base.Dispose();
        nextRead.ContinueWith(_ => reader.Dispose(), TaskScheduler.Default);
    }
}
