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

    Clip? clip;
    Voice? voice;
    State state;
    double at;
    float level;

    /// <param name="file">Path below content/sound without its ending.</param>
    public Sound(string file)
    {
        clip = Clip.Get(file);
        IsMusic = file.StartsWith("music/", StringComparison.Ordinal);
    }

    internal Sound(Cue cue) => Cue = cue;

    internal Cue? Cue { get; }
    public bool IsMusic { get; }

    /// <summary>Menus and tunes are in stereo.</summary>
    internal bool IsOfField => !IsMusic && clip is { IsMono: true };
    public bool Loop { get; set; }
    public float Volume { get; set; } = 1;

    /// <summary>2 is an octave higher and twice as fast.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>-1 left, 1 right.</summary>
    public float Pan { get; set; }

    /// <summary>Seconds in which it comes and goes; two pieces that change places cross-fade.</summary>
    public float Fade { get; set; }

    public bool Playing => state == State.Playing;
    public bool Paused => state == State.Paused;

    /// <summary>Seconds from the start of the recording.</summary>
    public double Position => at;

    /// <summary>From the start.</summary>
    public void Play()
    {
        Silence();
        if (Cue is not null)
            clip = Cue.Draw();
        Begin();
    }

    public void Pause()
    {
        if (Playing)
            state = State.Paused;
    }

    /// <summary>Goes on where it was paused.</summary>
    public void Resume()
    {
        if (Paused)
            Begin();
    }

    public void Stop() => state = State.Stopped;

    void Begin()
    {
        state = State.Playing;
        if (Fade <= 0)
            level = 1;
        Audio.Register(this);
    }

    internal void Silence()
    {
        Renew();
        state = State.Stopped;
        at = 0;
        level = 0;
    }

    /// <summary>Goes on at its place with a new voice.</summary>
    internal void Renew()
    {
        voice?.Dispose();
        voice = null;
    }

    /// <summary>False when there is nothing more to do for it.</summary>
    internal bool Advance()
    {
        level =
            Fade <= 0
                ? Playing
                    ? 1
                    : 0
                : Math.Clamp(level + (Playing ? 1 : -1) * Time.RealDelta / Fade, 0, 1);
        if (!Playing && level <= 0)
            return Rest();
        if (voice is null && !SoundDevice.TryVoice(clip!, IsMusic, Loop, at, out voice))
            return true;
        at += Time.RealDelta * Pitch;
        voice?.Advance(
            (IsMusic ? Audio.MusicOn : Audio.SoundOn) ? level * Volume * Mix.Of(this) * Audio.Loudness : 0,
            Pitch,
            Pan
        );
        if (at < clip!.Seconds)
            return true;
        if (Loop)
        {
            at %= Math.Max(clip.Seconds, 0.01);
            return true;
        }
        if (voice is { Done: false })
            return true;
        Silence();
        return false;
    }

    /// <summary>A paused source remembers its place, not its voice.</summary>
    bool Rest()
    {
        var was = state;
        var place = at;
        Silence();
        if (was == State.Paused)
        {
            state = was;
            at = place;
        }
        return false;
    }
}
