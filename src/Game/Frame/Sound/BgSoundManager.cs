namespace Tolvane.QV.Frame;

/// <summary>The home music, which goes on where it stopped, two tracks for battles and one for the arena.</summary>
public sealed class BgSoundManager : IDisposable
{
    const float CrossFade = 0.8f;

    readonly Sound bgHomeMusic = Music("home"), ingameBg1 = Music("battle-1"), ingameBg2 = Music("battle-2"), arena = Music("pvp");
    bool firstTime = true, isPlayMusicHome = true, isplayBgSound = true;

    public static BgSoundManager Instance => Singletons.Get<BgSoundManager>();
    static Sound Music(string name) => new("music/" + name) { Loop = true, Fade = CrossFade };

    public void PlayBgHomeMusic(bool on)
    {
        (isplayBgSound, isPlayMusicHome) = (on, true);
        StopBattles();
        arena.Stop();
        if (!on) bgHomeMusic.Pause();
        else if (firstTime) bgHomeMusic.Play();
        else bgHomeMusic.Resume();
        if (on) firstTime = false;
    }

    public void PlayIngameMusic(bool on)
    {
        (isplayBgSound, isPlayMusicHome) = (on, false);
        bgHomeMusic.Pause();
        arena.Stop();
        if (!on) StopBattles();
        else if (!ingameBg1.Playing && !ingameBg2.Playing) (Chance.Range(1, 10) % 2 == 1 ? ingameBg2 : ingameBg1).Play();
    }

    /// <summary>From the team's arrival until the arena is left; softer in a fight.</summary>
    public void PlayPvpMusic(bool on, float volume)
    {
        (isplayBgSound, isPlayMusicHome, arena.Volume) = (on, false, volume);
        bgHomeMusic.Pause();
        StopBattles();
        if (!on) arena.Stop(); else if (!arena.Playing) arena.Play();
    }

    public void PauseSound()
    {
        bgHomeMusic.Pause();
        StopBattles();
        arena.Stop();
    }
    void StopBattles()
    {
        ingameBg1.Stop();
        ingameBg2.Stop();
    }
    /// <summary>The next one begins anew, and only one may be heard.</summary>
    public void Dispose()
    {
        bgHomeMusic.Stop();
        PauseSound();
    }
    public void ResumeSound() { if (isPlayMusicHome) PlayBgHomeMusic(isplayBgSound); else PlayIngameMusic(isplayBgSound); }
}
