namespace Tolvane.QV.Platform;

/// <summary>
/// A kind of weather that consists of many small pictures, such as leaves, sparks or the shadows of clouds. Their
/// positions depend only on the time, so nothing is stored. All lengths are in units of the background.
/// </summary>
public sealed class Weather
{
    /// <summary>
    /// The distances between successive pictures, as fractions of the area. These values distribute any number of
    /// pictures evenly.
    /// </summary>
    const double StepX = 0.7548776662,
        StepY = 0.5698402910;

    /// <summary>
    /// The difference between the seeds of successive positions of a picture. If it depended on the number of pictures,
    /// they would gather on one side of some windows.
    /// </summary>
    const double SeedsPerCycle = 1_000_003;

    /// <summary>Half the width of the road, which is kept free if <see cref="Beside"/> is set.</summary>
    const float HalfRoad = 400;

    /// <summary>The key of the picture.</summary>
    public string Picture = "";

    /// <summary>
    /// The number of pictures that are visible at the same time, if the area is as wide as the design.
    /// </summary>
    public int Count;

    /// <summary>The average width of the pictures.</summary>
    public float Size;
    public float Opacity = 1;

    /// <summary>
    /// The lifetime of a picture in seconds, and the distances by which it moves to the right and down in that time.
    /// </summary>
    public float Seconds = 1,
        Right,
        Fall;

    /// <summary>
    /// The distance by which pictures swing to both sides, and their rotation speed in degrees per second.
    /// </summary>
    public float Sway,
        Spin;

    /// <summary>The scale at the end of a picture's life, relative to its initial size.</summary>
    public float Grow = 1;

    /// <summary>The colours of the pictures, which are used in turn.</summary>
    public string[] Colors = ["#FFFFFF"];

    /// <summary>Whether the pictures glow, so that they make the background brighter instead of covering it.</summary>
    public bool Shines;

    /// <summary>Whether pictures appear only on both sides of the road.</summary>
    public bool Beside;

    /// <summary>Whether the weather is in the air, in front of the characters.</summary>
    public bool High;

    Picture? picture;
    Color[]? tints;

    /// <summary>
    /// Draws the weather as it looks at the given time, in an area that is measured in units of the background.
    /// </summary>
    public void Paint(Painter painter, in Rect area, double seconds)
    {
        picture ??= Art.Get(Picture);
        tints ??= [.. Colors.Select(Color.Parse)];
        var count = (int)MathF.Ceiling(Count * Math.Max(1, area.Width / Screen.DesignWidth));
        for (var i = 0; i < count; i++)
            Paint(painter, area, i, seconds);
    }

    void Paint(Painter painter, in Rect area, int index, double seconds)
    {
        // Draw some pictures larger and move them faster, as if they were closer.
        float closeness = index * 0.618f % 1;
        float closenessFactor = 0.7f + closeness * 0.6f;
        var cycles = seconds / Seconds * closenessFactor + index * 0.381;
        var seed = Math.Floor(cycles) * SeedsPerCycle + index;
        float age = (float)(cycles % 1);
        float x = (float)(seed * StepX % 1);
        float y = (float)(seed * StepY % 1);
        var at =
            new Vector2(Beside ? GetRoadsideX(area, x) : area.X + x * area.Width, area.Y + y * area.Height)
            + new Vector2(Right, Fall) * (age - 0.5f)
            + new Vector2(Sway * MathF.Sin(age * 2 * MathF.Tau + index), 0);
        var size = Size * closenessFactor * (1 + (Grow - 1) * age);
        var transform =
            Matrix3x2.CreateRotation(
                (float)((seconds * Spin * closenessFactor + index * 70) % 360) * (Spin == 0 ? 0 : MathF.PI / 180)
            ) * Matrix3x2.CreateTranslation(at);
        var target = Rect.FromCentre(default, new(size, size * picture!.Size.Y / picture.Size.X));
        var tint = tints!
            [index % tints.Length]
            .MultiplyAlpha(
                Opacity * (Shines ? 1 : GetBrightness(area, at.X)) * Math.Min(1, 4 * Math.Min(age, 1 - age))
            );
        if (Shines)
            painter.DrawGlow(picture, transform, target, tint);
        else
            painter.Draw(picture, transform, target, tint);
    }

    /// <summary>
    /// Returns the brightness of the background at the horizontal position <paramref name="x"/>. It is 1 in the middle
    /// of <paramref name="area"/> and decreases to 0.3 at the sides of a wide window.
    /// </summary>
    static float GetBrightness(in Rect area, float x) =>
        1 - 0.7f * Math.Clamp((Math.Abs(x - area.Centre.X) - Screen.DesignWidth / 2) / HalfRoad, 0, 1);

    /// <summary>
    /// Converts a random <paramref name="fraction"/> from 0 to 1 into a horizontal position on the left or right side
    /// of the road, within the given area.
    /// </summary>
    static float GetRoadsideX(in Rect area, float fraction)
    {
        var sideWidth = area.Width / 2 - HalfRoad;
        return fraction < 0.5f ? area.X + 2 * fraction * sideWidth : area.Right - (2 * fraction - 1) * sideWidth;
    }
}
