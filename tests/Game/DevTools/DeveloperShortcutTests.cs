#if DEBUG
using Tolvane.QV.DevTools;

namespace Tolvane.QV.Tests;

public sealed class DeveloperShortcutTests : TestHost
{
    [Fact]
    public void GoToStageMovesForwardAndBack()
    {
        DeveloperShortcuts.GoToStage(36);
        Assert.Equal((new StageId(4, 6), 35 * 3), (StageId.NextToPlay, GameStageManager.GetInstance().GetTotalStar()));
        DeveloperShortcuts.GoToStage(11);
        PlayerManager.GetInstance().FlushRows();
        RestartGame();
        Assert.Equal((new StageId(2, 1), 10 * 3), (StageId.NextToPlay, GameStageManager.GetInstance().GetTotalStar()));
        DeveloperShortcuts.GoToStage(99999);
        Assert.Equal(StageId.Last, StageId.NextToPlay);
    }

    [Fact]
    public void SetLevelsAddsHeroWithGivenLevels()
    {
        var design = Game.GetMainHeroWithId(3)!;
        DeveloperShortcuts.SetLevels(design, 12, 99, 4, 1, 99);
        PlayerManager.GetInstance().FlushRows();
        RestartGame();
        var hero = DeveloperShortcuts.FindOwned(Game.GetMainHeroWithId(3)!)!;
        Assert.Equal(
            (12, hero.evolutionList.Count, 4, hero.skillList[2].maxLevel),
            (hero.level, hero.evolutionLevel, hero.skillList[0].level, hero.skillList[2].level)
        );
        Assert.Equal(1, Game.GetMainHeroWithId(3)!.skillList[0].level);
    }

    [Fact]
    public void ReportedUpgradeCostsMatchPaidCoins()
    {
        var design = Game.GetMainHeroWithId(1)!;
        DeveloperShortcuts.SetLevels(design, 1, 1);
        var hero = DeveloperShortcuts.FindOwned(design)!;
        Player.money = 1e6;
        for (var i = 0; i < 9; i++)
            HeroUpgrade.LevelUpWithCoins(hero);
        Assert.Equal((1e6 - Player.money, 0), DeveloperShortcuts.GetUpgradeCosts(hero));
        Assert.Equal(10, hero.level);
    }
}
#endif
