namespace Tolvane.QV.Frame;

/// <summary>The player's options. Each switch acts and is kept at once.</summary>
public sealed partial class SettingController : BasePopup
{
    readonly Toggle _tgSound, _tgMusic, _toggleFrameRate, _tgSnowEffect, _tgSafeMode, _lblShowTextDamage;

    public static SettingController? instance { get => field.Alive(); private set; }
    static SoundManager Sounds => SoundManager.GetInstance();

    public SettingController()
    {
        _tgSound = Switch(Sounds.isPlaySound, OnChangeSound);
        _tgMusic = Switch(Sounds.isPlayMusic, OnChangeMusic);
        _toggleFrameRate = Switch(PlayerPreferDefined.HIGH_FRAME_RATE.Value, () => OnToggleFrameRateChanged(_toggleFrameRate!.On));
        _tgSnowEffect = Switch(SnowEffect.Wanted, OnChangeSnow);
        _tgSafeMode = Switch(PlayerPreferDefined.AUTO_SAFE_MODE.Value, OnChangeSafeMode);
        _lblShowTextDamage = Switch(PlayerPreferDefined.SHOW_DAMAGE.Value, OnButtonShowDamageClicked);
    }
    public static void Register() => HomeEntries.Register(
        new(HomePlace.Me, "noto:gear", "settings", static () => MainController.GetInstance().ShowPopupSettings()) { State = static () => Texts.Of("home_sound_language") });

    static Toggle Switch(bool on, Action changed) => new(on) { Cue = "", Changed = _ => changed() };

    protected override void OnStart() => instance = this;
    protected override void OnEnable() => ShowFlag();

    public void OnChangeSound()
    {
        Sounds.isPlaySound = Keep(PlayerPreferDefined.SOUND, !Sounds.isPlaySound, _tgSound);
        SoundManager.PlayButtonClick();
    }
    public void OnChangeMusic()
    {
        Sounds.isPlayMusic = Keep(PlayerPreferDefined.MUSIC, !Sounds.isPlayMusic, _tgMusic);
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
    public void OnButtonShowDamageClicked() => Flip(PlayerPreferDefined.SHOW_DAMAGE, _lblShowTextDamage);

    static bool Flip(Stored<bool> option, Toggle mark)
    {
        SoundManager.PlayButtonClick();
        return Keep(option, !option.Value, mark);
    }
    static bool Keep(Stored<bool> option, bool on, Toggle mark)
    {
        option.Value = on;
        mark.SetSilently(on);
        return on;
    }
}
