namespace Tolvane.QV.Platform;

/// <summary>
/// One kind of weather: many small pictures that come and go, such as leaves, sparks or the shadows of clouds. Where each
/// is follows from the time alone, so that nothing is kept and nothing allocated. Lengths are units of the scene's page.
/// </summary>
public sealed class Weather
{
    /// <summary>Both spread points evenly over an area, however many there are.</summary>
    const double Across = 0.7548776662,
        Down = 0.5698402910;

    /// <summary>Half of a road, which <see cref="Beside"/> leaves free.</summary>
    const float HalfRoad = 400;

    public string Picture = "";

    /// <summary>How many there are at a time on a page of the usual width.</summary>
    public int Count;
    public float Size;
    public float Opacity = 1;

    /// <summary>Seconds from coming to going, and how far each moves in that time.</summary>
    public float Seconds = 1,
        Right,
        Fall;

    /// <summary>How far it swings to both sides, and degrees by which it turns a second.</summary>
    public float Sway,
        Spin;

    /// <summary>Size at the end, as part of the first one.</summary>
    public float Grow = 1;
    public string[] Colors = ["#FFFFFF"];

    /// <summary>Adds light instead of covering.</summary>
    public bool Shines;

    /// <summary>Keeps off the road.</summary>
    public bool Beside;

    /// <summary>In the air, before those who stand on the ground.</summary>
    public bool High;

    Picture? picture;
    Color[]? tints;

    public void Paint(Painter painter, in Rect area, double time)
    {
        picture ??= Art.Get(Picture);
        tints ??= [.. Colors.Select(Color.Parse)];
        var there = (int)MathF.Ceiling(Count * Math.Max(1, area.Width / Screen.DesignWidth));
        for (var i = 0; i < there; i++)
            Paint(painter, area, i, there, time);
    }

    void Paint(Painter painter, in Rect area, int which, int all, double time)
    {
        // Near ones are larger and faster.
        float near = which * 0.618f % 1;
        float reach = 0.7f + near * 0.6f;
        var lives = time / Seconds * reach + which * 0.381;
        var place = Math.Floor(lives) * all + which;
        float age = (float)(lives % 1);
        float x = (float)(place * Across % 1);
        float y = (float)(place * Down % 1);
        var at =
            new Vector2(Beside ? GetRoadsideX(area, x) : area.X + x * area.Width, area.Y + y * area.Height)
            + new Vector2(Right, Fall) * (age - 0.5f)
            + new Vector2(Sway * MathF.Sin(age * 2 * MathF.Tau + which), 0);
        var size = Size * reach * (1 + (Grow - 1) * age);
        var turned =
            Matrix3x2.CreateRotation(
                (float)((time * Spin * reach + which * 70) % 360) * (Spin == 0 ? 0 : MathF.PI / 180)
            ) * Matrix3x2.CreateTranslation(at);
        var to = Rect.FromCentre(default, new(size, size * picture!.Size.Y / picture.Size.X));
        var tint = tints!
            [which % tints.Length]
            .MultiplyAlpha(
                Opacity * (Shines ? 1 : GetBrightness(area, at.X)) * Math.Min(1, 4 * Math.Min(age, 1 - age))
            );
        if (Shines)
            painter.DrawGlow(picture, turned, to, tint);
        else
            painter.Draw(picture, turned, to, tint);
    }

    /// <summary>Beside the page the land lies in the dark.</summary>
    static float GetBrightness(in Rect area, float x) =>
        1 - 0.7f * Math.Clamp((Math.Abs(x - area.Centre.X) - Screen.DesignWidth / 2) / HalfRoad, 0, 1);

    static float GetRoadsideX(in Rect area, float x)
    {
        var wide = area.Width / 2 - HalfRoad;
        return x < 0.5f ? area.X + 2 * x * wide : area.Right - (2 * x - 1) * wide;
    }
}
