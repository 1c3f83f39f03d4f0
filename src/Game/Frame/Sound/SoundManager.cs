namespace Tolvane.QV.Frame;

/// <summary>Plays sound effects and music, if the player has turned them on.</summary>
public sealed partial class SoundManager
{
    /// <summary>Whether music is on.</summary>
    public bool isPlayMusic = PlayerPreferDefined.MUSIC.Value;

    /// <summary>Whether sound effects are on.</summary>
    public bool isPlaySound = PlayerPreferDefined.SOUND.Value;

    /// <summary>Whether the music for the screens outside of battles is in use.</summary>
    public bool isPlayMusicHome;
    int numbCastlAttack;

    public static SoundManager GetInstance() => Singletons.Get<SoundManager>();

    /// <summary>Plays a sound effect.</summary>
    /// <param name="cue">The name of the sound.</param>
    public static void PlaySound(string cue, float volume = 1)
    {
        if (GetInstance().isPlaySound)
            Audio.Play(cue, volume);
    }

    /// <summary>Plays a sound effect that follows the position of a node.</summary>
    public static void PlaySoundAtPoint(string cue, Node source, float volume = 1)
    {
        if (GetInstance().isPlaySound)
            Audio.Play(cue, volume, source);
    }

    /// <summary>Plays a sound effect at a fixed position. Use it if the source of the sound may disappear.</summary>
    public static void PlaySoundAtPoint(string cue, Vector2 position, float volume = 1)
    {
        if (GetInstance().isPlaySound)
            Audio.PlayAt(cue, position, volume);
    }

    public static void PlayButtonClick() => PlaySound(ButtonClick);

    /// <summary>Plays the shot of a hero, depending on the hero's class.</summary>
    public static void PlaySoundShoot(CharacterModel? hero, Node source)
    {
        var cue = hero?.characterTypes switch
        {
            CharacterType.Assault => "Seraph",
            CharacterType.Spy => Hero_01_attack_sfx,
            CharacterType.Engineer => "frostimpact",
            _ => null,
        };
        if (cue != null)
            PlaySoundAtPoint(cue, source, 0.5f);
    }

    public static void PlaySoundEnemyDie(Node source) => PlaySoundAtPoint(Devuri_die, source);

    /// <summary>Plays a shot of a cannon.</summary>
    public static void PlayCannonShoot(BulletType shot)
    {
        if (shot == BulletType.FrozenBeam)
            PlaySound(Cannon_ice);
        else
            PlaySound(Cannon_1, 0.5f);
    }

    /// <summary>Plays the sound of a hit on the castle. Three different sounds alternate.</summary>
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

    /// <summary>Plays the music for the screens outside of battles.</summary>
    public void PlayBackgroundMusicOutGame()
    {
        isPlayMusicHome = true;
        BgSoundManager.Instance.PlayBgHomeMusic(isPlayMusic);
    }

    /// <summary>Plays the music for battles.</summary>
    public void PlayBackgroundMusicInGame()
    {
        isPlayMusicHome = false;
        BgSoundManager.Instance.PlayIngameMusic(isPlayMusic);
    }

    /// <summary>
    /// Plays the music for the arena, where players fight against each other. The volume ranges from 0 to 1.
    /// </summary>
    public void PlayBackgroundMusicPvp(float volume = 1)
    {
        isPlayMusicHome = false;
        BgSoundManager.Instance.PlayIngameMusic(isPlayMusic, volume);
    }

    /// <summary>Updates the music after the player has turned it on or off.</summary>
    public void PlayBgMusic()
    {
        if (isPlayMusicHome)
            PlayBackgroundMusicOutGame();
        else
            PlayBackgroundMusicInGame();
    }

    /// <summary>Stops the music, for example while a battle is paused.</summary>
    public void PauseSound() => BgSoundManager.Instance.PauseSound();

    /// <summary>Plays the music for battles again.</summary>
    public void ResumeSound() => BgSoundManager.Instance.PlayIngameMusic(isPlayMusic);
}
