namespace Tolvane.QV.Frame;

/// <summary>Plays one tune at a time, which fades into the next. The home music goes on where it stopped; all others begin anew.</summary>
public sealed class BgSoundManager : IDisposable
{
    const float CrossFade = 0.8f;

    /// <summary>Shots and hits are heard over it.</summary>
    const float FightVolume = 0.84f;
    const float Behind = 0.3f;

    /// <summary>The tunes that suit a scene as it is now; one of them is drawn.</summary>
    public static Func<string, string[]> TunesOf { get; set; } = static _ => [];

    readonly Dictionary<string, Sound> sources = [];

    public static BgSoundManager Instance => Singletons.Get<BgSoundManager>();

    /// <summary>What is heard now, or nothing.</summary>
    public string Tune { get; private set; } = "";

    public void PlayBgHomeMusic(bool on) => Play(on, 1);

    public void PlayIngameMusic(bool on, float volume = FightVolume) => Play(on, volume);

    void Play(bool on, float volume)
    {
        var tunes = on ? TunesOf(Scenes.CurrentName) : [];
        if (!tunes.Contains(Tune))
        {
            PauseSound();
            if (tunes.Length == 0)
                return;
            Tune = tunes[Chance.ForShow.Range(1, 10) % tunes.Length];
            var source = SourceOf(Tune);
            if (source.Paused)
                source.Resume();
            else
                source.Play();
        }
        SourceOf(Tune).Volume = volume;
    }

    Sound SourceOf(string tune) =>
        sources.TryGetValue(tune, out var known)
            ? known
            : sources[tune] = new("music/" + tune) { Loop = true, Fade = CrossFade };

    public void PauseSound()
    {
        if (Tune.StartsWith("home", StringComparison.Ordinal))
            SourceOf(Tune).Pause();
        else if (Tune.Length > 0)
            SourceOf(Tune).Stop();
        Tune = "";
    }

    /// <summary>Makes the tune softer when a fight is over, while the player reads what it has brought. The next one is as loud as ever.</summary>
    public void StepBack()
    {
        if (Tune.Length > 0)
            SourceOf(Tune).Volume = Behind;
    }

    /// <summary>The next one begins anew, and only one may be heard.</summary>
    public void Dispose()
    {
        foreach (var source in sources.Values)
            source.Stop();
    }
}
