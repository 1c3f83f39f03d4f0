namespace Tolvane.QV.Tests;

public sealed class ZoneTests : TestHost
{
    static void WinStages(int zone, int stars, int stages = 10)
    {
        for (var stage = 1; stage <= stages; stage++)
            GameStageManager
                .GetInstance()
                .SaveGameStage(
                    new()
                    {
                        zoneID = zone,
                        stageID = stage,
                        numbStar = stars,
                    }
                );
    }

    [Fact]
    public void StageSweepSpendsTicketsAndGivesRewards()
    {
        Player.zoneID = 3;
        Player.raidTicket = 5;
        Player.money = 0;
        WinStages(1, 3);
        WinStages(2, 2);
        var place = new StageId(1, 5);
        Assert.Empty(StageSweep.Sweep(new(2, 5), 1)); // the player doesn't have all stars of this stage
        Assert.Empty(StageSweep.Sweep(place, 6)); // more sweeps than the player has tickets
        Assert.Equal((5, 0), (Player.raidTicket, Player.money));

        StageSweep.Sweep(place, 4);
        Assert.Equal(1, Player.raidTicket);
        Assert.Equal(StageSweep.GetCoins(place) * 4, Player.money);
        Assert.Equal(4, place.Level!.GetListMaterialID().Sum(CraftManager.GetInstance().GetAvailableUnits));
    }

    /// <summary>
    /// If the pages left out the perk's bonus, a sweep would seem to pay more than a win. The factor in the remote
    /// settings is for special weekends, which players notice only on these pages.
    /// </summary>
    [Fact]
    public void PagesPromiseStageCoinsWithPerkAndRemoteFactor()
    {
        Ringwall.Register();
        RemoteSettingSaveGame.GetInstance().levelCoinsMultiplication = 2;
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        Player.zoneID = 2;
        Player.Tutorial = 20;
        WinStages(1, 3);
        DevuriSaveGameManager.instance.listReSearchSkillModel.Add(
            new()
            {
                skillType = ReSearchSkillType.Gold,
                curLevel = 1,
                percentUp = 300,
            }
        );
        var stage = StageId.NextToPlay;
        GameStageManager.GetInstance().UnlockStage(stage.Zone, stage.Stage);
        var coins = MPHelper.FormatGameMoney(stage.Coins * 2 * 4);
        Action[] pages =
        [
            static () => Scenes.LoadNow(GameDataManager.HomeScene),
            static () => MainController.GetInstance().ShowPopupZones(2),
            static () => PopupManager.Open<CityMapDetailUI>().ShowMapDetail(0),
            () => stage.OpenBattlePopup(),
        ];
        foreach (var open in pages)
        {
            PopupManager.CloseAll();
            open();
            Engine.Play(1);
            var page = PopupManager.Top?.Node ?? Scenes.Current;
            Assert.Contains(
                page.FindAll<Label>()
                    .Select(static label => label.DisplayedText)
                    .Concat(page.FindAll<ItemCell>().Select(static cell => cell.Amount)),
                text => text.EndsWith(coins, StringComparison.Ordinal)
            );
        }
    }

    [Theory, InlineData(2, false), InlineData(3, true)]
    public void ZonePageSaysWhenStageNeedsMoreStarsForSweeps(int stars, bool canSweep)
    {
        Player.zoneID = 2;
        WinStages(1, stars);
        MainController.GetInstance().ShowPopupZones(1);
        Engine.Play(1);
        var hint = Texts.Localize("sweep_needs_stars");
        Assert.Equal(canSweep, Engine.FindAll<PriceButton>()[0].IsInteractable);
        Assert.Equal(!canSweep, Engine.FindAll<Label>().Any(label => label.DisplayedText == hint));
    }

    /// <summary>A button sweeps at most ten times, so its price doesn't show how many tickets there are.</summary>
    [Fact]
    public void ZonePageShowsAllTickets()
    {
        static bool ShowsTickets(string count) =>
            Engine.FindAll<Label>().Any(label => label.DisplayedText == $"{new Price(Icons.RaidTicket, count)}");
        Player.zoneID = 2;
        Player.raidTicket = 37;
        WinStages(1, 3);
        MainController.GetInstance().ShowPopupZones(1);
        Engine.Play(1);
        Assert.True(ShowsTickets("37"));
        Engine.FindAll<PriceButton>()[1].Click();
        Assert.True(ShowsTickets("27"));
    }

    [Fact]
    public void TapSkipsSweepAnimation()
    {
        var popup = PopupManager.Open<PopupRaid>();
        popup.Show(new(5, 5), [new("noto:gem-stone", "gem")]);
        Engine.Play(0.8);
        Input.Tap(popup.Node);
        Engine.Play(0.2);
        Assert.True(Engine.Find<RewardReveal>()!.Active);
    }

