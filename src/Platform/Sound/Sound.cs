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

    /// <summary>The cue to which the sound belongs, or null for music and other single recordings.</summary>
    internal Cue? Cue { get; }
    public bool IsMusic { get; }

    /// <summary>
    /// Whether the sound belongs to the battle. Battle effects are mono, whereas menus and jingles are stereo.
    /// </summary>
    internal bool IsBattleEffect => !IsMusic && clip is { IsMono: true };
    public bool IsLooping { get; set; }
    public float Volume { get; set; } = 1;

    /// <summary>
    /// The pitch and speed. At 2, the sound is an octave higher and twice as fast. The range is from 0.5 to 2.
    /// </summary>
    public float Pitch { get; set; } = 1;

    /// <summary>The direction from which the sound comes, from -1 (left) to 1 (right).</summary>
    public float Pan { get; set; }

    /// <summary>
    /// The fade-in and fade-out time in seconds. If one piece of music replaces another, they cross-fade.
    /// </summary>
    public float FadeSeconds { get; set; }

    public bool IsPlaying => state == State.Playing;
    public bool IsPaused => state == State.Paused;

    /// <summary>The current position in the recording in seconds.</summary>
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

    /// <summary>Continues a paused sound.</summary>
    public void Resume()
    {
        if (IsPaused)
            StartPlaying();
    }

    /// <summary>Stops the sound. If <see cref="FadeSeconds"/> is set, it fades out first.</summary>
    public void Stop() => state = State.Stopped;

    void StartPlaying()
    {
        state = State.Playing;
        if (FadeSeconds <= 0)
            fadeLevel = 1;
        Audio.Register(this);
    }

    /// <summary>Stops the sound without fading out.</summary>
    internal void StopAtOnce()
    {
        ResetVoice();
        state = State.Stopped;
        position = 0;
        fadeLevel = 0;
    }

    /// <summary>Releases the voice. If the sound is playing, it continues with a new voice in the next frame.</summary>
    internal void ResetVoice()
    {
        voice?.Dispose();
        voice = null;
    }

    /// <summary>Advances the sound by one frame. Returns false when it has ended or is paused.</summary>
    internal bool Advance()
    {
        fadeLevel =
            FadeSeconds <= 0
                ? IsPlaying
                    ? 1
                    : 0
                : Math.Clamp(fadeLevel + (IsPlaying ? 1 : -1) * Time.RealDeltaSeconds / FadeSeconds, 0, 1);
        if (!IsPlaying && fadeLevel <= 0)
            return Suspend();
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

    /// <summary>Releases the voice and returns false. A paused sound keeps its position.</summary>
    bool Suspend()
    {
        var previousState = state;
        var previousPosition = position;
        StopAtOnce();
        if (previousState == State.Paused)
        {
            state = previousState;
            position = previousPosition;
        }
        return false;
    }
}
