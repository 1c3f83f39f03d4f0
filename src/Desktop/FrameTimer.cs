namespace Tolvane.QV.Desktop;

/// <summary>
/// Decides when the next frame begins. MonoGame could do that, too, but it would wake up every millisecond and keep the
/// processor busy during the last two before each frame, which drains the batteries of laptops.
/// </summary>
sealed class FrameTimer
{
    double nextFrameTime;

    /// <summary>
    /// Returns how long to sleep after a frame, in whole milliseconds. Rounding errors don't add up, so the average frame
    /// rate is exact.
    /// </summary>
    /// <param name="now">The current time in seconds.</param>
    /// <param name="frameSeconds">The time between the starts of two frames.</param>
    public int GetSleepMilliseconds(double now, double frameSeconds)
    {
        // Catch up by at most one frame. Less would lower the frame rate on screens with 75 Hz, where displaying a frame
        // can take longer than the frame should last.
        nextFrameTime = Math.Max(nextFrameTime + frameSeconds, now - frameSeconds);
        return (int)(Math.Max(nextFrameTime - now, 0) * 1000);
    }
}
