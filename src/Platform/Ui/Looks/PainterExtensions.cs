namespace Tolvane.QV.Platform;

/// <summary>Drawing methods that several widgets share.</summary>
public static class PainterExtensions
{
    /// <summary>The colour of the plate in its drawing, which is replaced by the colour of the icon.</summary>
    const string PlateDrawingColor = "#3F86F0";

    /// <summary>The font size in a bubble, as a fraction of the bubble's radius.</summary>
    const float BubbleTextRatio = 1.04f;

    /// <summary>Draws an icon, with its plate if it has one, as large as possible within an area.</summary>
    public static void DrawIcon(this Painter painter, Icon icon, Rect to, Color tint)
    {
        if (icon.PlateColor is { } plateColor)
        {
            painter.Draw(
                Art.GetRecolored("ui/round", PlateDrawingColor, plateColor),
                to with
                {
                    Height = to.Width * 1.04f,
                },
                tint
            );
            to = Rect.FromCentre(to.Centre, to.Size * 0.54f);
        }
        var picture = Art.Get(icon.PictureKey);
        painter.Draw(picture, FitInside(picture.Size, to), tint);
    }

    /// <summary>Draws an icon within a square of the given size.</summary>
    public static void DrawIcon(this Painter painter, Icon icon, Vector2 centre, float size) =>
        painter.DrawIcon(icon, Rect.FromCentre(centre, new(size)), Color.White);

    /// <summary>
    /// Returns the largest area with the proportions of <paramref name="size"/> that fits into <paramref name="area"/>,
    /// centred.
    /// </summary>
    public static Rect FitInside(Vector2 size, Rect area)
    {
        if (size.X <= 0 || size.Y <= 0)
            return area;
        return Rect.FromCentre(area.Centre, size * Math.Min(area.Width / size.X, area.Height / size.Y));
    }

    /// <summary>Draws a single line of text, vertically centred on a point.</summary>
    /// <param name="anchor">The point on the text's centre line at which <paramref name="align"/> applies.</param>
    /// <param name="align">
    /// The part of the text to the left of the point. 0 if the text starts there, 0.5 to centre it, 1 if it ends there.
    /// </param>
    /// <param name="maxWidth">The maximum width. A longer text is drawn smaller.</param>
    public static void DrawAlignedText(
        this Painter painter,
        string text,
        Vector2 anchor,
        TextStyle style,
        float align = 0.5f,
        float maxWidth = float.MaxValue
    )
    {
        var width = Font.MeasureWidth(text, style.Size);
        if (width > maxWidth)
            style = style with { Size = style.Size * maxWidth / width };
        var baseline =
            anchor + new Vector2(-Font.MeasureWidth(text, style.Size) * align, style.Size * Font.CapHeight / 2);
        painter.DrawText(text, baseline, new(style.Size, style.Color, style.OutlineWidth));
    }

