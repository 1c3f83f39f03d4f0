namespace Tolvane.QV.Frame;

/// <summary>Snow that falls on the city of the home screen, behind everything that is read.</summary>
sealed class SnowEffect : Widget
{
    const int Flakes = 70;

    /// <summary>It snows in winter, until the player chooses for all seasons.</summary>
    public static bool Wanted => PlayerPreferDefined.SNOW_FX.Exists ? PlayerPreferDefined.SNOW_FX.Value : AntiCheatManager.GetInstance()._timeNow.Month is 12 or 1;

    protected override void Paint(Painter painter)
    {
        if (!Wanted) return;
        var sky = Rect.Around(Area.Centre, Screen.Size);
        for (var i = 0; i < Flakes; i++)
        {
            // Spread by the golden ratio; near flakes are larger and faster.
            float near = i * 0.618f % 1, size = 5 + near * 9;
            var fall = (Time.Real * (0.05 + near * 0.07) + i * 0.381) % 1;
            var at = sky.Corner + new Vector2((i * 0.7548f % 1) * sky.Width + MathF.Sin((float)(fall * 14) + i) * 30, (float)fall * (sky.Height + 40) - 20);
            painter.Fill(Rect.Around(at, new(size)), Color.White.Fade(0.4f + near * 0.4f), size / 2);
        }
    }
}
