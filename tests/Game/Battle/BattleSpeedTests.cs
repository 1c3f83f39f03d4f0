namespace Tolvane.QV.Tests;

public sealed class BattleSpeedTests : BattleHost
{
    static X2SpeedDBAccess DoubleSpeed => X2SpeedDBAccess.instance!;

    public BattleSpeedTests()
    {
        Player.zoneID = 5;
        Player.stageID = 1;
        StartStage(1, 1);
        Castle.curBlood = Castle.blood = Castle.maxCastleBlood = 1e9;
    }

    [Theory, InlineData("pause"), InlineData("crate"), InlineData("won")]
    public void DoubleSpeedTimeRunsOnlyDuringBattle(string interruption)
    {
        Assert.Equal(300, DoubleSpeed.numbTimeCounter);
        DoubleSpeed.X2Action();
        Engine.Play(9.5);
        Assert.Equal((2, 290), (Time.Scale, DoubleSpeed.numbTimeCounter));
        if (interruption == "pause")
            Battle.OpenPauseMenu();
        else if (interruption == "crate")
            PopupManager.Open<AirdropClaimControl>();
        else
            Battle.gameStatus = GameStatus.Win;
        Engine.Play(20);
        Assert.InRange(DoubleSpeed.numbTimeCounter, 289, 290);
        PopupManager.Top?.Close();
        Assert.Equal(2, Time.Scale);
        DoubleSpeed.X2Action();
        Assert.Equal(1, Time.Scale);
        Assert.Equal(DoubleSpeed.numbTimeCounter, Stored.ForPlayer(GameConstant.X2SPEED_SAVE_KEY).Value);
    }

    [Fact]
    public void DarkZoneDoesNotSlowDownResult()
    {
        var skill = new SkillModel { timeAoeDuration = 60, timeAoeInterval = 0.5f };
        DarkZone.Zone.Create(Camera.Main!, default).GetRequired<DarkZone>().ReaperUsedSkill2(skill, new());
        Assert.Equal(0.5f, Time.Scale);
        Battle.Win();
        Engine.Play(3);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void DoubleSpeedTimeIsSavedWhenBattleIsLeft()
    {
        DoubleSpeed.X2Action();
        Engine.Play(9.5);
        Battle.HomeScene();
        Engine.Play(3);
        Assert.InRange(Stored.ForPlayer(GameConstant.X2SPEED_SAVE_KEY).Value, 285, 291);
    }

    [Fact]
    public void DoubleSpeedEndsWithItsTimeUnlessUnlimited()
    {
        X2SpeedDBAccess.AddTime(-280);
        DoubleSpeed.X2Action();
        Engine.Play(22);
        Assert.Equal((1, 0, false), (Time.Scale, DoubleSpeed.numbTimeCounter, DoubleSpeed.isX2Speed));
        DoubleSpeed.X2Action();
        // With no time left, the button opens a popup that sells more, and the battle is paused.
        IAPMoneyController.Instance().InitializePurchasing();
        Engine.Play(0.5);
        Assert.Equal(0, Time.Scale);
        Engine.Find<PackButton>()!.Click();
        Engine.Play(8);
        Assert.Null(PopupManager.Top);
        Assert.Equal((true, 999_999), (DoubleSpeed.isX2Speed, DoubleSpeed.numbTimeCounter));
    }

    [Theory, InlineData("speed", 2, false), InlineData("taps", 1, true)]
    public void BoostStartsAfterItsVideo(string video, float speed, bool taps)
    {
        MainController.ShowPopupIdleBundleAds!();
        Engine.Play(0.5);
        PopupManager.Top!.Node.FindAll<VideoButton>().ElementAt(video == "speed" ? 0 : 1).Click();
        Engine.Play(1);
        Assert.Equal((speed, taps), (Time.Scale, AutotapControl.instance!.isAutotab));
    }

    [Fact]
    public void EndlessBattleOffersNoVideoForItsFreeSpeed()
    {
        Scenes.LoadNow(GameDataManager.EndlessScene);
        Engine.Play(5);
        AutotapControl.AddTabTime(-AutotapControl.instance!.SecondsLeft);
        AutotapControl.instance!.AutoTapAction();
        Engine.Play(0.5);
        Assert.Single(PopupManager.Top!.Node.FindAll<VideoButton>(), static video => video.ActiveInHierarchy);
    }

    [Fact]
    public void SpeedButtonFactorDependsOnZone()
    {
        StartStage(2, 1);
        Battle.X2SpeedAction();
        Assert.Equal(1.3f, Time.Scale);
        var ended = false;
        Battle.DoSlowMotion(() => ended = true);
        Assert.True(Time.Scale < 0.1f);
        Engine.Play(0.6);
        Assert.Equal((1.3f, true), (Time.Scale, ended));
        Battle.ResetSpeed();
        Assert.Equal(1, Time.Scale);
    }

    /// <summary>Double speed is sold for money, so it must not depend on the free speed-up.</summary>
    [Fact]
    public void DoubleSpeedWorksWithoutFreeSpeedUp()
    {
        RemoteSettingSaveGame.GetInstance().speedX2 = false;
        StartStage(1, 1);
        foreach (var speed in (float[])[2, 1])
        {
            Input.Tap(Engine.Find<SpeedButton>()!);
            Assert.Equal(speed, Time.Scale);
        }
    }

    [Fact]
    public void NextBattleKeepsSpeedSetting()
    {
        foreach (var speed in (float[])[1.5f, 1])
        {
            Battle.X2SpeedAction();
            Battle.ResetSpeed();
            StartStage(1, 1);
            Assert.Equal(speed, Time.Scale);
        }
    }

    [Theory]
    [InlineData("double, button", 2)]
    [InlineData("double, button, double", 1.5f)]
    [InlineData("double, pause, run out", 0)]
    [InlineData("double, pause, run out, continue, run out", 1)]
    [InlineData("crate, double", 0)]
    [InlineData("crate, double, close, run out", 1)]
    public void SpeedIsCorrectWhenPausesAndSpeedButtonsCombine(string steps, float expected)
    {
        X2SpeedDBAccess.AddTime(-299);
        foreach (var step in steps.Split(", "))
        {
            if (step == "double")
                DoubleSpeed.X2Action();
            else if (step == "button")
                Battle.X2SpeedAction();
            else if (step == "pause")
                Battle.OpenPauseMenu();
            else if (step == "run out")
                Engine.Play(2);
            else if (step == "continue")
                PopupManager.Top!.Close();
            else if (step == "crate")
                PopupManager.Open<AirdropClaimControl>();
            else
                PopupManager.Top!.Close();
            Engine.Play(0.1);
        }
        Assert.Equal(expected, Time.Scale);
    }
}
