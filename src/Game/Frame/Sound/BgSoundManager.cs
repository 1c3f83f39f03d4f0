namespace Tolvane.QV.Frame;

/// <summary>Plays one tune at a time, which fades into the next. The home music goes on where it stopped; all others begin anew.</summary>
public sealed class BgSoundManager : IDisposable
{
    const float CrossFade = 0.8f;

    /// <summary>Shots and hits are heard over it.</summary>
    const float FightVolume = 0.84f;
    const float Behind = 0.3f;

    /// <summary>The tunes that suit a scene as it is now; one of them is drawn.</summary>
    public static Func<string, string[]> GetTunes { get; set; } = static _ => [];

    readonly Dictionary<string, Sound> sources = [];

    public static BgSoundManager Instance => Singletons.Get<BgSoundManager>();

    /// <summary>What is heard now, or nothing.</summary>
    public string CurrentTune { get; private set; } = "";

    public void PlayBgHomeMusic(bool on) => Play(on, 1);

    public void PlayIngameMusic(bool on, float volume = FightVolume) => Play(on, volume);

    void Play(bool on, float volume)
    {
        var tunes = on ? GetTunes(Scenes.CurrentName) : [];
        if (!tunes.Contains(CurrentTune))
        {
            PauseSound();
            if (tunes.Length == 0)
                return;
            CurrentTune = tunes[GameRandom.Cosmetic.Range(1, 10) % tunes.Length];
            var source = GetSource(CurrentTune);
            if (source.IsPaused)
                source.Resume();
            else
                source.Play();
        }
        GetSource(CurrentTune).Volume = volume;
    }

    Sound GetSource(string tune) =>
        sources.TryGetValue(tune, out var known)
            ? known
            : sources[tune] = new("music/" + tune) { IsLooping = true, FadeSeconds = CrossFade };

    public void PauseSound()
    {
        if (CurrentTune.StartsWith("home", StringComparison.Ordinal))
            GetSource(CurrentTune).Pause();
        else if (CurrentTune.Length > 0)
            GetSource(CurrentTune).Stop();
        CurrentTune = "";
    }

    /// <summary>Makes the tune softer when a fight is over, while the player reads what it has brought. The next one is as loud as ever.</summary>
    public void StepBack()
    {
        if (CurrentTune.Length > 0)
            GetSource(CurrentTune).Volume = Behind;
    }

    /// <summary>The next one begins anew, and only one may be heard.</summary>
    public void Dispose()
    {
        foreach (var source in sources.Values)
            source.Stop();
    }
}
