namespace Tolvane.QV.Tests;

/// <summary>The free rewards for waiting, videos and stars.</summary>
public sealed class FreeRewardTests : TestHost
{
    public FreeRewardTests()
    {
        Ringwall.Register();
        Player.Tutorial = 9;
        Player.zoneID = 3;
    }

    static void SkipTime(double seconds)
    {
        Device.FixedTime = Device.Now.AddSeconds(seconds);
        RestartGame();
        Ringwall.Register();
    }

    [Fact]
    public void FreeCoinsBecomeClaimableAfterEachWait()
    {
        var coins = FreeStuffManager.All[0];
        var expectedCoins = Player.money;
        foreach (var (wait, reward) in (ReadOnlySpan<(int, int)>)[(0, 200), (360, 400), (540, 4000), (180, 200)])
        {
            if (wait > 0)
            {
                SkipTime(wait - 5);
                Assert.Empty(FreeStuffManager.GetInstance().ClaimNext(coins));
                SkipTime(6);
            }
            Assert.Single(FreeStuffManager.GetInstance().ClaimNext(coins));
            expectedCoins += reward * 4;
            Assert.Equal(expectedCoins, Player.money);
        }
    }

    [Fact]
    public void VideoMilestoneIsPaidOnce()
    {
        var first = VideoMilestones.All[0];
        var gems = Player.diamond;
        Assert.Empty(VideoMilestones.Claim(first));
        PlayerManager.GetInstance().gameStatsDBModel.totalAdsReward = first.star;
        PlayerManager.GetInstance().SaveGameStats();
        Assert.Equal((1, first), (VideoMilestones.ClaimableCount, VideoMilestones.NextGift));
        Assert.Single(VideoMilestones.Claim(first));
        SkipTime(1);
        Assert.Empty(VideoMilestones.Claim(VideoMilestones.All[0]));
        Assert.Equal((gems + 10, 0), (Player.diamond, VideoMilestones.ClaimableCount));
    }

    [Theory]
    [InlineData(1, 9, 500, 0)]
    [InlineData(2, 3, 100, 3700)]
    [InlineData(2, 10, 100, 7500)]
    [InlineData(3, 3, 500, 27000)]
    [InlineData(11, 3, 500, 0)]
    public void HeroesEarnCoinsWhilePlayerIsAway(int zone, int stage, int minutes, int coins)
    {
        Player.zoneID = zone;
        Player.stageID = stage;
        Stored.ForPlayer("OflineMinutes").Value = minutes;
        Assert.Equal(coins, OfflineCoinManager.Earnings.Amount);
        var coinsBefore = Player.money;
        OfflineCoinManager.Claim(2);
        OfflineCoinManager.Claim(2);
        Assert.Equal(coinsBefore + coins * 2, Player.money);
    }

    [Fact]
    public void StarVaultPaysAllReachedMilestones()
    {
        for (var stage = 1; stage <= 10; stage++)
            GameStageManager
                .GetInstance()
                .SaveGameStage(
                    new()
                    {
                        zoneID = 1,
                        stageID = stage,
                        numbStar = 3,
                    }
                );
        Player.zoneID = 10;
        Player.stageID = 1;
        var gems = Player.diamond;
        HomeEntries.Find(Feature.StarLadder)!.Visit();
        Engine.Play(0.5);
        Input.Tap(Engine.FindAll<PrimaryButton>().Last());
        Assert.Equal((4, gems + 20 + 10 + 20 + 30), (Player.starBonus, Player.diamond));
    }
}
