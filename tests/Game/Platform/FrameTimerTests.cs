using Tolvane.QV.Desktop;

namespace Tolvane.QV.Tests;

/// <summary>Checks when frames begin. The tests count time themselves, so they don't depend on the computer.</summary>
public sealed class FrameTimerTests
{
    const double Frame = 1 / 60.0;

    readonly FrameTimer timer = new();
    double now = 1000;

    /// <summary>Simulates frames that take the given time to draw, and returns how long each one lasted in total.</summary>
    List<double> Draw(int frames, double drawSeconds)
    {
        List<double> durations = [];
        for (var i = 0; i < frames; i++)
        {
            var start = now;
            now += drawSeconds;
            now += timer.GetSleepMilliseconds(now, Frame) / 1000.0;
            durations.Add(now - start);
        }
        return durations;
    }

    [Theory]
    [InlineData(0.0001)]
    [InlineData(0.004)]
    [InlineData(0.0155)]
    public void FrameRateIsExactAlthoughSleepIsRounded(double drawSeconds)
    {
        Draw(20, drawSeconds);
        var durations = Draw(600, drawSeconds);
        Assert.Equal(10, durations.Sum(), 0.002);
        Assert.All(durations, static duration => Assert.Equal(Frame, duration, 0.0011));
    }

    [Fact]
    public void OnlyOneFrameIsHurriedAfterSlowOne()
    {
        Draw(10, 0.004);
        Draw(1, 3600);
        Draw(2, 0.004);
        Assert.All(Draw(10, 0.004), static duration => Assert.Equal(Frame, duration, 0.0011));
    }

    /// <summary>Displaying a frame waits until the screen begins its next picture.</summary>
    [Theory]
    [InlineData(75, 0.009)]
    [InlineData(75, 0.012)]
    [InlineData(144, 0.012)]
    public void FasterScreenDoesNotLowerFrameRate(int screenRate, double drawSeconds)
    {
        const int Frames = 600;
        var start = now;
        for (var i = 0; i < Frames; i++)
        {
            now = Math.Ceiling((now + drawSeconds) * screenRate) / screenRate;
            now += timer.GetSleepMilliseconds(now, Frame) / 1000.0;
        }
        Assert.Equal(Frames * Frame, now - start, 0.05);
    }
}
