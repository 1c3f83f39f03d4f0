namespace Tolvane.QV.Home;

/// <summary>The popup with the settings. Each change is applied and saved at once.</summary>
public sealed partial class SettingController : BasePopup
{
    /// <summary>The open settings popup, or null.</summary>
    public static SettingController? instance
    {
        get => field.IfAlive();
        private set;
    }
    static SoundManager Sounds => SoundManager.GetInstance();

    public static void Register()
    {
        MainController.ShowPopupSettings = static () => PopupManager.Open<SettingController>();
        HomeEntries.Register(
            new(HomeSection.Profile, "noto:gear", "settings", MainController.ShowPopupSettings)
            {
                GetStatusText = static () => Texts.Localize("home_sound_language"),
            }
        );
    }

    protected override void OnStart() => instance = this;

    protected override void OnEnable() => ShowFlag();

    readonly Toggle fullScreenSwitch = CreateSwitch(
        PlayerPreferDefined.FULL_SCREEN,
        static on => Screen.IsFullScreen = on
    );

    /// <summary>
    /// Called in every frame. Updates the switch for full screen, because the player can also change the mode with a
    /// key.
    /// </summary>
    protected override void OnFrame()
    {
        if (fullScreenSwitch.IsOn != Screen.IsFullScreen)
            fullScreenSwitch.SetSilently(Screen.IsFullScreen);
    }

    static Toggle CreateSwitch(Stored<bool> option, Action<bool>? changed = null) =>
        new(option.Value)
        {
            ClickCue = "",
            Changed = on =>
            {
                option.Value = on;
                changed?.Invoke(on);
                SoundManager.PlayButtonClick();
            },
        };

    IEnumerable<Widget> CreateSwitches()
    {
        yield return CreateLine(
            "noto:level-slider",
            "settings_volume",
            new Slider(1, PlayerPreferDefined.VOLUME.Value)
            {
                Width = 400,
                Changed = static loudness => Audio.Volume = PlayerPreferDefined.VOLUME.Value = loudness,
            }
        );
        yield return CreateLine(
            "noto:speaker-high-volume",
            "settings_sound",
            CreateSwitch(PlayerPreferDefined.SOUND, static on => Sounds.isPlaySound = on)
        );
        yield return CreateLine(
            "noto:musical-notes",
            "settings_music",
            CreateSwitch(PlayerPreferDefined.MUSIC, ChangeMusic)
        );
        yield return CreateLine("noto:desktop-computer", "settings_full_screen", fullScreenSwitch);
        yield return CreateLine(
            "noto:film-frames",
            "settings_frames",
            CreateSwitch(
                PlayerPreferDefined.HIGH_FRAME_RATE,
                static _ => Time.TargetFrameRate = PlayerPreferDefined.FrameRate
            )
        );
        yield return CreateLine(
            "noto:sun-behind-rain-cloud",
            "settings_weather",
            CreateSwitch(PlayerPreferDefined.WEATHER, static on => SceneAmbience.IsWeatherEnabled = on)
        );
        // Saving power is useful only in endless battles, which can run unattended for a long time.
        if (Scenes.IsRegistered(GameDataManager.EndlessScene))
            yield return CreateLine(
                "noto:battery",
                "settings_battery",
                CreateSwitch(PlayerPreferDefined.AUTO_SAFE_MODE)
            );
        yield return CreateLine("noto:collision", "settings_damage", CreateSwitch(PlayerPreferDefined.SHOW_DAMAGE));
    }

    static void ChangeMusic(bool on)
    {
        Sounds.isPlayMusic = on;
        if (on)
            Sounds.PlayBgMusic();
        else
            Sounds.PauseSound();
    }
}
