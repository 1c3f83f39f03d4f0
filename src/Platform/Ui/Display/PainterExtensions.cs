namespace Tolvane.QV.Platform;

/// <summary>Drawing methods that several widgets share.</summary>
public static class PainterExtensions
{
    /// <summary>The colour of the plate in its drawing, which is replaced by the colour of the icon.</summary>
    const string PlateDrawingColor = "#3F86F0";

    /// <summary>The font size in a bubble, as a fraction of the bubble's radius.</summary>
    const float BubbleTextRatio = 1.04f;

    /// <summary>Draws an icon, including its round plate if it has one, as large as possible within an area.</summary>
    public static void DrawIcon(this Painter painter, Icon icon, Rect area, Color tint)
    {
        if (icon.PlateColor is { } plateColor)
        {
            painter.Draw(
                Art.GetRecolored("ui/round", PlateDrawingColor, plateColor),
                area with
                {
                    Height = area.Width * 1.04f,
                },
                tint
            );
            area = Rect.FromCentre(area.Centre, area.Size * 0.54f);
        }
        var picture = Art.Get(icon.PictureKey);
        painter.Draw(picture, FitInside(picture.Size, area), tint);
    }

    /// <summary>
    /// Draws an icon in a square with the given centre. <paramref name="size"/> is the width and height of the square.
    /// </summary>
    public static void DrawIcon(this Painter painter, Icon icon, Vector2 centre, float size) =>
        painter.DrawIcon(icon, Rect.FromCentre(centre, new(size)), Color.White);

    /// <summary>
    /// Returns the largest area that has the proportions of <paramref name="size"/> and fits into
    /// <paramref name="area"/>. Both areas have the same centre.
    /// </summary>
    public static Rect FitInside(Vector2 size, Rect area)
    {
        if (size.X <= 0 || size.Y <= 0)
            return area;
        return Rect.FromCentre(area.Centre, size * Math.Min(area.Width / size.X, area.Height / size.Y));
    }

    /// <summary>
    /// Draws a single line of text, vertically centred on <paramref name="position"/>. The text starts there if
    /// <paramref name="align"/> is 0, is centred there if it is 0.5, and ends there if it is 1. Text that is wider than
    /// <paramref name="maxWidth"/> shrinks to fit.
    /// </summary>
    public static void DrawAlignedText(
        this Painter painter,
        string text,
        Vector2 position,
        TextStyle style,
        float align = 0.5f,
        float maxWidth = float.MaxValue
    )
    {
        var width = Font.MeasureWidth(text, style.Size);
        if (width > maxWidth)
            style = style with { Size = style.Size * maxWidth / width };
        var baseline =
            position + new Vector2(-Font.MeasureWidth(text, style.Size) * align, style.Size * Font.CapHeight / 2);
        painter.DrawText(text, baseline, new(style.Size, style.Color, style.OutlineWidth));
    }

    /// <summary>
    /// Draws short text in a round or pill-shaped bubble with a dark outline. <paramref name="radius"/> is half the
    /// height of the bubble. By default, the text is white, or dark on bright bubbles.
    /// </summary>
    public static void DrawBubble(
        this Painter painter,
        string text,
        Vector2 centre,
        Color bubbleColor,
        float radius = 23,
        Color? textColor = null
    )
    {
        var halfSize = new Vector2(GetBubbleHalfWidth(text, radius), radius);
        painter.Fill(Rect.FromCentre(centre, halfSize * 2), Palette.Ink, radius);
        painter.Fill(Rect.FromCentre(centre, halfSize * 2 - new Vector2(radius * 0.42f)), bubbleColor, radius * 0.79f);
        painter.DrawAlignedText(
            text,
            centre,
            new(radius * BubbleTextRatio, textColor ?? (IsBright(bubbleColor) ? Palette.Ink : Color.White))
        );
    }

    /// <summary>Returns whether white text would be hard to read on the given colour.</summary>
    static bool IsBright(Color color) => 0.3f * color.R + 0.59f * color.G + 0.11f * color.B > 140;

    /// <summary>
    /// Returns half the width of the bubble that <see cref="DrawBubble"/> draws for the given text.
    /// <paramref name="radius"/> is half the height of the bubble.
    /// </summary>
    public static float GetBubbleHalfWidth(string text, float radius) =>
        Math.Max(radius, (Font.MeasureWidth(text, radius * BubbleTextRatio) + radius * 0.9f) / 2);

    /// <summary>Draws a white check mark on a green disc with the given centre and radius.</summary>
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

    /// <summary>Draws a line through the given points, with round ends and corners.</summary>
    public static void DrawStroke(
        this Painter painter,
        float lineWidth,
        Color color,
        params ReadOnlySpan<Vector2> points
    )
    {
        for (var i = 0; i < points.Length; i++)
        {
            painter.FillCircle(points[i], lineWidth / 2, color);
            if (i == 0)
                continue;
            var offset = Vector2.Normalize(points[i] - points[i - 1]) * lineWidth / 2;
            offset = new(-offset.Y, offset.X);
            MeshVertex CreateVertex(Vector2 position) => new(position, 0, 0, color);
            MeshVertex a = CreateVertex(points[i - 1] + offset);
            MeshVertex b = CreateVertex(points[i - 1] - offset);
            MeshVertex c = CreateVertex(points[i] + offset);
            MeshVertex d = CreateVertex(points[i] - offset);
            painter.DrawMesh(null, [a, b, c, c, b, d]);
        }
    }

