namespace Tolvane.QV.Tests;

public sealed class WaitingTests : TestHost
{
    readonly VideoButton button = new(AdsSource.City_Tax, "claim");
    readonly VideoButton other = new(AdsSource.City_Tax, "claim");
    readonly List<string> given = [];

    public WaitingTests()
    {
        button.Watched = () => given.Add("mine");
        other.Watched = () => given.Add("other's");
        Scenes.Current.Add(new Canvas { Children = [new Column { Children = [button, other] }] });
    }

    [Theory]
    [InlineData("watched", false, "mine"), InlineData("watched", true, "mine"), InlineData("skipped", false, "")]
    public void AVideoPaysWhoStartedItAndFreesTheButton(string answer, bool closesFirst, string expected)
    {
        ServicePrompts.AutoAnswer = _ => answer;
        Ads.Instance.Video.ClosesBeforeReward = closesFirst;
        button.Click();
        button.Click();
        Assert.Equal((0, true), (Time.Scale, button.Busy));
        Engine.Play(1);
        Assert.Equal(expected, string.Join(' ', given));
        Assert.Equal((1, false, true), (Time.Scale, button.Busy, button.Interactable));
        Assert.Equal(given.Count, PlayerManager.GetInstance().gameStatsDBModel.todayAdsReward);
        Assert.Null(PopupManager.Top);
    }

    [Fact]
    public void WhatCanBeHadOnceStaysOff()
    {
        button.Watched = () => button.Interactable = false;
        button.Click();
        Engine.Play(1);
        Assert.False(button.Interactable);
    }

    [Fact]
    public void ASecondNetworkHelpsOut()
    {
        Ads.Instance.Video.IsAvailable = false;
        button.Click();
        Engine.Play(1);
        Assert.Equal(["mine"], given);
    }

    [Fact]
    public void WithoutAVideoThePlayerIsToldAndMayTryAgain()
    {
        Ads.Instance.Video.IsAvailable = false;
        Ads.Instance.FallbackVideo.IsAvailable = false;
        button.Click();
        Engine.Play(0.5);
        Assert.Contains(Engine.FindAll<Label>(), static label => label.Text == "ads_failed");
        Engine.Play(1.5);
        Assert.Null(PopupManager.Top);
        Assert.Equal((1, false, 0), (Time.Scale, button.Busy, given.Count));
    }

    [Fact]
    public void ACountDownEndsOnceAlsoWhileItWasHidden()
    {
        var ends = 0;
        var label = new CountDown { Ended = () => ends++, Left = 90_061 };
        Scenes.Current.Add(new Canvas { Children = [label] });
        List<string> read = [];
        foreach (var left in (int[])[90_061, 3_661, 61, 5])
        {
            label.Left = left;
            read.Add(label.DisplayedText);
        }
        Assert.Equal(["1 天 1 小时", "01:01:01", "01:01", "05"], read);
        Time.Pause();
        Engine.Play(2.5);
        Assert.Equal("03", label.DisplayedText);
        label.Active = false;
        Engine.Play(5);
        Assert.Equal(0, ends);
        label.Active = true;
        Engine.Play(3);
        Assert.Equal(("00", 1), (label.DisplayedText, ends));
    }
}