    [Fact]
    public void ZoneChestsAreClaimedOnceAndInOrder()
    {
        Player.zoneID = 2;
        WinStages(1, 2, stages: 7);
        Assert.False(ZoneChests.CanClaimNext(1));
        WinStages(1, 2);
        for (var chest = 1; chest <= 4; chest++)
            ZoneChests.ClaimNext(1);
        Assert.Equal((2, false), (ZoneChests.GetClaimedCount(1), ZoneChests.CanClaimNext(1)));
        RestartGame();
        Assert.Equal((2, 0), (ZoneChests.GetClaimedCount(1), ZoneChests.GetClaimedCount(2)));
    }

    [Fact]
    public void BadgeOnHomeScreenLeadsToZoneChests()
    {
        Ringwall.Register();
        Player.zoneID = 2;
        Player.Tutorial = 20;
        WinStages(1, 2);
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        Squad.SetHero(0, 1);
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(1);
        var map = Engine.FindAll<IconButton>().Single(static button => button.Picture.Icon == "noto:world-map");
        Assert.Equal("1", map.BadgeText);
        map.Click();
        ZoneChests.ClaimNext(1);
        ZoneChests.ClaimNext(1);
        PopupManager.CloseAll();
        Assert.Equal("", map.BadgeText);
    }

    /// <summary>Players who replay stages for missing stars return to the map after each battle.</summary>
    [Fact]
    public void ReopenedCityKeepsStarFilter()
    {
        Player.stageID = 9;
        WinStages(1, 3, stages: 9);
        WinStages(1, 2, stages: 4);
        static CityMapDetailUI OpenCity()
        {
            var city = PopupManager.Open<CityMapDetailUI>();
            city.ShowMapDetail(0);
            return city;
        }
        var city = OpenCity();
        city.Node.Find<SegmentedControl>()!.SelectedIndex = 2;
        city.Close();
        Engine.Play(1);
        // The stage that isn't won yet is always shown.
        Assert.Equal(4 + 1, OpenCity().Node.FindAll<StageCellUI>().Count(static cell => cell.Active));
    }

    /// <summary>After the last missing star, players would otherwise see an empty page.</summary>
    [Theory]
    [InlineData(2, 5, 2)]
    [InlineData(3, 4, 0)]
    public void ReopenedCityShowsStagesIfFilterHidesFirstPage(int starsInZone5, int shownZone, int shownFilter)
    {
        Player.zoneID = 7;
        foreach (var finishedZone in (int[])[1, 2, 3, 4, 6])
            WinStages(finishedZone, 3);
        WinStages(5, starsInZone5);
        var city = PopupManager.Open<CityMapDetailUI>();
        city.Node.Find<SegmentedControl>()!.SelectedIndex = 2;
        city.ShowMapDetail(1);
        Engine.Play(1);
        Assert.Equal(10, city.Node.FindAll<StageCellUI>().Count(static cell => cell.Active));
        Assert.Equal(shownFilter, city.Node.Find<SegmentedControl>()!.SelectedIndex);
        Assert.Equal([shownZone], city.Node.FindAll<Label>().Single(static label => label.Text == "home_zone").Values);
    }

    /// <summary>Players who replay stages for missing stars look for them in one city after the other.</summary>
    [Fact]
    public void NextCityShowsStagesIfFilterHidesFirstPage()
    {
        Player.zoneID = 7;
        foreach (var finishedZone in (int[])[1, 2, 3, 4, 6])
            WinStages(finishedZone, 3);
        WinStages(5, 2);
        var city = PopupManager.Open<CityMapDetailUI>();
        city.ShowMapDetail(0);
        city.Node.Find<SegmentedControl>()!.SelectedIndex = 2;
        city.Node.FindAll<ArrowButton>().ElementAt(1).Click();
        Assert.Equal(10, city.Node.FindAll<StageCellUI>().Count(static cell => cell.Active));
    }

    [Fact]
    public void WorldMapBadgeDisappearsWhenChestIsClaimedInCity()
    {
        Player.zoneID = 2;
        WinStages(1, 2);
        var map = PopupManager.Open<WorldMapControl>();
        Engine.Play(1);
        var zones = map.Node.FindAll<IconButton>().Single(static button => button.Picture.Icon == "noto:scroll");
        Assert.Equal("1", zones.BadgeText);
        map.Node.Find<CityOnMapControl>()!.Click();
        ZoneChests.ClaimNext(1);
        ZoneChests.ClaimNext(1);
        while (PopupManager.Top != map)
            PopupManager.Top!.Close();
        Assert.Equal("", zones.BadgeText);
    }
}
