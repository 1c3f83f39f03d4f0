namespace Tolvane.QV.Tests;

public sealed class SquadTests : ProgressionHost
{
    readonly SquadUI squad;
    static CastleDBModel Castle => CastleManager.GetInstance().curCastleDBModel;

    public SquadTests()
    {
        GiveHeroes(1, 2, 3, 4);
        squad = ShowScreen<SquadUI>(SquadUI.Create());
    }

    static void AddStars(int stars)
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

    HeroUICell FindCell(int hero) => squad.Node.FindAll<HeroUICell>().First(cell => cell.curHero!.charID == hero);

    void OpenHeroList()
    {
        squad.LoadListHero();
        squad.ShowListHero();
        Engine.Play(1.4);
    }

    [Fact]
    public void SelectedHeroesAreSavedAtOnce()
    {
        AddStars(40);
        OpenHeroList();
        foreach (var hero in (int[])[2, 1, 4, 4, 3])
            squad.SelectHero(FindCell(hero));
        Assert.Equal((2, 1, 4, 0), (Castle.mainHero1, Castle.mainHero2, Castle.mainHero3, Castle.mainHero4));
        squad.ReMoveHeroSlot(1);
        Assert.False(FindCell(1).HasCheckMark);
        SaveAndRestart();
        Assert.Equal((2, 0, 4), (Castle.mainHero1, Castle.mainHero2, Castle.mainHero3));
    }

    [Fact]
    public void EachSquadSlotKeepsItsHero()
    {
        for (var slot = 0; slot < Squad.SlotCount; slot++)
            Squad.SetHero(slot, slot + 1);
        SaveAndRestart();
        Assert.Equal([1, 2, 3, 4], Squad.Members.Select(static hero => hero.charID));
    }

    [Fact]
    public void BackEndsSquadEditingWhileListIsOpening()
    {
        Squad.SetHero(0, 1);
        squad.LoadListHero();
        squad.ShowListHero();
        Engine.Play(0.3);
        Assert.True(squad.TryCloseList());
        Engine.Play(2);
        Assert.DoesNotContain(squad.Node.FindAll<HeroSquadUI>(), static place => place.IsEditing);
    }

    [Fact]
    public void LockedSquadSlotExplainsRequirement()
    {
        OpenHeroList();
        squad.SelectHero(FindCell(1));
        squad.SelectHero(FindCell(2));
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
    public void BattleRequiresEnoughOwnedHeroes(bool endless, int heroes, bool isEnough)
    {
        squad.Battle = endless ? new EndlessMode() : new CampaignMode();
        Castle.mainHero1 = heroes > 0 ? 1 : 0;
        Castle.mainHero2 = heroes > 1 ? 2 : 0;
        Castle.mainHero3 = heroes > 2 ? 3 : 0;
        Castle.mainHero4 = 13;
        for (var i = 0; i < 3; i++)
            squad.LoadListHero();
        Assert.Equal(isEnough, squad.CheckHeroSlot());
    }

    [Fact]
    public void PlayButtonIsDisabledWhileSquadIsEdited()
    {
        squad._btnPlay = new Button();
        OpenHeroList();
        Assert.False(squad._btnPlay.IsInteractable);
        squad.SelectHero(FindCell(1));
        squad.FinishAction();
        Assert.True(squad._btnPlay.IsInteractable);
    }
}
