namespace Tolvane.QV.Platform;

/// <summary>
/// A sound effect or a piece of music. Its position advances even without a sound device, so that the game behaves in
/// the same way.
/// </summary>
public sealed class Sound
{
    enum State
    {
        Stopped,
        Paused,
        Playing,
    }

    SoundClip? clip;
    Voice? voice;
    State state;
    double position;
    float fadeLevel;

    /// <param name="file">The path below content/sound without its extension, such as "music/home".</param>
    public Sound(string file)
    {
        clip = SoundClip.Get(file);
        IsMusic = file.StartsWith("music/", StringComparison.Ordinal);
    }

    internal Sound(Cue cue) => Cue = cue;

    /// <summary>The sound effect that is played, or null if the sound is a single clip, such as music.</summary>
    internal Cue? Cue { get; }
    public bool IsMusic { get; }

    /// <summary>
    /// Whether this is a battle effect. These are the sound effects with mono clips, because menu sounds and jingles
    /// are stereo.
    /// </summary>
    internal bool IsBattleEffect => !IsMusic && clip is { IsMono: true };
    public bool IsLooping { get; set; }
    public float Volume { get; set; } = 1;

    /// <summary>
    /// The factor for pitch and speed, from 0.5 to 2. At 2, the sound is an octave higher and twice as fast.
    /// </summary>
    public float Pitch { get; set; } = 1;

    /// <summary>The direction from which the sound comes, from -1 (left) to 1 (right).</summary>
    public float Pan { get; set; }

    /// <summary>
    /// The time in seconds in which the sound fades in when it starts and fades out when it stops. 0 means immediately.
    /// </summary>
    public float FadeSeconds { get; set; }

    public bool IsPlaying => state == State.Playing;
    public bool IsPaused => state == State.Paused;

    /// <summary>The current playback position in seconds.</summary>
    public double PositionSeconds => position;

    /// <summary>Plays the sound from the beginning.</summary>
    public void Play()
    {
        StopAtOnce();
        if (Cue is not null)
            clip = Cue.PickClip();
        StartPlaying();
    }

    public void Pause()
    {
        if (IsPlaying)
            state = State.Paused;
    }

    /// <summary>Continues a paused sound at its current position. Does nothing if the sound isn't paused.</summary>
    public void Resume()
    {
        if (IsPaused)
            StartPlaying();
    }

    /// <summary>Stops the sound. If <see cref="FadeSeconds"/> is above 0, it fades out first.</summary>
    public void Stop() => state = State.Stopped;

    void StartPlaying()
    {
        state = State.Playing;
        if (FadeSeconds <= 0)
            fadeLevel = 1;
        Audio.Register(this);
    }

    /// <summary>Stops the sound immediately, without fading out.</summary>
    internal void StopAtOnce()
    {
        ResetVoice();
        state = State.Stopped;
        position = 0;
        fadeLevel = 0;
    }

    /// <summary>
    /// Stops using the current sound device. Call this when the device has been replaced. If the sound is playing, it
    /// continues on the new device in the next frame.
    /// </summary>
    internal void ResetVoice()
    {
        voice?.Dispose();
        voice = null;
    }

    /// <summary>
    /// Advances the sound by one frame. Returns false once it has ended, stopped or paused, and has faded out.
    /// </summary>
    internal bool Advance()
    {
        fadeLevel =
            FadeSeconds <= 0
                ? IsPlaying
                    ? 1
                    : 0
                : Math.Clamp(fadeLevel + (IsPlaying ? 1 : -1) * Time.RealDeltaSeconds / FadeSeconds, 0, 1);
        if (!IsPlaying && fadeLevel <= 0)
        {
            Suspend();
            return false;
        }
        if (voice is null && !SoundDevice.TryCreateVoice(clip!, IsMusic, IsLooping, position, out voice))
            return true;
        position += Time.RealDeltaSeconds * Pitch;
        voice?.Advance(
            (IsMusic ? Audio.IsMusicOn : Audio.IsSoundOn) ? fadeLevel * Volume * Mixer.GetGain(this) * Audio.Gain : 0,
            Pitch,
            Pan
        );
        if (position < clip!.Seconds)
            return true;
        if (IsLooping)
        {
            position %= Math.Max(clip.Seconds, 0.01);
            return true;
        }
        if (voice is { IsFinished: false })
            return true;
        StopAtOnce();
        return false;
    }

    /// <summary>
    /// Stops the playback on the sound device. If the sound is paused, keeps its position for <see cref="Resume"/>.
    /// </summary>
    void Suspend()
    {
        var previousState = state;
        var previousPosition = position;
        StopAtOnce();
        if (previousState == State.Paused)
        {
            state = previousState;
            position = previousPosition;
        }
    }
}
