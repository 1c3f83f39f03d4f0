namespace Tolvane.QV.Platform;

/// <summary>
/// One source: a piece of music ("music/home") or a playing cue. It keeps time itself, so a game without a sound
/// device goes on just the same.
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
    float level;

    /// <param name="file">Path below content/sound without its ending.</param>
    public Sound(string file)
    {
        clip = SoundClip.Get(file);
        IsMusic = file.StartsWith("music/", StringComparison.Ordinal);
    }

    internal Sound(Cue cue) => Cue = cue;

    internal Cue? Cue { get; }
    public bool IsMusic { get; }

    /// <summary>Menus and tunes are in stereo.</summary>
    internal bool IsBattleEffect => !IsMusic && clip is { IsMono: true };
    public bool IsLooping { get; set; }
    public float Volume { get; set; } = 1;

    /// <summary>2 is an octave higher and twice as fast.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>-1 left, 1 right.</summary>
    public float Pan { get; set; }

    /// <summary>Seconds in which it comes and goes; two pieces that change places cross-fade.</summary>
    public float FadeSeconds { get; set; }

    public bool IsPlaying => state == State.Playing;
    public bool IsPaused => state == State.Paused;

    /// <summary>Seconds from the start of the recording.</summary>
    public double PositionSeconds => position;

    /// <summary>From the start.</summary>
    public void Play()
    {
        StopAtOnce();
        if (Cue is not null)
            clip = Cue.Draw();
        Begin();
    }

    public void Pause()
    {
        if (IsPlaying)
            state = State.Paused;
    }

    /// <summary>Goes on where it was paused.</summary>
    public void Resume()
    {
        if (IsPaused)
            Begin();
    }

    public void Stop() => state = State.Stopped;

    void Begin()
    {
        state = State.Playing;
        if (FadeSeconds <= 0)
            level = 1;
        Audio.Register(this);
    }

    internal void StopAtOnce()
    {
        ResetVoice();
        state = State.Stopped;
        position = 0;
        level = 0;
    }

    /// <summary>Goes on at its place with a new voice.</summary>
    internal void ResetVoice()
    {
        voice?.Dispose();
        voice = null;
    }

    /// <summary>False when there is nothing more to do for it.</summary>
    internal bool Advance()
    {
        level =
            FadeSeconds <= 0
                ? IsPlaying
                    ? 1
                    : 0
                : Math.Clamp(level + (IsPlaying ? 1 : -1) * Time.RealDelta / FadeSeconds, 0, 1);
        if (!IsPlaying && level <= 0)
            return Suspend();
        if (voice is null && !SoundDevice.TryCreateVoice(clip!, IsMusic, IsLooping, position, out voice))
            return true;
        position += Time.RealDelta * Pitch;
        voice?.Advance(
            (IsMusic ? Audio.MusicOn : Audio.SoundOn) ? level * Volume * Mixer.GetGain(this) * Audio.Gain : 0,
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

    /// <summary>A paused source remembers its place, not its voice.</summary>
    bool Suspend()
    {
        var was = state;
        var place = position;
        StopAtOnce();
        if (was == State.Paused)
        {
            state = was;
            position = place;
        }
        return false;
    }
}
