namespace Tolvane.QV.Tests;

public sealed class LootBoxTests : TestHost
{
    readonly Widget page;

    public LootBoxTests()
    {
        Ringwall.Register();
        DevuriSaveGameManager.instance.InitAllData();
        page = Scenes.Current.Add(new Canvas()).Add(TabCaseUI.Create());
    }

    static TreasureSaveData SaveData => DevuriSaveGameManager.instance.treasureSaveData;
    static int ItemCount => Owned.listAllItemsDB.Values.Sum(static row => row.numb) + Owned.listMainHeroesDB.Count;

    TreasurePackUI SelectBox(int box)
    {
        page.FindAll<CaseCellUI>().Single(cell => cell.Box.id == box).Click();
        return page.Find<TreasurePackUI>()!;
    }

    [Fact]
    public void KeyOpensBoxOnceAndPrizeSurvivesRestart()
    {
        Player.Tutorial = 9;
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        var before = ItemCount;
        var pack = SelectBox(1);
        pack.OpenTreasureByKey();
        pack.OpenTreasureByKey();
        Assert.Equal((0, 1, before + 1), (SaveData.GetTreasureKey(1), SaveData.totalOpen, ItemCount));
        Engine.Play(0.1f);
        RestartGame();
        DevuriSaveGameManager.instance.InitAllData();
        Assert.Equal((0, 1, before + 1), (SaveData.GetTreasureKey(1), SaveData.totalOpen, ItemCount));
    }

    [Fact]
    public void FreeBoxIsCountedAtOnceAndHasCooldown()
    {
        Player.Tutorial = 9;
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        var box = LootBoxManager.GetInstance().GetTreaSureModelWithID(1)!;
        var before = ItemCount;
        Assert.Equal((5, 2), (FreeBoxes.GetOpeningsLeft(1), FreeBoxes.OpenableCount));
        FreeBoxes.Open(box);
        FreeBoxes.Open(box);
        RestartGame();
        DevuriSaveGameManager.instance.InitAllData();
        Assert.Equal(
            (4, 1, before + 1, 0),
            (FreeBoxes.GetOpeningsLeft(1), FreeBoxes.OpenableCount, ItemCount, SaveData.totalOpen)
        );
        Device.FixedTime = Device.Now.AddSeconds(300);
        RestartGame();
        Assert.Equal(2, FreeBoxes.OpenableCount);
    }

    /// <summary>Only the box that suits the zone has a badge, if it costs at most half of the player's gems.</summary>
    [Theory]
    [InlineData(1, 59, 0)]
    [InlineData(1, 5000, 2)]
    [InlineData(4, 200, 3)]
    [InlineData(12, 600, 4)]
    [InlineData(13, 999, 0)]
    [InlineData(13, 1000, 5)]
    [InlineData(15, 600, 8)]
    public void BestBoxForZoneHasBadge(int zone, int gems, int expectedBox)
    {
        Player.zoneID = zone;
        Player.coinLootBox = Player.gemLootBox = 0;
        Player.diamond = gems;
        Engine.Play(0.1);
        Assert.Equal(
            expectedBox,
            page.FindAll<CaseCellUI>().SingleOrDefault(static cell => cell.BadgeText == "!")?.Box.id ?? 0
        );
    }

    [Fact]
    public void BoxPackGivesKeys()
    {
        IAPMoneyController.Instance().InitializePurchasing();
        Engine.Play(0.1);
        Player.zoneID = 4;
        Player.stageID = 1;
        Player.Tutorial = 9;
        SelectBox(13).FindAll<PackButton>().Last().Click();
        Engine.Play(1);
        Assert.Equal(5, SaveData.GetTreasureKey(13));
        SelectBox(2);
        Assert.Empty(page.FindAll<PackButton>());
    }

