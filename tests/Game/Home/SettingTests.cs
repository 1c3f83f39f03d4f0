using Tolvane.QV.DevTools;

namespace Tolvane.QV.Tests;

public sealed class SettingTests : TestHost
{
    public SettingTests()
    {
        Ringwall.Register();
        Scenes.Current.Attach(new EmptyScene());
    }

    static SettingController OpenSettings()
    {
        PopupManager.Open<SettingController>();
        Engine.Play(0.5);
        return SettingController.instance!;
    }

    [Fact]
    public void EverySwitchTogglesAndStoresItsSetting()
    {
        Device.FixedTime = new(2026, 12, 24);
        OpenSettings();
        var switches = Engine.FindAll<Toggle>().ToArray();
        string[] keys =
        [
            "sound_enabled",
            "music_enabled",
            "FullScreen",
            "HIGH_FRAME_RATE",
            "Snow_FX",
            "Auto_SafeMode",
            "SHOW_DAMAGE",
        ];
        Assert.Equal(keys.Length, switches.Length);
        for (var i = 0; i < keys.Length; i++)
        {
            var on = switches[i].IsOn;
            Input.Tap(switches[i]);
            Assert.Equal((!on, !on), (switches[i].IsOn, Stored.ForComputer(keys[i], on).Value));
            Input.Tap(switches[i]);
            Assert.Equal((on, on), (switches[i].IsOn, Stored.ForComputer(keys[i], !on).Value));
        }
    }

    [Fact]
    public void WeatherSwitchShowsCurrentState()
    {
        foreach (var on in (bool[])[true, false])
        {
            OpenSettings();
            var weather = Engine
                .FindAll<GroupBox>()
                .Single(static line => line.Find<Label>()?.Text == "settings_weather")
                .Find<Toggle>()!;
            Assert.Equal((on, on), (weather.IsOn, SceneAmbience.IsWeatherEnabled));
            Input.Tap(weather);
            Assert.Equal(!on, SceneAmbience.IsWeatherEnabled);
            RestartGame();
        }
    }

    [Theory]
    [InlineData("Brazilians", "pt", "Mudar", "Ajustes")]
    [InlineData("French", "fr", "Changer", "Réglages")]
    public void ChosenLanguageIsAppliedAndPreselected(string name, string code, string buttonText, string title)
    {
        var settings = OpenSettings();
        settings.ShowPopupLanguage();
        var languages = Engine.Find<PopupChangeLanguage>()!;
        languages.OnChangeLanguage(name);
        Assert.Contains(Engine.FindAll<Label>(), label => label.Text == buttonText);
        languages.ApplyLanguage();
        Assert.Equal((name, code), (Settings.Find("save_language"), Texts.Language));
        Assert.Equal(title, Texts.Localize("settings"));
        settings.ShowPopupLanguage();
        Assert.Contains(Engine.FindAll<Label>(), label => label.Text == buttonText);
    }

    [Fact]
    public void BackKeyClosesLanguagesBeforeSettings()
    {
        OpenSettings().ShowPopupLanguage();
        PressBack();
        Assert.IsType<SettingController>(PopupManager.Top);
        PressBack();
        Assert.Null(PopupManager.Top);
    }

    [Fact]
    public void SettingsShowOnlyHttpsLinks()
    {
        List<Uri> opened = [];
        var browser = Device.BrowserOpener;
        Device.BrowserOpener = opened.Add;
        try
        {
            AppContext.SetData("Ringwall.SocialPage", "http://example.org");
            AppContext.SetData("Ringwall.SupportSite", "https://example.org");
            var links = OpenSettings()
                .Node.FindAll<Button>()
                .Where(static button => button.Text is "settings_page" or "settings_support")
                .ToArray();
            Assert.Single(links).Click();
            Assert.Equal(
                $"/GameService2/Support.jsp?deviceId={GameServer.PublicId}&clientType=1&deviceName={Uri.EscapeDataString(Device.Name)}",
                Assert.Single(opened).PathAndQuery
            );
        }
        finally
        {
            Device.BrowserOpener = browser;
            AppContext.SetData("Ringwall.SocialPage", null);
            AppContext.SetData("Ringwall.SupportSite", null);
        }
    }

    [Theory]
    [InlineData("home/me")]
    [InlineData("home/heroes")]
    [InlineData("progression/castle")]
    [InlineData("shop/packs")]
    [InlineData("upgrades/research")]
    public void OpenPageIsTranslatedWhenLanguageChanges(string page)
    {
        Gallery.Load().Single(sample => sample.Name == page).Open(Device.DataFolder);
        Texts.SetLanguage("en");
        Engine.Play(1.2);
        Assert.Contains(
            Engine.FindAll<HomeTabUI>(),
            static tab => tab.Node is { ActiveInHierarchy: true, ChildNodes.Count: > 0 }
        );
        var shown = Engine
            .FindAll<Label>()
            .Where(static label => label.ActiveInHierarchy && !label.IsLiteral)
            .Select(static label => label.DisplayedText);
        Assert.DoesNotContain(shown, static text => text.Any(static letter => letter is >= '\u4E00' and <= '\u9FFF'));
    }
}
