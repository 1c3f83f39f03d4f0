namespace Tolvane.QV.Tests;

public sealed class SquadTests : ProgressionHost
{
    readonly SquadUI squad;
    static CastleDBModel Castle => CastleManager.GetInstance().curCastleDBModel;

    public SquadTests()
    {
        GiveHeroes(1, 2, 3, 4);
        squad = Show<SquadUI>(SquadUI.Create());
    }

    static void Earn(int stars)
    {
        for (var stage = 1; stars > 0; stage++, stars -= 3)
            GameStageManager
                .GetInstance()
                .SaveGameStage(
                    new()
                    {
                        zoneID = 1 + stage / 11,
                        stageID = stage,
                        numbStar = Math.Min(3, stars),
                    }
                );
    }

    HeroUICell Cell(int hero) => squad.Node.FindAll<HeroUICell>().First(cell => cell.curHero!.charID == hero);

    void Edit()
    {
        squad.LoadListHero();
        squad.ShowListHero();
        Engine.Play(1.4);
    }

    [Fact]
    public void ChosenHeroesAreSavedAtOnceAndStayAfterARestart()
    {
        Earn(40);
        Edit();
        foreach (var hero in (int[])[2, 1, 4, 4, 3])
            squad.SelectHero(Cell(hero));
        Assert.Equal((2, 1, 4, 0), (Castle.mainHero1, Castle.mainHero2, Castle.mainHero3, Castle.mainHero4));
        squad.ReMoveHeroSlot(1);
        Assert.False(Cell(1).HasCheckMark);
        Reopen();
        Assert.Equal((2, 0, 4), (Castle.mainHero1, Castle.mainHero2, Castle.mainHero3));
    }

    [Fact]
    public void WhoLeavesTheChoiceAtOnceTakesNobodyOutWithTheNextTap()
    {
        Squad.Set(0, 1);
        squad.LoadListHero();
        squad.ShowListHero();
        Engine.Play(0.3);
        Assert.True(squad.Back());
        Engine.Play(2);
        Assert.DoesNotContain(squad.Node.FindAll<HeroSquadUI>(), static place => place.IsEditing);
    }

    [Fact]
    public void ALockedPlaceSaysHowManyStarsItNeeds()
    {
        Edit();
        squad.SelectHero(Cell(1));
        squad.SelectHero(Cell(2));
        Assert.Equal((1, 0), (Castle.mainHero1, Castle.mainHero2));
        Assert.NotNull(PopupManager.Top);
    }

    [
        Theory,
        InlineData(true, 2, false),
        InlineData(true, 3, true),
        InlineData(false, 0, false),
        InlineData(false, 1, true)
    ]
    public void ABattleAsksForEnoughHeroesWhoAreOwned(bool endless, int heroes, bool enough)
    {
        squad.Battle = endless ? new EndlessMode() : new CampaignMode();
        Castle.mainHero1 = heroes > 0 ? 1 : 0;
        Castle.mainHero2 = heroes > 1 ? 2 : 0;
        Castle.mainHero3 = heroes > 2 ? 3 : 0;
        Castle.mainHero4 = 13;
        for (var i = 0; i < 3; i++)
            squad.LoadListHero();
        Assert.Equal(enough, squad.CheckHeroSlot());
    }

    [Fact]
    public void ThePopupAroundCanNotStartABattleMeanwhile()
    {
        squad._btnPlay = new Button();
        Edit();
        Assert.False(squad._btnPlay.Interactable);
        squad.SelectHero(Cell(1));
        squad.FinishAction();
        Assert.True(squad._btnPlay.Interactable);
    }
}
