namespace Tolvane.QV.Platform;

/// <summary>The landscape to the left and right of a page that is narrower than the window.</summary>
public static class SideScenery
{
    /// <summary>
    /// The distance from the page at which the sides reach their full darkness, as a fraction of the page's width.
    /// </summary>
    const float DuskWidth = 0.45f;
    static readonly Color dusk = "#2B1B4A80";

    /// <summary>
    /// Draws <paramref name="landscape"/> to the left and right of <paramref name="pageArea"/>, to fill a window that
    /// is wider than the page.
    /// </summary>
    /// <param name="landscape">
    /// The picture of the landscape. If it is wider than the page, it is drawn once on each side and must already be
    /// darker towards its edges. If not, mirrored copies of it fill both sides and are darkened here.
    /// </param>
    public static void Paint(Painter painter, Picture landscape, in Rect pageArea)
    {
        var width = pageArea.Height * landscape.Size.X / landscape.Size.Y;
        if (width <= pageArea.Width + 1)
        {
            DrawMirrored(painter, landscape, pageArea);
            DarkenSides(painter, pageArea);
            return;
        }
        if (Screen.SizeInUnits.X <= pageArea.Width)
            return;
        painter.Draw(landscape, pageArea with { X = pageArea.X - width, Width = width }, Color.White);
        painter.Draw(landscape, pageArea with { X = pageArea.Right, Width = width }, Color.White);
    }

    /// <summary>
    /// Fills the window to the left and right of <paramref name="pageArea"/> with copies of
    /// <paramref name="landscape"/>, each as large as the page. Every other copy is mirrored, so that adjacent edges
    /// match.
    /// </summary>
    public static void DrawMirrored(Painter painter, Picture landscape, in Rect pageArea)
    {
        for (var i = 1; (i - 1) * pageArea.Width < (Screen.SizeInUnits.X - pageArea.Width) / 2; i++)
        {
            DrawCopy(painter, landscape, pageArea, i);
            DrawCopy(painter, landscape, pageArea, -i);
        }
    }

    /// <summary>
    /// Darkens the window to the left and right of <paramref name="pageArea"/>. The areas furthest from the page are
    /// the darkest.
    /// </summary>
    public static void DarkenSides(Painter painter, in Rect pageArea)
    {
        var sideWidth = (Screen.SizeInUnits.X - pageArea.Width) / 2;
        if (sideWidth <= 0)
            return;
        DarkenSides(painter, pageArea, pageArea.X, -1, sideWidth);
        DarkenSides(painter, pageArea, pageArea.Right, 1, sideWidth);
    }

    static void DrawCopy(Painter painter, Picture landscape, in Rect page, int step)
    {
        var mirror = step % 2 == 0 ? Matrix3x2.Identity : Matrix3x2.CreateScale(-1, 1, page.Centre);
        painter.Draw(landscape, mirror * Matrix3x2.CreateTranslation(step * page.Width, 0), page, Color.White);
    }

    static void DarkenSides(Painter painter, in Rect page, float edge, int direction, float sideWidth)
    {
        var top = page.Y;
        var bottom = page.Bottom;
        var darkEdge = edge + direction * page.Width * DuskWidth;
        MeshVertex a = new(new(edge, top), 0, 0, dusk.MultiplyAlpha(0));
        MeshVertex b = new(new(edge, bottom), 0, 0, dusk.MultiplyAlpha(0));
        MeshVertex c = new(new(darkEdge, top), 0, 0, dusk);
        MeshVertex d = new(new(darkEdge, bottom), 0, 0, dusk);
        painter.DrawMesh(null, [a, b, c, c, b, d]);
        var remainingWidth = sideWidth - page.Width * DuskWidth;
        if (remainingWidth > 0)
            painter.Fill(
                new(direction > 0 ? darkEdge : darkEdge - remainingWidth, top, remainingWidth, page.Height),
                dusk
            );
    }
}
