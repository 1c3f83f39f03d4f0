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
                static (cell, place) =>
                    (cell.id, cell.bonusItemTypes, cell.bonusValue, cell.extendValue, Event.IsOpen(place))
            ),
        ];

    /// <summary>Returns the first grand cell that is open or, if <paramref name="open"/> is false, closed.</summary>
    static int Grand(bool open) =>
        Enumerable
            .Range(0, 25)
            .Where(place => Event.IsOpen(place) == open)
            .First(static place => SecretEventManager.IsGrand(Event.Board[place]));

    [Fact]
    public void ABoardOutlivesTheGame()
    {
        Assert.Equal((25, 5), (Event.Board.Count, Event.Board.Count(SecretEventManager.IsGrand)));
        for (var place = 0; place < 9; place++)
            Assert.NotEmpty(Event.Open(place));
        var before = Cells;
        Restart();
        Assert.Equal(before, Cells);
        Assert.Empty(Event.Open(3));
        Assert.Equal(10_000 - 9 * 20, Player.pvpPoint);
    }

    [Theory]
    [InlineData(19, 19, 0)]
    [InlineData(20, 0, 1)]
    public void ACellCostsTwentyPoints(int points, int left, int prizes)
    {
        Player.pvpPoint = points;
        var ordinary = Enumerable.Range(0, 25).First(static place => !SecretEventManager.IsGrand(Event.Board[place]));
        Assert.Equal((prizes, left), (Event.Open(ordinary).Count, Player.pvpPoint));
        Assert.Equal(40, Event.NewBoardPrice);
        Assert.False(Event.BuyNewBoard());
    }

    [Fact]
    public void TheGrandPrizeMostlySlipsAwayButNotAtTheEnd()
    {
        var slipped = 0;
        for (var i = 0; i < 100; i++)
        {
            if (Event.Open(Grand(open: false)).Count == 1)
                slipped++;
            Event.BuyNewBoard();
        }
        Assert.InRange(slipped, 65, 92);

        for (var place = 0; place < 25; place++)
            if (!SecretEventManager.IsGrand(Event.Board[place]))
                Event.Open(place);
        // One grand cell gives all grand prizes of the board.
        Assert.Equal(5, Event.Open(Grand(open: false)).Count);
        Assert.Equal(0, Event.NewBoardPrice);
        Event.BuyNewBoard();
        Assert.Equal(40, Event.NewBoardPrice);
    }

    [Theory]
    [InlineData("")]
    [InlineData("1_11_1_1_5_0#2_x")]
    [InlineData("drop table")]
    public void ADamagedBoardIsDealtAnew(string stored)
    {
        Event.Open(0);
        PlayerManager.GetInstance().FlushRows();
        PlayerManager.GetInstance().ds.connection.Execute("update SecretEventDBModel set listItem = ?", stored);
        Restart();
        Assert.Equal((25, false), (Event.Board.Count, Event.IsOpen(0)));
    }

    [Fact]
    public void TheLastCellMakesRoomForAFreeBoard()
    {
        for (var place = 0; !Event.IsDone; place = (place + 1) % 25)
            Event.Open(place);
        Assert.Equal(0, Event.NewBoardPrice);
        Restart();
        Assert.False(Event.IsDone);
    }

    [Fact]
    public void ANewBoardIsShownAndATapMakesItFaster()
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
}