    [Fact]
    public void PlayerChoosesHowManyKeysToUse()
    {
        SaveData.SetTreasureKey(1, 10);
        SelectBox(1).OpenTreasureByKey();
        Engine.Play(1);
        Input.Tap(PopupManager.Top!.Node.Find<CloseButton>()!);
        Engine.Play(1);
        Assert.Equal(10, SaveData.GetTreasureKey(1));
        page.Find<TreasurePackUI>()!.OpenTreasureByKey();
        Engine.FindAll<Button>().Single(static button => button.Text == "×8").Click();
        Assert.Equal((2, 8), (SaveData.GetTreasureKey(1), SaveData.progressOpen));
        Engine.Play(12);
        Assert.Empty(Log.Errors);
    }

    /// <summary>Opening eight boxes took half a second for players with thousands of weapons.</summary>
    [Fact]
    public void DrawingPrizeTakesNoLongerWithManyWeapons()
    {
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        var box = LootBoxManager.GetInstance().GetTreaSureModelWithID(1)!;
        Reward.Give([new(BonusItems.BonusItemType.ItemWeapon, 5, 5)], CurrencySource.Other);
        var cost = MeasureAllocation(() => box.GetItemLootBox());
        Reward.Give([new(BonusItems.BonusItemType.ItemWeapon, 500, 5)], CurrencySource.Other);
        Assert.InRange(MeasureAllocation(() => box.GetItemLootBox()), 0, 5 * cost);
    }

    [Fact]
    public void BoxGivesCardsForOwnedHeroes()
    {
        foreach (var hero in (int[])[1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13])
            GameItemManager.GetInstance().UnlockMainHero(hero, 9, 0);
        SaveData.SetTreasureKey(13, 1);
        PlayerEvents.Instance.RaiseMoneyChanged();
        Engine.Play(0.1);
        var cell = page.FindAll<CaseCellUI>().Single(static cell => cell.Box.id == 13);
        Assert.True(cell.Active);
        SelectBox(13).OpenTreasureByKey();
        Assert.InRange(Enumerable.Range(1, 13).Sum(DevuriSaveGameManager.instance.GetHeroCard), 1, 100);
        Engine.Play(0.1);
        Assert.False(cell.Active);
    }

    [Theory]
    [InlineData(450, 5, 0)]
    [InlineData(130, 1, 30)]
    [InlineData(99, 1, 99)]
    public void BoxOpensForGemsOnlyWhenAffordable(int gems, int count, int left)
    {
        Player.diamond = gems;
        SelectBox(3).OpenTreasure(count);
        if (left < gems)
            ConfirmQuestion();
        Assert.Equal(left, Player.diamond);
        Assert.Equal(left == gems ? 0 : count, SaveData.totalOpen);
    }

    [Fact]
    public void FreeCratesExplainHowToGetThem()
    {
        Engine.Play(0.1);
        var lastCrate = page.Find<FreeCrateBar>()!.FindAll<Pressable>().Last();
        Input.MovePointer(lastCrate.PointToScreen(lastCrate.Size / 2));
        Engine.Play(1);
        Assert.Contains(Engine.FindAll<Label>(), static label => label.Text == "boxes_free_des");
    }

    [Fact]
    public void FreeCratesOpenInOrderAndRestartAfterLast()
    {
        var bar = page.Find<FreeCrateBar>()!;
        SaveData.OpenTreasure(1, 20);
        bar.OpenFreeCrate(2);
        Assert.Equal(0, SaveData.freeTreasureOpen);
        var before = ItemCount;
        var heroesBefore = Owned.listMainHeroesDB.Count;
        foreach (var crate in (int[])[1, 1, 2, 3])
            bar.OpenFreeCrate(crate);
        Assert.Equal((15, 20), (SaveData.freeTreasureOpen, SaveData.progressOpen));
        bar.OpenFreeCrate(4);
        Assert.Equal((0, 0, 20), (SaveData.freeTreasureOpen, SaveData.progressOpen, SaveData.totalOpen));
        // A new hero also brings a weapon.
        var newHeroes = Owned.listMainHeroesDB.Count - heroesBefore;
        Assert.InRange(ItemCount, before + 1, before + 4 + newHeroes);
    }
}
