namespace Tolvane.QV.Frame;

/// <summary>
/// Plays the background music, one track at a time, with cross-fades. Only the music of the home screen continues where
/// it was interrupted.
/// </summary>
public sealed class BgSoundManager : IDisposable
{
    const float CrossFadeSeconds = 0.8f;

    /// <summary>The volume during battles. It is reduced, so that shots and hits can be heard.</summary>
    const float FightVolume = 0.84f;
    const float QuietVolume = 0.3f;

    /// <summary>
    /// A callback that returns the music tracks for the scene with the given name. One of them is played at random.
    /// </summary>
    public static Func<string, string[]> GetTracks { get; set; } = static _ => [];

    readonly Dictionary<string, Sound> sources = [];

    public static BgSoundManager Instance => Singletons.Get<BgSoundManager>();

    /// <summary>The name of the music track that is playing, or an empty string if there is none.</summary>
    public string CurrentTrack { get; private set; } = "";

    /// <summary>Plays a track for the current scene at full volume.</summary>
    /// <param name="isOn">Whether music is on. If not, the current track stops.</param>
    public void PlayBgHomeMusic(bool isOn) => Play(isOn, 1);

    /// <summary>Plays a track for the current scene at a reduced volume.</summary>
    /// <param name="isOn">Whether music is on. If not, the current track stops.</param>
    public void PlayIngameMusic(bool isOn, float volume = FightVolume) => Play(isOn, volume);

    void Play(bool isOn, float volume)
    {
        var tunes = isOn ? GetTracks(Scenes.CurrentName) : [];
        if (!tunes.Contains(CurrentTrack))
        {
            PauseSound();
            if (tunes.Length == 0)
                return;
            CurrentTrack = tunes[GameRandom.Cosmetic.Range(1, 10) % tunes.Length];
            var source = GetSource(CurrentTrack);
            if (source.IsPaused)
                source.Resume();
            else
                source.Play();
        }
        GetSource(CurrentTrack).Volume = volume;
    }

    Sound GetSource(string tune) =>
        sources.TryGetValue(tune, out var source)
            ? source
            : sources[tune] = new("music/" + tune) { IsLooping = true, FadeSeconds = CrossFadeSeconds };

    /// <summary>Stops the music. A track of the home screen is only paused.</summary>
    public void PauseSound()
    {
        if (CurrentTrack.StartsWith("home", StringComparison.Ordinal))
            GetSource(CurrentTrack).Pause();
        else if (CurrentTrack.Length > 0)
            GetSource(CurrentTrack).Stop();
        CurrentTrack = "";
    }

    /// <summary>
    /// Reduces the volume of the current music track, for example at the end of a battle. The next track is played at
    /// its normal volume.
    /// </summary>
    public void LowerVolume()
    {
        if (CurrentTrack.Length > 0)
            GetSource(CurrentTrack).Volume = QuietVolume;
    }

    public void Dispose()
    {
        foreach (var source in sources.Values)
            source.Stop();
    }
}