    /// <summary>
    /// Draws a white line with a dark outline through the given points, as on arrow buttons.
    /// <paramref name="lineWidth"/> is the width without the outline.
    /// </summary>
    public static void DrawOutlinedStroke(this Painter painter, float lineWidth, params ReadOnlySpan<Vector2> points)
    {
        painter.DrawStroke(lineWidth * 2, Palette.Ink, points);
        painter.DrawStroke(lineWidth, Color.White, points);
    }

    /// <summary>
    /// Draws a gold ring around a selected cell. Call it before drawing the cell, because the ring is a filled shape.
    /// <paramref name="cornerRadius"/> is the radius of the cell's corners.
    /// </summary>
    public static void DrawSelectionRing(this Painter painter, Rect cellArea, float cornerRadius)
    {
        painter.Fill(cellArea.Expanded(14), Palette.Ink, cornerRadius + 14);
        painter.Fill(cellArea.Expanded(8), Palette.TitleGold, cornerRadius + 8);
    }

    /// <summary>
    /// Paints over the corners of an area in <paramref name="surroundingColor"/>, so that they appear to be rounded.
    /// Call it after drawing the contents of the area.
    /// </summary>
    public static void CoverCorners(this Painter painter, Rect area, float cornerRadius, Color surroundingColor)
    {
        const int Steps = 8;
        const int TrianglesPerStep = 3;
        // Blend cover and contents over the width of one pixel, so that the edge looks smooth.
        float edgeWidth = Math.Min(
            cornerRadius,
            1 / new Vector2(painter.Transform.M11, painter.Transform.M12).Length()
        );
        float outerRadius = cornerRadius + edgeWidth / 2;
        float innerRadius = cornerRadius - edgeWidth / 2;
        Span<MeshVertex> vertices = stackalloc MeshVertex[4 * Steps * TrianglesPerStep * 3];
        var count = 0;
        for (var quarter = 0; quarter < 4; quarter++)
        {
            var side = new Vector2(quarter is 1 or 2 ? 1 : 0, quarter >= 2 ? 1 : 0);
            var corner = area.MinCorner + area.Size * side;
            var centre = corner + (new Vector2(0.5f) - side) * 2 * cornerRadius;
            MeshVertex CreateVertex(int step, float distance) =>
                new(
                    centre
                        + new Vector2(MathF.Cos(step * MathF.PI / 2 / Steps), MathF.Sin(step * MathF.PI / 2 / Steps))
                            * (side * 2 - Vector2.One)
                            * distance,
                    0,
                    0,
                    distance < cornerRadius ? surroundingColor.MultiplyAlpha(0) : surroundingColor
                );
            for (var i = 0; i < Steps; i++)
            {
                MeshVertex a = CreateVertex(i, outerRadius);
                MeshVertex b = CreateVertex(i + 1, outerRadius);
                MeshVertex c = CreateVertex(i, innerRadius);
                MeshVertex d = CreateVertex(i + 1, innerRadius);
                ReadOnlySpan<MeshVertex> triangles = [new(corner, 0, 0, surroundingColor), a, b, a, b, c, c, b, d];
                triangles.CopyTo(vertices[count..]);
                count += triangles.Length;
            }
        }
        painter.DrawMesh(null, vertices);
    }

    /// <summary>
    /// Draws a sector of a picture, for example to show a cooldown. As <paramref name="fraction"/> decreases from 1 to
    /// 0, the picture disappears clockwise from the top. If <paramref name="picture"/> is null, the sector is filled
    /// with <paramref name="color"/>. With <paramref name="isRound"/>, it is a part of a disc instead of a rectangle.
    /// </summary>
    public static void DrawSector(
        this Painter painter,
        Picture? picture,
        Rect area,
        Color color,
        float fraction,
        bool isRound = false
    )
    {
        const int Steps = 40;
        Span<MeshVertex> vertices = stackalloc MeshVertex[Steps * 3];
        var count = 0;
        MeshVertex CreateVertex(float turn)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            var reach = isRound ? 1 : 1 / Math.Max(Math.Abs(sin), Math.Abs(cos));
            var u = 0.5f + sin * reach / 2;
            var v = 0.5f - cos * reach / 2;
            return new(area.MinCorner + area.Size * new Vector2(u, v), u, v, color);
        }
        for (var i = 0; i < Steps; i++)
        {
            float from = Math.Max(i / (float)Steps, 1 - fraction);
            float end = (i + 1) / (float)Steps;
            if (end <= from)
                continue;
            vertices[count++] = new(area.Centre, 0.5f, 0.5f, color);
            vertices[count++] = CreateVertex(from);
            vertices[count++] = CreateVertex(end);
        }
        painter.DrawMesh(picture, vertices[..count]);
    }
}
