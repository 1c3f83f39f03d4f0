namespace Tolvane.QV.Frame;

/// <summary>The player's two switches, and the sounds that rules ask for.</summary>
public sealed partial class SoundManager
{
    public bool isPlayMusic = PlayerPreferDefined.MUSIC.Value;
    public bool isPlaySound = PlayerPreferDefined.SOUND.Value;
    public bool isPlayMusicHome;
    int numbCastlAttack;

    public static SoundManager GetInstance() => Singletons.Get<SoundManager>();

    public static void PlaySound(string cue, float volume = 1)
    {
        if (GetInstance().isPlaySound)
            Audio.Play(cue, volume);
    }

    public static void PlaySoundAtPoint(string cue, Node at, float volume = 1)
    {
        if (GetInstance().isPlaySound)
            Audio.Play(cue, volume, at);
    }

    /// <summary>For what is heard where nothing stays.</summary>
    public static void PlaySoundAtPoint(string cue, Vector2 at, float volume = 1)
    {
        if (GetInstance().isPlaySound)
            Audio.PlayAt(cue, at, volume);
    }

    public static void PlayButtonClick() => PlaySound(ButtonClick);

    public static void PlaySoundShoot(CharacterModel? hero, Node at)
    {
        var cue = hero?.characterTypes switch
        {
            CharacterType.Assault => "Seraph",
            CharacterType.Spy => Hero_01_attack_sfx,
            CharacterType.Engineer => "frostimpact",
            _ => null,
        };
        if (cue != null)
            PlaySoundAtPoint(cue, at, 0.5f);
    }

    public static void PlaySoundEnemyDie(Node at) => PlaySoundAtPoint(Devuri_die, at);

    public static void PlayCannonShoot(int cannon)
    {
        if (cannon is 1 or 2)
            PlaySound(Cannon_1, 0.5f);
        else if (cannon is 3 or 4)
            PlaySound(Cannon_ice);
    }

    /// <summary>Three cues in turn; the first hit of a run is heard as the second of them.</summary>
    public void PlaySoundCastleAttack()
    {
        if (!isPlaySound)
            return;
        PlaySound(
            (++numbCastlAttack % 3) switch
            {
                0 => CastleHit1,
                1 => CastleHit2,
                _ => CastleHit3,
            },
            0.5f
        );
    }

    public void PlayBackgroundMusicOutGame()
    {
        isPlayMusicHome = true;
        BgSoundManager.Instance.PlayBgHomeMusic(isPlayMusic);
    }

    public void PlayBackgroundMusicInGame()
    {
        isPlayMusicHome = false;
        BgSoundManager.Instance.PlayIngameMusic(isPlayMusic);
    }

    /// <summary>From the team's arrival until the arena is left; softer in a fight.</summary>
    public void PlayBackgroundMusicPvp(float volume = 1)
    {
        isPlayMusicHome = false;
        BgSoundManager.Instance.PlayIngameMusic(isPlayMusic, volume);
    }

    /// <summary>After the music switch has changed.</summary>
    public void PlayBgMusic()
    {
        if (isPlayMusicHome)
            PlayBackgroundMusicOutGame();
        else
            PlayBackgroundMusicInGame();
    }

    public void PauseSound() => BgSoundManager.Instance.PauseSound();

    public void ResumeSound() => BgSoundManager.Instance.PlayIngameMusic(isPlayMusic);
}
