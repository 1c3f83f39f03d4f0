namespace Tolvane.QV.Frame;

/// <summary>Snow that falls over the home screens, in winter by itself and otherwise when it is asked for.</summary>
sealed class SnowEffect : Widget
{
    const int Flakes = 70, Above = 50;

    static Canvas? sky;

    public static void Show(bool on)
    {
        sky = sky.Alive() ?? Scenes.Kept.Add(new Canvas("snow") { SortingOrder = Above, Column = false, Touchable = false, Children = [new SnowEffect()] });
        sky.Active = on;
    }
    /// <summary>It snows in winter, until the player chooses for all seasons.</summary>
    public static bool Wanted => PlayerPreferDefined.SNOW_FX.Exists ? PlayerPreferDefined.SNOW_FX.Value : AntiCheatManager.GetInstance()._timeNow.Month is 12 or 1;

    protected override void Paint(Painter painter)
    {
        if (!Scenes.CurrentName.Contains("HomeScene", StringComparison.Ordinal)) return;
        for (var i = 0; i < Flakes; i++)
        {
            // Spread by the golden ratio; near flakes are larger and faster.
            float near = i * 0.618f % 1, size = 5 + near * 9;
            var fall = (Time.Real * (0.05 + near * 0.07) + i * 0.5698) % 1;
            var at = new Vector2((i * 0.7548f % 1) * Size.X + MathF.Sin((float)(fall * 14) + i) * 30, (float)fall * (Size.Y + 40) - 20);
            painter.Fill(Rect.Around(at, new(size)), Color.White.Fade(0.4f + near * 0.4f), size / 2);
        }
    }
}
