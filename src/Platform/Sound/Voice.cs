using Microsoft.Xna.Framework.Audio;

namespace Tolvane.QV.Platform;

/// <summary>The playback of a clip on the sound device.</summary>
class Voice(SoundEffectInstance output) : IDisposable
{
    float volume = -1;
    float pitch = 1;
    float pan;
    bool started;

    /// <summary>Whether the clip has been played to its end.</summary>
    public virtual bool IsFinished => output.State == SoundState.Stopped;

    /// <summary>Whether enough of the clip has been decoded to start the playback.</summary>
    protected virtual bool IsReady => true;

    /// <summary>
    /// Sets the volume (0 to 1), pitch (1 is normal) and direction (-1 is left, 1 is right), and starts the playback if
    /// it is ready. Called once per frame.
    /// </summary>
    public virtual void Advance(float newVolume, float newPitch, float newPan)
    {
        if (newVolume != volume)
            output.Volume = Math.Clamp(volume = newVolume, 0, 1);
        if (newPitch != pitch)
            output.Pitch = Math.Clamp(MathF.Log2(pitch = newPitch), -1, 1);
        if (newPan != pan)
            output.Pan = pan = newPan;
        if (started || !IsReady)
            return;
        started = true;
        output.Play();
    }

    public virtual void Dispose() => output.Dispose();
}
