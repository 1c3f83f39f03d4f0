namespace Tolvane.QV.Tests;

public sealed class SplashTests : TestHost
{
    public SplashTests() => Ringwall.Register();

    static void OpenSplash(double seconds = 3)
    {
        Scenes.LoadNow(SplashController.Scene);
        Engine.Play(seconds);
    }

    /// <summary>Saves a player who has completed the tutorials, then restarts the game.</summary>
    static void RestartAsReturningPlayer(Action<PlayerDataModel>? change = null)
    {
        Player.Tutorial = 10;
        Player.lastTimePlay = "03/15/2024 10:00:00";
        change?.Invoke(Player);
        RestartGame();
    }

    static Button StartButton => Engine.FindAll<PrimaryButton>().Single(b => b.Text == "tap_play");

    [Fact]
    public void NewPlayerStartsInTutorial()
    {
        OpenSplash(4);
        Assert.Equal("TutorialScene", Scenes.CurrentName);
        Assert.Equal(1, Player.loginDay);
        Assert.Empty(Log.Errors);
    }

    /// <summary>On a slow computer, the first step of loading may take seconds, in which the window doesn't change.</summary>
    [Theory, InlineData(1 / 60f), InlineData(0.25f)]
    public void TitleIsVisibleBeforeLoadingBegins(float frame)
    {
        Scenes.LoadNow(SplashController.Scene);
        var title = Engine.Find<SplashController>()!.Node.ChildNodes[0];
        var bar = Engine.FindAll<ProgressBar>().Single();
        var drawnAlpha = 0f;
        for (; bar.Value == 0; Engine.Step(frame))
            drawnAlpha = title.Alpha;
        Assert.Equal(1, drawnAlpha);
    }

    [Fact]
    public void ReturningPlayerStartsAtHome()
    {
        RestartAsReturningPlayer();
        OpenSplash(2);
        Assert.Equal(SplashController.Scene, Scenes.CurrentName);
        Input.Tap(StartButton);
        Engine.Play(4);
        Assert.Equal(GameDataManager.HomeScene, Scenes.CurrentName);
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void ReopenedSplashReloadsPlayerButKeepsMainController()
    {
        RestartAsReturningPlayer();
        OpenSplash(2);
        var main = MainController.GetInstance();
        var castle = CastleManager.GetInstance();
        var quests = DailyQuestManager.GetInstance();
        PlayerManager.GetInstance().ds.connection.Execute("update PlayerDataModel set money = 4711");
        PopupManager.Open<SettingController>();
        OpenSplash(2);
        Assert.Equal(4711, Player.money);
        Assert.Null(PopupManager.Top);
        Assert.Same(main, Assert.Single(Engine.FindAll<MainController>()));
        Assert.NotSame(castle, CastleManager.GetInstance());
        Assert.NotSame(quests, DailyQuestManager.GetInstance());
        Assert.True(StartButton.IsInteractable);
    }

    /// <summary>Opens the title screen and returns the error that prevents the game from being loaded, or null.</summary>
    static Exception? GetLoadingError()
    {
        Exception? error = null;
        SplashController.LoadingFailed = e => error = e;
        OpenSplash();
        SplashController.LoadingFailed = null;
        return error;
    }

    [Fact]
    public void MissingDataFileIsReported()
    {
        var content = Device.ContentFolder;
        // Load the font from the real folder, because it is read only once.
        Font.MeasureWidth("0", 1);
        try
        {
            Device.ContentFolder = Device.DataFolder;
            Assert.Contains("gameCharacters", GetLoadingError()?.Message);
        }
        finally
        {
            Device.ContentFolder = content;
        }
    }

    [Fact]
    public void ErrorWhileOpeningSaveIsReported()
    {
        // No path can contain this character, so opening the save throws an unexpected exception.
        Device.DataFolder += "\0";
        Assert.IsType<ArgumentException>(GetLoadingError());
    }

    [Fact]
    public void DamagedSaveIsReportedOnSplashScreen()
    {
        File.WriteAllText(Path.Combine(Device.DataFolder, "gamedata2.sqlite"), new string('x', 5000));
        OpenSplash(4);
        Assert.Contains(Engine.FindAll<Label>(), label => label.Text == "save_lost");
    }

    [Theory]
    [InlineData("", "", "Chinese", "zh")]
    [InlineData("Brazilians", "de", "Brazilians", "pt")]
    [InlineData("Klingon", "", "Chinese", "zh")]
    [InlineData("English", "", "English", "en")]
    [InlineData("", "de-AT", "German", "de")]
    [InlineData("", "pt-BR", "Brazilians", "pt")]
    [InlineData("", "tlh", "English", "en")]
    public void LanguageComesFromSettingsOrComputer(
        string stored,
        string computer,
        string expectedSetting,
        string expectedCode
    )
    {
        Device.Language = computer;
        Settings.Set("save_language", stored);
        OpenSplash(0.1);
        Assert.Equal((expectedSetting, expectedCode), (Settings.Find("save_language"), Texts.Language));
    }

    [Theory]
    [InlineData(2048, 30, 0)]
    [InlineData(2049, 60, 1)]
    public void FrameRateIsLowerOnDevicesWithLittleMemory(int memory, int frames, int expectedSetting)
    {
        SplashController.SetFrameRate(memory);
        Assert.Equal((frames, expectedSetting), (Time.TargetFrameRate, Stored.ForComputer("HIGH_FRAME_RATE", 1).Value));
    }

    [Theory]
    [InlineData(3, 5, 11, 9, 0)]
    [InlineData(1, 5, 11, 5, 1)]
    [InlineData(4, 2, 11, 2, 1)]
    [InlineData(1, 9, 11, 9, 0)]
    // These players haven't reached the second weapon or the second hero yet, so they need the tutorials.
    [InlineData(3, 3, 5, 3, 1)]
    [InlineData(3, 5, 9, 5, 1)]
    // This player closed the game after unlocking the cannons.
    [InlineData(3, 8, 31, 8, 1)]
    public void ExperiencedPlayersSkipTutorials(
        int loginDay,
        int tutorialStep,
        int wonStages,
        int expectedStep,
        int expectedReady
    )
    {
        Stored.ForPlayer("ReadyTutorial").Value = 1;
        var player = new PlayerDataModel
        {
            loginDay = loginDay,
            Tutorial = tutorialStep,
            zoneID = StageId.FromNumber(wonStages).Zone,
            stageID = StageId.FromNumber(wonStages).Stage,
        };
        SplashController.SkipTutorialsIfExperienced(player);
        Assert.Equal((expectedStep, expectedReady), (player.Tutorial, Stored.ForPlayer("ReadyTutorial").Value));
    }
}
