using System.Globalization;

namespace Tolvane.QV.Tests;

public sealed class StoredTests : TestHost
{
    [Fact]
    public void StoredValuesLastAsLongAsTheirScope()
    {
        var run = Stored.ForSession("run", 1);
        var today = Stored.ForDay("spins", 3);
        var player = Stored.ForPlayer("best", 0.5);
        var computer = Stored.ForComputer("volume", 7);
        run.Value = 2;
        today.Value = 2;
        today[12] = 2;
        player.Value = 2.25;
        computer.Value = 2;
        RestartGame();
        Assert.Equal(
            (1, 2, 2, 3, 2.25, 2),
            (run.Value, today.Value, today[12], today[1], player.Value, computer.Value)
        );
        PlayerValues.Instance.ClearDaily();
        RestartGame();
        Assert.Equal((3, 3, 2.25, 2), (today.Value, today[12], player.Value, computer.Value));
        Assert.Contains(new("best", "2.25"), PlayerValues.Instance.All);
        PlayerManager.GetInstance().ScheduleReset();
        RestartGame();
        Assert.Equal((0.5, 2), (player.Value, computer.Value));
    }

    [Fact]
    public void DailyValueWithoutDateIsReset()
    {
        PlayerValues.Instance.Set("spins", "0");
        var today = Stored.ForDay("spins", 3);
        Assert.Equal((3, false), (today.Value, today.Exists));
        today.Value = 0;
        Assert.Equal(0, today.Value);
    }

    [Theory]
    [InlineData(" 5 ", 5)]
    [InlineData("5.0", 5)]
    [InlineData("true", 1)]
    [InlineData("1e300", 9)]
    [InlineData("-4", 0)]
    [InlineData("Infinity", 3)]
    [InlineData("five", 3)]
    [InlineData("", 3)]
    public void StoredNumbersAreParsedLenientlyAndLimited(string text, int expected)
    {
        Settings.Set("count", text);
        Assert.Equal(expected, Stored.ForComputer("count", 3).Within(0, 9).Value);
    }

    [Fact]
    public void StoredNumbersAndDatesIgnoreCulture()
    {
        var culture = CultureInfo.CurrentCulture;
        try
        {
            CultureInfo.CurrentCulture = new("")
            {
                NumberFormat = { NumberDecimalSeparator = "," },
                DateTimeFormat = { DateSeparator = "." },
            };
            var price = Stored.ForComputer("price", 0.0);
            var date = Stored.ForComputer("date", DateTime.MinValue);
            price.Value = 1234.5;
            date.Value = new(2026, 3, 4, 5, 6, 7);
            Assert.Equal(("1234.5", "03/04/2026 05:06:07"), (Settings.Find("price"), Settings.Find("date")));
            Assert.Equal((1234.5, new(2026, 3, 4, 5, 6, 7)), (price.Value, date.Value));
            Assert.Throws<ArgumentOutOfRangeException>(() => price.Value = double.NaN);
        }
        finally
        {
            CultureInfo.CurrentCulture = culture;
        }
    }
}
