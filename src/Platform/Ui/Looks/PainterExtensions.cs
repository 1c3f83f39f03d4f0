namespace Tolvane.QV.Platform;

/// <summary>Drawing methods that several widgets share.</summary>
public static class PainterExtensions
{
    /// <summary>The colour of the plate in its drawing, which is replaced by the colour of the icon.</summary>
    const string PlateDrawingColor = "#3F86F0";

    /// <summary>The font size in a bubble, as a fraction of the bubble's radius.</summary>
    const float BubbleTextRatio = 1.04f;

    /// <summary>Draws an icon, with its plate if it has one, as large as possible within an area.</summary>
    public static void DrawIcon(this Painter painter, Icon sign, Rect to, Color tint)
    {
        if (sign.PlateColor is { } plate)
        {
            painter.Draw(
                Art.GetRecolored("ui/round", PlateDrawingColor, plate),
                to with
                {
                    Height = to.Width * 1.04f,
                },
                tint
            );
            to = Rect.FromCentre(to.Centre, to.Size * 0.54f);
        }
        var picture = Art.Get(sign.PictureKey);
        painter.Draw(picture, FitInside(picture.Size, to), tint);
    }

    /// <summary>Draws an icon within a square of the given size.</summary>
    public static void DrawIcon(this Painter painter, Icon sign, Vector2 centre, float size) =>
        painter.DrawIcon(sign, Rect.FromCentre(centre, new(size)), Color.White);

    /// <summary>
    /// Returns the largest area with the proportions of <paramref name="size"/> that fits into <paramref name="room"/>,
    /// centred.
    /// </summary>
    public static Rect FitInside(Vector2 size, Rect room)
    {
        if (size.X <= 0 || size.Y <= 0)
            return room;
        return Rect.FromCentre(room.Centre, size * Math.Min(room.Width / size.X, room.Height / size.Y));
    }

    /// <summary>Draws a single line of text, vertically centred on a point.</summary>
    /// <param name="middle">The point on the text's centre line at which <paramref name="align"/> applies.</param>
    /// <param name="align">
    /// The part of the text to the left of the point. 0 if the text starts there, 0.5 to centre it, 1 if it ends there.
    /// </param>
    /// <param name="room">The maximum width. A longer text is drawn smaller.</param>
    public static void DrawAlignedText(
        this Painter painter,
        string text,
        Vector2 middle,
        TextStyle look,
        float align = 0.5f,
        float room = float.MaxValue
    )
    {
        var width = Font.MeasureWidth(text, look.Size);
        if (width > room)
            look = look with { Size = look.Size * room / width };
        var at = middle + new Vector2(-Font.MeasureWidth(text, look.Size) * align, look.Size * Font.CapHeight / 2);
        painter.DrawText(text, at, new(look.Size, look.Color, look.OutlineWidth));
    }

    /// <summary>Draws a short text in a round or pill-shaped bubble with a dark outline.</summary>
    /// <param name="color">The colour of the bubble.</param>
    /// <param name="radius">Half the height of the bubble.</param>
    /// <param name="ink">The colour of the text, or null for white.</param>
    public static void DrawBubble(
        this Painter painter,
        string text,
        Vector2 centre,
        Color color,
        float radius = 23,
        Color? ink = null
    )
    {
        var half = new Vector2(GetBubbleHalfWidth(text, radius), radius);
        painter.Fill(Rect.FromCentre(centre, half * 2), Palette.Ink, radius);
        painter.Fill(Rect.FromCentre(centre, half * 2 - new Vector2(radius * 0.42f)), color, radius * 0.79f);
        painter.DrawAlignedText(text, centre, new(radius * BubbleTextRatio, ink ?? Color.White));
    }

    /// <summary>Returns half the width of the bubble that <see cref="DrawBubble"/> draws for a text.</summary>
    public static float GetBubbleHalfWidth(string text, float radius) =>
        Math.Max(radius, (Font.MeasureWidth(text, radius * BubbleTextRatio) + radius * 0.9f) / 2);

    /// <summary>Draws a white check mark on a green disc.</summary>
    public static void DrawCheckMark(this Painter painter, Vector2 centre, float radius = 28)
    {
        painter.FillCircle(centre, radius, Palette.Ink);
        painter.FillCircle(centre, radius * 0.82f, Style.DoneColor);
        painter.DrawStroke(
            radius * 0.26f,
            Color.White,
            centre + new Vector2(-0.4f, 0) * radius,
            centre + new Vector2(-0.08f, 0.34f) * radius,
            centre + new Vector2(0.44f, -0.32f) * radius
        );
    }

    public static void FillCircle(this Painter painter, Vector2 centre, float radius, Color color) =>
        painter.Fill(Rect.FromCentre(centre, new(radius * 2)), color, radius);

