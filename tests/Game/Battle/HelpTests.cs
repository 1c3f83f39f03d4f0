namespace Tolvane.QV.Tests;

/// <summary>
/// Tests the helpers in a battle: drones, the supply bird, trainers and the barriers of the first stages.
/// </summary>
public sealed class HelpTests : BattleHost
{
    static HelpInGameControl Help => HelpInGameControl.instance!;
    static Flyer[] InTheAir => Engine.FindAll<Flyer>();

    public HelpTests()
    {
        Player.Tutorial = 9;
        Player.zoneID = 5;
        Player.stageID = 0;
    }

    static void Hold()
    {
        Waves.StopAllRoutines();
        Castle.curBlood = Castle.blood / 4;
    }

    static void Catch()
    {
        Engine.Play(3);
        Input.Tap(InTheAir.Single().Node);
        Engine.Play(0.5);
    }

    [Fact]
    public void ADroneComesOnceInABattleAndNotTooSoonAgain()
    {
        Fight(4, 1);
        Help.CreateHelpCoins();
        Help.CreateHelpCoins();
        Assert.Single(InTheAir);
        AntiCheatManager.AddSleepTime(390);
        Fight(4, 1);
        Help.CreateHelpCoins();
        Assert.Empty(InTheAir);
        AntiCheatManager.AddSleepTime(10);
        Help.CreateHelpCoins();
        Assert.Single(InTheAir);
        Help.CreateHelpHP();
        Assert.Equal(2, InTheAir.Length);
        // Drones fly away if the player does not catch them.
        Engine.Play(20);
        Assert.Empty(InTheAir);
    }

    [Fact]
    public void ADronesLoadIsGivenForAVideoAndMendsTheCastle()
    {
        Fight(4, 1);
        Hold();
        Help.CreateHelpHP();
        Catch();
        var coins = Player.money;
        var left = Castle.curBlood;
        Engine.Find<VideoButton>()!.Click();
        Engine.Play(1);
        Assert.True(Player.money > coins);
        Assert.Equal(left + Castle.blood / 2, Castle.curBlood, Castle.blood / 10);
        Assert.Null(PopupManager.Top);
    }

    [Fact]
    public void TheBirdBringsCoinsGemsAndScrapAtOnce()
    {
        Fight(4, 1);
        Hold();
        Help.SendBird();
        var coins = Player.money;
        var gems = Player.diamond;
        var scrap = Player.scrap;
        Catch();
        Assert.True(Player.money >= coins + 200);
        Assert.InRange(Player.diamond, gems + 5, gems + 9);
        Assert.InRange(Player.scrap, scrap + 50, scrap + 199);
    }

    [Fact]
    public void ATrainerWorksAsLongAsHisVideoLastsAndOnlyInPlay()
    {
        Player.money = 1e9;
        Fight(4, 1);
        Hold();
        Castle.armorBulf = 1e9f;
        Assert.False(AutoUpgradeHeroManager.TryToggle(0));
        AutoUpgradeHeroManager.HireForVideo();
        var hero = Castle.listMainHero[0].mainHeroController!.CurHero!;
        var level = hero.level;
        Engine.Play(10.5);
        Assert.True(hero.level > level);
        Assert.InRange(AutoUpgradeHeroManager.GetSecondsLeft(0), 289, 291);
        Battle.OpenPauseMenu();
        Engine.Play(10);
        Assert.InRange(AutoUpgradeHeroManager.GetSecondsLeft(0), 289, 291);
        PopupManager.Top!.Close();
        AutoUpgradeHeroManager.TryToggle(0);
        level = hero.level;
        Engine.Play(10);
        Assert.Equal(level, hero.level);
        Assert.InRange(AutoUpgradeHeroManager.GetSecondsLeft(0), 289, 291);
    }

    [Fact]
    public void EachTrainerFollowsTheOneBeforeHim()
    {
        Fight(4, 1);
        Assert.Equal([true, false], new[] { 0, 1 }.Select(AutoUpgradeHeroManager.IsOffered));
        Player.diamond = 300;
        var offer = PopupManager.Open<PopupAutoUpgradeHero>();
        offer.SetAutoUpgradeData(0);
        Engine.Play(0.5);
        foreach (var button in offer.Node.FindAll<PriceButton>())
            button.Click();
        ConfirmQuestion();
        Assert.Equal(
            (0, true, true),
            (Player.diamond, AutoUpgradeHeroManager.IsWorking(0), AutoUpgradeHeroManager.IsOffered(1))
        );
    }

    [Theory, InlineData(1, 1), InlineData(1, 2)]
    public void FencesStandInTheFirstStages(int zone, int stage)
    {
        BattleMode.Current = new CampaignMode(new StageId(zone, stage));
        Scenes.LoadNow(Game.GetGameplaySceneName());
        Engine.Play(0.1);
        Assert.Equal(2, Engine.FindAll<BarrierControl>().Length);
    }
}
