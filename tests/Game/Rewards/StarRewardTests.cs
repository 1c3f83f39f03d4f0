namespace Tolvane.QV.Tests;

public sealed class StarRewardTests : TestHost
{
    static StarRewardManager Rewards => StarRewardManager.GetInstance();
    static Button[] Open => [.. Engine.FindAll<Button>().Where(static button => button.Text == "claim")];

    [Fact]
    public void EveryTierIsGivenOnce()
    {
        Ringwall.Register();
        FirstHero.Give();
        for (var stage = 1; stage <= 4; stage++)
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
        Assert.Equal(2, Rewards.GetNumbNotifi());
        var gems = Player.diamond;
        Player.Tutorial = 1;
        MainController.GetInstance().ShowPopupStarReward();
        Engine.Play(1);
        Assert.Equal(2, Open.Length);
        var second = Open[1];
        second.Click();
        second.Click();
        Assert.Equal((gems + 5, 1, 0), (Player.diamond, Rewards.GetNumbNotifi(), Rewards.GetCurrentStarReward()));
        Engine.Play(1);
        Restart();
        Assert.False(Rewards.ClaimStarReward(2));
        Assert.Equal((gems + 5, 1), (Player.diamond, Rewards.GetNumbNotifi()));
        Assert.Empty(Log.Errors);
    }

    [Theory, InlineData(1), InlineData(2)]
    public void TheFirstCardsAreThoseOfTheChosenHero(int hero)
    {
        Player.mainHero = hero;
        var tier = DesignAsset.Get<StarRewardAssetData>().listStarRewardModel[1];
        Assert.Contains(new(BonusItems.BonusItemType.MainHero, 10, hero, 1), StarRewardManager.GetGifts(tier));
    }
}
