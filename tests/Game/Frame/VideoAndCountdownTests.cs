namespace Tolvane.QV.Tests;

public sealed class VideoAndCountdownTests : TestHost
{
    readonly VideoButton button = new(AdsSource.City_Tax, "claim");
    readonly VideoButton other = new(AdsSource.City_Tax, "claim");
    readonly List<string> rewards = [];

    public VideoAndCountdownTests()
    {
        button.Watched = () => rewards.Add("mine");
        other.Watched = () => rewards.Add("other's");
        Scenes.Current.Add(new Canvas { Children = [new Column { Children = [button, other] }] });
    }

    [Theory]
    [InlineData("watched", false, "mine"), InlineData("watched", true, "mine"), InlineData("skipped", false, "")]
    public void VideoRewardsOnlyButtonThatStartedIt(string answer, bool closesFirst, string expected)
    {
        ServicePrompts.AutoAnswer = _ => answer;
        Ads.Instance.Video.ClosesBeforeReward = closesFirst;
        button.Click();
        button.Click();
        Assert.Equal((0, true), (Time.Scale, button.IsBusy));
        Engine.Play(1);
        Assert.Equal(expected, string.Join(' ', rewards));
        Assert.Equal((1, false, true), (Time.Scale, button.IsBusy, button.IsInteractable));
        Assert.Equal(rewards.Count, PlayerManager.GetInstance().gameStatsDBModel.todayAdsReward);
        Assert.Null(PopupManager.Top);
    }

    [Fact]
    public void VideoButtonStaysDisabledWhenHandlerDisablesIt()
    {
        button.Watched = () => button.IsInteractable = false;
        button.Click();
        Engine.Play(1);
        Assert.False(button.IsInteractable);
    }

    [Fact]
    public void GameContinuesAfterErrorInReward()
    {
        button.Watched = static () => throw new InvalidOperationException();
        button.Click();
        Engine.Play(1);
        Assert.Equal((1, false), (Time.Scale, button.IsBusy));
    }

    [Fact]
    public void FallbackVideoIsUsedWhenFirstIsUnavailable()
    {
        Ads.Instance.Video.IsAvailable = false;
        button.Click();
        Engine.Play(1);
        Assert.Equal(["mine"], rewards);
    }

    [Fact]
    public void MessageIsShownWhenNoVideoIsAvailable()
    {
        Ads.Instance.Video.IsAvailable = false;
        Ads.Instance.FallbackVideo.IsAvailable = false;
        button.Click();
        Engine.Play(0.5);
        Assert.Contains(
            Engine.FindAll<Label>(),
            static label => label.Text == "ads_failed" && label.VisibleLetterCount == int.MaxValue
        );
        Engine.Play(1.5);
        Assert.Null(PopupManager.Top);
        Assert.Equal((1, false, 0), (Time.Scale, button.IsBusy, rewards.Count));
    }

    [Fact]
    public void CountdownEndsOnceEvenAfterBeingHidden()
    {
        var endCount = 0;
        var label = new CountDown { Ended = () => endCount++, SecondsLeft = 90_061 };
        Scenes.Current.Add(new Canvas { Children = [label] });
        List<string> texts = [];
        foreach (var left in (int[])[90_061, 3_661, 61, 5])
        {
            label.SecondsLeft = left;
            texts.Add(label.DisplayedText);
        }
        Assert.Equal(["1 天 1 小时", "01:01:01", "01:01", "05"], texts);
        Time.Pause();
        Engine.Play(2.5);
        Assert.Equal("03", label.DisplayedText);
        label.Active = false;
        Engine.Play(5);
        Assert.Equal(0, endCount);
        label.Active = true;
        Engine.Play(3);
        Assert.Equal(("00", 1), (label.DisplayedText, endCount));
    }

    /// <summary>
    /// Sets the shortest possible time. If the countdown ended at once, the shop would crash, because it sets the
    /// remaining time again whenever the countdown ends.
    /// </summary>
    [Fact]
    public void CountdownNeverEndsBeforeTimeIsUp()
    {
        var endCount = 0;
        var label = new CountDown { Ended = () => endCount++ };
        Scenes.Current.Add(new Canvas { Children = [label] });
        label.SecondsLeft = TimeSpan.FromTicks(1).TotalSeconds;
        Assert.Equal(0, endCount);
        Engine.Play(0.1);
        Assert.Equal(1, endCount);
    }
}
