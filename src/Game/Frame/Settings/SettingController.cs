namespace Tolvane.QV.Frame;

/// <summary>The player's options. Each switch acts and is kept at once.</summary>
public sealed partial class SettingController : Component
{
    readonly Toggle _tgSound, _tgMusic, _toggleFrameRate, _tgSnowEffect, _tgSafeMode, _lblShowTextDamage;

    public static SettingController? instance { get => field.Alive(); private set; }
    static SoundManager Sounds => SoundManager.GetInstance();

    SettingController()
    {
        _tgSound = Switch(Sounds.isPlaySound, OnChangeSound);
        _tgMusic = Switch(Sounds.isPlayMusic, OnChangeMusic);
        _toggleFrameRate = Switch(IsOn(PlayerPreferDefined.HIGH_FRAME_RATE), () => OnToggleFrameRateChanged(_toggleFrameRate!.On));
        _tgSnowEffect = Switch(IsOn(PlayerPreferDefined.SNOW_FX), OnChangeSnow);
        _tgSafeMode = Switch(IsOn(PlayerPreferDefined.AUTO_SAFE_MODE), OnChangeSafeMode);
        _lblShowTextDamage = Switch(IsOn(PlayerPreferDefined.SHOW_DAMAGE), OnButtonShowDamageClicked);
    }
    static Toggle Switch(bool on, Action changed) => new(on) { Cue = "", Changed = _ => changed() };
    static bool IsOn(string key) => Settings.GetInt(key, 1) == 1;

    protected override void OnStart() => instance = this;
    protected override void OnEnable() => ShowFlag();

    public void OnChangeSound()
    {
        Sounds.isPlaySound = Keep("sound_enabled", !Sounds.isPlaySound, _tgSound);
        SoundManager.PlayButtonClick();
    }
    public void OnChangeMusic()
    {
        Sounds.isPlayMusic = Keep("music_enabled", !Sounds.isPlayMusic, _tgMusic);
        if (Sounds.isPlayMusic) Sounds.PlayBgMusic(); else Sounds.PauseSound();
        SoundManager.PlayButtonClick();
    }
    public void OnToggleFrameRateChanged(bool high)
    {
        Keep(PlayerPreferDefined.HIGH_FRAME_RATE, high, _toggleFrameRate);
        Time.TargetFrameRate = high ? 60 : 30;
        SoundManager.PlayButtonClick();
    }
    public void OnChangeSnow() => SnowEffect.Show(Flip(PlayerPreferDefined.SNOW_FX, _tgSnowEffect));
    public void OnChangeSafeMode() => Flip(PlayerPreferDefined.AUTO_SAFE_MODE, _tgSafeMode);
    /// <summary>Battles show the numbers for any value but 0, so the first press always ends with 0 then.</summary>
    public void OnButtonShowDamageClicked()
    {
        Keep(PlayerPreferDefined.SHOW_DAMAGE, Settings.GetInt(PlayerPreferDefined.SHOW_DAMAGE, 1) == 0, _lblShowTextDamage);
        SoundManager.PlayButtonClick();
    }

    static bool Flip(string key, Toggle mark)
    {
        SoundManager.PlayButtonClick();
        return Keep(key, !IsOn(key), mark);
    }
    static bool Keep(string key, bool on, Toggle mark)
    {
        Settings.SetInt(key, on ? 1 : 0);
        Settings.Save();
        mark.SetSilently(on);
        return on;
    }

    public void CloseAction() => Get<PopupController>()?.ClosePopup();
}
