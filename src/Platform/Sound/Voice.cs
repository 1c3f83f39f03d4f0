using Microsoft.Xna.Framework.Audio;

namespace Tolvane.QV.Platform;

/// <summary>What the sound device plays for a source.</summary>
class Voice(SoundEffectInstance output) : IDisposable
{
    float volume = -1;
    float pitch = 1;
    float pan;
    bool started;

    public virtual bool IsFinished => output.State == SoundState.Stopped;
    protected virtual bool Ready => true;

    /// <summary>Once a frame.</summary>
    public virtual void Advance(float newVolume, float newPitch, float newPan)
    {
        if (newVolume != volume)
            output.Volume = Math.Clamp(volume = newVolume, 0, 1);
        if (newPitch != pitch)
            output.Pitch = Math.Clamp(MathF.Log2(pitch = newPitch), -1, 1);
        if (newPan != pan)
            output.Pan = pan = newPan;
        if (started || !Ready)
            return;
        started = true;
        output.Play();
    }

    public virtual void Dispose() => output.Dispose();
}
