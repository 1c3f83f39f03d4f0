namespace Tolvane.QV.Tests;

public sealed class SecretBoardTests : TestHost
{
    public SecretBoardTests()
    {
        Ringwall.Register();
        Player.Tutorial = 9;
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        Player.pvpPoint = 10_000;
    }

    static SecretEventManager Event => SecretEventManager.GetInstance();
    static List<(int, BonusItems.BonusItemType, long, int, bool)> Cells =>
        [
            .. Event.Board.Select(
                static (cell, cellIndex) =>
                    (cell.id, cell.bonusItemTypes, cell.bonusValue, cell.extendValue, Event.IsOpen(cellIndex))
            ),
        ];

    /// <summary>Returns the first grand cell that is open or, if <paramref name="open"/> is false, closed.</summary>
    static int FindGrandCell(bool open) =>
        Enumerable
            .Range(0, 25)
            .Where(cellIndex => Event.IsOpen(cellIndex) == open)
            .First(static cellIndex => SecretEventManager.IsGrandPrize(Event.Board[cellIndex]));

    [Fact]
    public void SecretBoardSurvivesRestart()
    {
        Assert.Equal((25, 5), (Event.Board.Count, Event.Board.Count(SecretEventManager.IsGrandPrize)));
        for (var cellIndex = 0; cellIndex < 9; cellIndex++)
            Assert.NotEmpty(Event.OpenCell(cellIndex));
        var before = Cells;
        RestartGame();
        Assert.Equal(before, Cells);
        Assert.Empty(Event.OpenCell(3));
        Assert.Equal(10_000 - 9 * 20, Player.pvpPoint);
    }

    [Theory]
    [InlineData(19, 19, 0)]
    [InlineData(20, 0, 1)]
    public void OpeningCellCostsTwentyPoints(int points, int pointsLeft, int prizes)
    {
        Player.pvpPoint = points;
        var ordinary = Enumerable
            .Range(0, 25)
            .First(static cellIndex => !SecretEventManager.IsGrandPrize(Event.Board[cellIndex]));
        Assert.Equal((prizes, pointsLeft), (Event.OpenCell(ordinary).Count, Player.pvpPoint));
        Assert.Equal(40, Event.NewBoardPrice);
        Assert.False(Event.BuyNewBoard());
    }

    [Fact]
    public void GrandPrizeOftenMovesUntilFewCellsRemain()
    {
        var moves = 0;
        for (var i = 0; i < 100; i++)
        {
            if (Event.OpenCell(FindGrandCell(open: false)).Count == 1)
                moves++;
            Event.BuyNewBoard();
        }
        Assert.InRange(moves, 65, 92);

        for (var cellIndex = 0; cellIndex < 25; cellIndex++)
            if (!SecretEventManager.IsGrandPrize(Event.Board[cellIndex]))
                Event.OpenCell(cellIndex);
        // One grand cell gives all grand prizes of the board.
        Assert.Equal(5, Event.OpenCell(FindGrandCell(open: false)).Count);
        Assert.Equal(0, Event.NewBoardPrice);
        Event.BuyNewBoard();
        Assert.Equal(40, Event.NewBoardPrice);
    }

    [Theory]
    [InlineData("")]
    [InlineData("1_11_1_1_5_0#2_x")]
    [InlineData("drop table")]
    public void DamagedSecretBoardIsReplaced(string stored)
    {
        Event.OpenCell(0);
        PlayerManager.GetInstance().FlushRows();
        PlayerManager.GetInstance().ds.connection.Execute("update SecretEventDBModel set listItem = ?", stored);
        RestartGame();
        Assert.Equal((25, false), (Event.Board.Count, Event.IsOpen(0)));
    }

    [Fact]
    public void OpeningLastCellMakesNewBoardFree()
    {
        for (var cellIndex = 0; !Event.IsDone; cellIndex = (cellIndex + 1) % 25)
            Event.OpenCell(cellIndex);
        Assert.Equal(0, Event.NewBoardPrice);
        RestartGame();
        Assert.False(Event.IsDone);
    }

    [Fact]
    public void TapDuringBoardAnimationOpensNoCell()
    {
        PopupManager.Open<PopupSecretEventUI>();
        Engine.Play(1);
        var cell = Engine.FindAll<Pressable>().First(static widget => widget.GetType().Name == "SecretItemCell");
        cell.Click();
        Assert.Equal(10_000, Player.pvpPoint);
        Engine.Play(1);
        cell.Click();
        Engine.Play(1);
        Assert.Equal(10_000 - 20, Player.pvpPoint);
        Assert.Empty(Log.Errors);
    }

    [Theory]
    [InlineData("SecretItemCell")]
    [InlineData("PriceButton")]
    public void BoardSaysHowToEarnMissingPoints(string widgetType)
    {
        Player.pvpPoint = 19;
        Event.MarkSeen();
        PopupManager.Open<PopupSecretEventUI>();
        Engine.Play(1);
        Engine.FindAll<Pressable>().First(widget => widget.GetType().Name == widgetType).Click();
        Engine.Play(1);
        Assert.Contains(Engine.FindAll<Label>(), static label => label.Text == "alert_no_pvp_punch");
    }
}
