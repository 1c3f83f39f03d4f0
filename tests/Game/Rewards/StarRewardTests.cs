namespace Tolvane.QV.Tests;

public sealed class StarRewardTests : TestHost
{
    static StarRewardManager Manager => StarRewardManager.GetInstance();
    static Button[] ClaimButtons => [.. Engine.FindAll<Button>().Where(static button => button.Text == "claim")];

    [Fact]
    public void StarRewardIsClaimedOncePerTier()
    {
        Ringwall.Register();
        FirstHero.GiveIfMissing();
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
        Assert.Equal(2, Manager.GetClaimableCount());
        var gems = Player.diamond;
        Player.Tutorial = 1;
        MainController.GetInstance().ShowPopupStarReward();
        Engine.Play(1);
        Assert.Equal(2, ClaimButtons.Length);
        var second = ClaimButtons[1];
        second.Click();
        second.Click();
        Assert.Equal((gems + 5, 1, 0), (Player.diamond, Manager.GetClaimableCount(), Manager.GetCurrentStarReward()));
        Engine.Play(1);
        RestartGame();
        Assert.False(Manager.ClaimStarReward(2));
        Assert.Equal((gems + 5, 1), (Player.diamond, Manager.GetClaimableCount()));
        Assert.Empty(Log.Errors);
    }

    [Theory, InlineData(1), InlineData(2)]
    public void FirstStarRewardContainsCardsOfChosenHero(int hero)
    {
        Player.mainHero = hero;
        var tier = DesignAsset.Get<StarRewardAssetData>().listStarRewardModel[1];
        Assert.Contains(new(BonusItems.BonusItemType.MainHero, 10, hero, 1), StarRewardManager.GetGifts(tier));
    }
}
