namespace Tolvane.QV.Progression;

/// <summary>The piece of castle wall that the squad stands on, with a dark band below for names.</summary>
sealed class SquadWall : Widget
{
    public const float High = 352;
    const float band = HeroSquadUI.Floor + 30, radius = 30, line = 9;
    /// <summary>Where the wall begins in the picture of the battlefield, and where the heroes stand on it.</summary>
    const float wallTop = 1290, stand = 194;

    public SquadWall() => Height = High;

    protected override void Paint(Painter painter)
    {
        var size = Size.X / Screen.DesignWidth;
        var top = HeroSquadUI.Floor - stand * size;
        painter.Clip(Area);
        Draw(painter, "scene/field-02", top - wallTop * size, size);
        Draw(painter, "scene/castle-wall-4", top, size);
        painter.Fill(new(0, band, Size.X, High - band), Palette.Night.Fade(0.88f));
        painter.Unclip();
        painter.Corners(Area, radius, Palette.Cream);
        painter.Stroke(line, Palette.Ink, Outline());
    }
    static void Draw(Painter painter, string key, float top, float size)
    {
        var picture = Art.Get(key);
        painter.Draw(picture, new(0, top, picture.Size.X * size, picture.Size.Y * size), Color.White);
    }

    Vector2[] Outline()
    {
        const int steps = 6;
        var way = new List<Vector2>();
        for (var corner = 0; corner < 4; corner++)
        {
            var middle = new Vector2(corner is 0 or 3 ? Size.X - radius : radius, corner < 2 ? Size.Y - radius : radius);
            for (var i = 0; i <= steps; i++)
            {
                var turn = (corner + i / (float)steps) * MathF.PI / 2;
                way.Add(middle + new Vector2(MathF.Cos(turn), MathF.Sin(turn)) * radius);
            }
        }
        return [.. way, way[0]];
    }
}
