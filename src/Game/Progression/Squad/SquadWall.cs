namespace Tolvane.QV.Progression;

/// <summary>The picture of the castle wall behind the squad, with a dark band for the names.</summary>
sealed class SquadWall : Widget
{
    public const float WallHeight = 366;
    const float BandTop = HeroSquadUI.GroundY + 30;
    const float Radius = 30;
    const float OutlineWidth = 9;

    /// <summary>
    /// The y position of the wall in the picture of the battlefield, and of the heroes' feet in the picture of the
    /// wall.
    /// </summary>
    const float WallTop = 1290,
        FeetOffset = 194;

    public SquadWall() => Height = WallHeight;

    protected override void Paint(Painter painter)
    {
        var scale = Size.X / Screen.DesignWidth;
        var top = HeroSquadUI.GroundY - FeetOffset * scale;
        painter.PushClip(Area);
        Draw(painter, "scene/field-02-1", top - WallTop * scale, scale);
        Draw(painter, "scene/castle-wall-4", top, scale);
        painter.Fill(new(0, BandTop, Size.X, WallHeight - BandTop), Palette.Night.MultiplyAlpha(0.88f));
        painter.PopClip();
        painter.CoverCorners(Area, Radius, Palette.Cream);
        painter.DrawStroke(OutlineWidth, Palette.Ink, GetOutline());
    }

    static void Draw(Painter painter, string key, float top, float scale)
    {
        var picture = Art.Get(key);
        painter.Draw(picture, new(0, top, picture.Size.X * scale, picture.Size.Y * scale), Color.White);
    }

    Vector2[] GetOutline()
    {
        const int steps = 6;
        var outline = new List<Vector2>();
        for (var corner = 0; corner < 4; corner++)
        {
            var middle = new Vector2(
                corner is 0 or 3 ? Size.X - Radius : Radius,
                corner < 2 ? Size.Y - Radius : Radius
            );
            for (var i = 0; i <= steps; i++)
            {
                var turn = (corner + i / (float)steps) * MathF.PI / 2;
                outline.Add(middle + new Vector2(MathF.Cos(turn), MathF.Sin(turn)) * Radius);
            }
        }
        return [.. outline, outline[0]];
    }
}
