namespace Tolvane.QV.Tests;

public sealed class ItemBarTests : BattleHost
{
    public ItemBarTests()
    {
        (Player.zoneID, Player.stageID, Player.Tutorial, Player.diamond, Player.money) = (3, 5, 9, 1000, 100_000);
        Fight(1, 1);
        // No further waves: the battle must not end.
        Waves.Node.Active = false;
    }

    static ItemBar Bar => Stage.Find<ItemBar>()!;
    static T Control<T>(int item) where T : StockControl => (T)(StockControl)Bar.Button(item).Get<StockControl>()!;
    static int Stock(int item) => SkillManager.instance.GetSkillItemDBModel(item).numb;

    /// <summary>Drags a button to a place of the field.</summary>
    static void Drag(int item, Vector2 to)
    {
        var button = Bar.Button(item);
        (button.InSpace as Canvas)!.Layout();
        Input.Press(button.OnScreen(button.Size / 2));
        var there = Vector2.Transform(to, Camera.Main!.ToScreen);
        Input.Move(there);
        Stage.Play(0.1);
        Input.Release(there);
        Stage.Play(0.1);
    }

    [Fact]
    public void ItemsComeFromTheStockAndThenForRisingPricesThatAreSaved()
    {
        var repair = Control<SkillControl>(2);
        repair.InCreaseSkillNumb(1);
        Castle.curBlood = Castle.blood / 2;
        Input.Tap(Bar.Button(2));
        Assert.InRange(Castle.curBlood / Castle.blood, 0.749, 0.76);
        Assert.Equal((0, 1000), (Stock(2), Player.diamond));

        Input.Tap(Bar.Button(2));
        Assert.Equal(1000, Player.diamond);
        GamePopupInGameController.instance!.CloseCurrentPopup();
        foreach (var left in (int[])[990, 970, 940])
        {
            Stage.Play(31);
            repair.UsedSkill();
            Assert.Equal(left, Player.diamond);
        }
        Restart();
        Assert.Equal(940, Player.diamond);
    }

    [Fact]
    public void BarriersArePaidWhenTheyStandInCoinsAndEveryOtherTimeInGems()
    {
        var (coins, gems) = (Player.money, Player.diamond);
        foreach (var (price, gem) in ((int, int)[])[(1000, 0), (2000, 0), (0, 5), (4000, 0), (0, 5)])
        {
            Drag(9, new(1, -2.5f));
            Assert.Equal((coins, gems), (Player.money, Player.diamond));
            Drag(9, new(1, 3));
            Assert.Equal((coins -= price, gems -= gem), (Player.money, Player.diamond));
        }
        Assert.Equal(5, Stage.FindAll<BarrierControl>().Length);
        Control<BarrierInGameUI>(9).InCreaseSkillNumb(1);
        Drag(9, new(-2, 3));
        Assert.Equal((coins, 0), (Player.money, Stock(9)));
    }

    [Fact]
    public void ABoughtTankStaysInTheStockUntilItIsDropped()
    {
        Drag(4, new(0, -5));
        Assert.Equal((992, 1), (Player.diamond, Stock(4)));
        Assert.Empty(Stage.FindAll<GasTankControl>());
        Drag(4, new(0, 1));
        Assert.Equal((992, 0), (Player.diamond, Stock(4)));
        Assert.False(Control<SkillGastankControl>(4).canUsedSkill);
        var tank = Stage.Find<GasTankControl>()!;
        Assert.False(tank.Stands);
        Stage.Play(1);
        Assert.True(tank.Stands);
        Assert.Equal(4, tank.Node.WorldPosition.Y, 0.1);
    }

    [Fact]
    public void AVideoPaysOnlyForTheItemItWasWatchedFor()
    {
        Stage.Play(0.1);
        Control<SkillControl>(5).UsedSkillAds();
        Assert.Equal(GameStatus.Pause, Battle.gameStatus);
        Stage.Play(1);
        Assert.Equal(GameStatus.Play, Battle.gameStatus);
        Assert.False(Control<SkillControl>(5).canUsedSkill);
        Assert.True(Control<SkillControl>(6).canUsedSkill);
        Assert.Equal((1000, 1), (Player.diamond, Stored.Daily("numbAdsSkillDaily_")[5]));
        Assert.Equal(19, Control<SkillControl>(5).VideosLeft);
    }

    [Fact]
    public void LockedItemsOnlyTellWhatTheyDo()
    {
        (Player.zoneID, Player.stageID) = (1, 2);
        Input.Tap(Bar.Button(3));
        Drag(9, new(0, 3));
        Assert.Equal((1000, 100_000), (Player.diamond, Player.money));
        Assert.Equal(0, Time.Scale);
        GamePopupInGameController.instance!.CloseCurrentPopup();
        Stage.Play(1);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void ACrateIsEmptiedOnce()
    {
        InGameSkillManager.instance!.UsedSkill(1);
        Stage.Play(10);
        Input.Tap(Stage.Find<AirdropUI>()!.Node);
        Stage.Play(1);
        var claim = Stage.Find<AirdropClaimControl>()!;
        var before = Player.money;
        claim.ClaimAction();
        var after = Player.money;
        claim.ClaimAction();
        Assert.True(after > before);
        Assert.Equal(after, Player.money);
        Stage.Play(1);
        Assert.Equal(1, Time.Scale);
    }
}