    /// <summary>Draws a short text in a round or pill-shaped bubble with a dark outline.</summary>
    /// <param name="color">The colour of the bubble.</param>
    /// <param name="radius">Half the height of the bubble.</param>
    /// <param name="textColor">The colour of the text, or null for white.</param>
    public static void DrawBubble(
        this Painter painter,
        string text,
        Vector2 centre,
        Color color,
        float radius = 23,
        Color? textColor = null
    )
    {
        var halfSize = new Vector2(GetBubbleHalfWidth(text, radius), radius);
        painter.Fill(Rect.FromCentre(centre, halfSize * 2), Palette.Ink, radius);
        painter.Fill(Rect.FromCentre(centre, halfSize * 2 - new Vector2(radius * 0.42f)), color, radius * 0.79f);
        painter.DrawAlignedText(text, centre, new(radius * BubbleTextRatio, textColor ?? Color.White));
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
    public static void DrawStroke(this Painter painter, float width, Color color, params ReadOnlySpan<Vector2> points)
    {
        for (var i = 0; i < points.Length; i++)
        {
            painter.FillCircle(points[i], width / 2, color);
            if (i == 0)
                continue;
            var offset = Vector2.Normalize(points[i] - points[i - 1]) * width / 2;
            offset = new(-offset.Y, offset.X);
            MeshVertex CreateVertex(Vector2 position) => new(position, 0, 0, color);
            MeshVertex a = CreateVertex(points[i - 1] + offset);
            MeshVertex b = CreateVertex(points[i - 1] - offset);
            MeshVertex c = CreateVertex(points[i] + offset);
            MeshVertex d = CreateVertex(points[i] - offset);
            painter.DrawMesh(null, [a, b, c, c, b, d]);
        }
    }

    /// <summary>Draws a white line with a dark outline, as on arrow buttons.</summary>
    public static void DrawOutlinedStroke(this Painter painter, float width, params ReadOnlySpan<Vector2> points)
    {
        painter.DrawStroke(width * 2, Palette.Ink, points);
        painter.DrawStroke(width, Color.White, points);
    }

    /// <summary>
    /// Draws the gold ring around a selected cell. Call it before drawing the cell, which covers the middle.
    /// </summary>
    /// <param name="cell">The area of the cell.</param>
    /// <param name="radius">The radius of the cell's corners.</param>
    public static void DrawSelectionRing(this Painter painter, Rect cell, float radius)
    {
        painter.Fill(cell.Expanded(14), Palette.Ink, radius + 14);
        painter.Fill(cell.Expanded(8), Palette.TitleGold, radius + 8);
    }

    /// <summary>
    /// Paints over the corners of an area in the colour of its surroundings, so that its contents appear to have
    /// rounded corners.
    /// </summary>
    public static void CoverCorners(this Painter painter, Rect area, float radius, Color color)
    {
        const int Steps = 8;
        const int TrianglesPerStep = 3;
        // Blend cover and contents over the width of one pixel, so that the edge looks smooth.
        float edgeWidth = Math.Min(radius, 1 / new Vector2(painter.Transform.M11, painter.Transform.M12).Length());
        float outerRadius = radius + edgeWidth / 2;
        float innerRadius = radius - edgeWidth / 2;
        Span<MeshVertex> vertices = stackalloc MeshVertex[4 * Steps * TrianglesPerStep * 3];
        var count = 0;
        for (var quarter = 0; quarter < 4; quarter++)
        {
            var side = new Vector2(quarter is 1 or 2 ? 1 : 0, quarter >= 2 ? 1 : 0);
            var corner = area.Corner + area.Size * side;
            var centre = corner + (new Vector2(0.5f) - side) * 2 * radius;
            MeshVertex CreateVertex(int step, float distance) =>
                new(
                    centre
                        + new Vector2(MathF.Cos(step * MathF.PI / 2 / Steps), MathF.Sin(step * MathF.PI / 2 / Steps))
                            * (side * 2 - Vector2.One)
                            * distance,
                    0,
                    0,
                    distance < radius ? color.MultiplyAlpha(0) : color
                );
            for (var i = 0; i < Steps; i++)
            {
                MeshVertex a = CreateVertex(i, outerRadius);
                MeshVertex b = CreateVertex(i + 1, outerRadius);
                MeshVertex c = CreateVertex(i, innerRadius);
                MeshVertex d = CreateVertex(i + 1, innerRadius);
                ReadOnlySpan<MeshVertex> triangles = [new(corner, 0, 0, color), a, b, a, b, c, c, b, d];
                triangles.CopyTo(vertices[count..]);
                count += triangles.Length;
            }
        }
        painter.DrawMesh(null, vertices);
    }

    /// <summary>
    /// Draws a sector of a picture or of a plain area. The sector ends at the top and extends anticlockwise from there.
    /// </summary>
    /// <param name="picture">The picture, or null for a plain area.</param>
    /// <param name="fraction">The size of the sector, from 0 to 1 for a full turn.</param>
    /// <param name="round">Whether to draw a disc instead of a rectangle.</param>
    public static void DrawPie(
        this Painter painter,
        Picture? picture,
        Rect to,
        Color color,
        float fraction,
        bool round = false
    )
    {
        const int Steps = 40;
        Span<MeshVertex> vertices = stackalloc MeshVertex[Steps * 3];
        var count = 0;
        MeshVertex CreateVertex(float turn)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            var reach = round ? 1 : 1 / Math.Max(Math.Abs(sin), Math.Abs(cos));
            var u = 0.5f + sin * reach / 2;
            var v = 0.5f - cos * reach / 2;
            return new(to.Corner + to.Size * new Vector2(u, v), u, v, color);
        }
        for (var i = 0; i < Steps; i++)
        {
            float from = Math.Max(i / (float)Steps, 1 - fraction);
            float end = (i + 1) / (float)Steps;
            if (end <= from)
                continue;
            vertices[count++] = new(to.Centre, 0.5f, 0.5f, color);
            vertices[count++] = CreateVertex(from);
            vertices[count++] = CreateVertex(end);
        }
        painter.DrawMesh(picture, vertices[..count]);
    }
}