    /// <summary>Draws a line through several points, with round ends and corners.</summary>
    public static void DrawStroke(this Painter painter, float width, Color color, params ReadOnlySpan<Vector2> way)
    {
        for (var i = 0; i < way.Length; i++)
        {
            painter.FillCircle(way[i], width / 2, color);
            if (i == 0)
                continue;
            var side = Vector2.Normalize(way[i] - way[i - 1]) * width / 2;
            side = new(-side.Y, side.X);
            MeshVertex At(Vector2 at) => new(at, 0, 0, color);
            MeshVertex a = At(way[i - 1] + side);
            MeshVertex b = At(way[i - 1] - side);
            MeshVertex c = At(way[i] + side);
            MeshVertex d = At(way[i] - side);
            painter.DrawMesh(null, [a, b, c, c, b, d]);
        }
    }

    /// <summary>Draws a white line with a dark outline, as on arrow buttons.</summary>
    public static void DrawOutlinedStroke(this Painter painter, float width, params ReadOnlySpan<Vector2> way)
    {
        painter.DrawStroke(width * 2, Palette.Ink, way);
        painter.DrawStroke(width, Color.White, way);
    }

    /// <summary>
    /// Draws the gold ring around a selected cell. Call it before drawing the cell, which covers the middle.
    /// </summary>
    /// <param name="around">The area of the cell.</param>
    /// <param name="radius">The radius of the cell's corners.</param>
    public static void DrawSelectionRing(this Painter painter, Rect around, float radius)
    {
        painter.Fill(around.Expanded(14), Palette.Ink, radius + 14);
        painter.Fill(around.Expanded(8), Palette.TitleGold, radius + 8);
    }

    /// <summary>
    /// Paints over the corners of an area in the colour of its surroundings, so that its contents appear to have
    /// rounded corners.
    /// </summary>
    public static void CoverCorners(this Painter painter, Rect area, float radius, Color color)
    {
        const int Steps = 8;
        const int Forms = 3;
        // Blend cover and contents over the width of one pixel, so that the edge looks smooth.
        float seam = Math.Min(radius, 1 / new Vector2(painter.Transform.M11, painter.Transform.M12).Length());
        float cover = radius + seam / 2;
        float clear = radius - seam / 2;
        Span<MeshVertex> corners = stackalloc MeshVertex[4 * Steps * Forms * 3];
        var count = 0;
        for (var quarter = 0; quarter < 4; quarter++)
        {
            var side = new Vector2(quarter is 1 or 2 ? 1 : 0, quarter >= 2 ? 1 : 0);
            var tip = area.Corner + area.Size * side;
            var middle = tip + (new Vector2(0.5f) - side) * 2 * radius;
            MeshVertex At(int step, float reach) =>
                new(
                    middle
                        + new Vector2(MathF.Cos(step * MathF.PI / 2 / Steps), MathF.Sin(step * MathF.PI / 2 / Steps))
                            * (side * 2 - Vector2.One)
                            * reach,
                    0,
                    0,
                    reach < radius ? color.MultiplyAlpha(0) : color
                );
            for (var i = 0; i < Steps; i++)
            {
                MeshVertex a = At(i, cover);
                MeshVertex b = At(i + 1, cover);
                MeshVertex c = At(i, clear);
                MeshVertex d = At(i + 1, clear);
                ReadOnlySpan<MeshVertex> forms = [new(tip, 0, 0, color), a, b, a, b, c, c, b, d];
                forms.CopyTo(corners[count..]);
                count += forms.Length;
            }
        }
        painter.DrawMesh(null, corners);
    }

    /// <summary>
    /// Draws a sector of a picture or of a plain area. The sector ends at the top and extends anticlockwise from there.
    /// </summary>
    /// <param name="picture">The picture, or null for a plain area.</param>
    /// <param name="part">The size of the sector, from 0 to 1 for a full turn.</param>
    /// <param name="round">Whether to draw a disc instead of a rectangle.</param>
    public static void DrawPie(
        this Painter painter,
        Picture? picture,
        Rect to,
        Color color,
        float part,
        bool round = false
    )
    {
        const int Steps = 40;
        Span<MeshVertex> corners = stackalloc MeshVertex[Steps * 3];
        var count = 0;
        MeshVertex At(float turn)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            var reach = round ? 1 : 1 / Math.Max(Math.Abs(sin), Math.Abs(cos));
            var u = 0.5f + sin * reach / 2;
            var v = 0.5f - cos * reach / 2;
            return new(to.Corner + to.Size * new Vector2(u, v), u, v, color);
        }
        for (var i = 0; i < Steps; i++)
        {
            float from = Math.Max(i / (float)Steps, 1 - part);
            float end = (i + 1) / (float)Steps;
            if (end <= from)
                continue;
            corners[count++] = new(to.Centre, 0.5f, 0.5f, color);
            corners[count++] = At(from);
            corners[count++] = At(end);
        }
        painter.DrawMesh(picture, corners[..count]);
    }
}
