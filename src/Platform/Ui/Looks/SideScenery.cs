namespace Tolvane.QV.Platform;

/// <summary>The landscape to the left and right of a page that is narrower than the window.</summary>
public static class SideScenery
{
    /// <summary>
    /// The distance from the page at which the sides reach their full darkness, as a fraction of the page's width.
    /// </summary>
    const float DuskWidth = 0.45f;
    static readonly Color dusk = "#2B1B4A80";

    /// <summary>Draws both sides.</summary>
    /// <param name="land">
    /// The picture of the landscape. If it is wider than the page, it is drawn once on each side and must already be
    /// darker towards its edges. If not, mirrored copies of it fill both sides and are darkened here.
    /// </param>
    /// <param name="page">The area of the page.</param>
    public static void Paint(Painter painter, Picture land, in Rect page)
    {
        var wide = page.Height * land.Size.X / land.Size.Y;
        if (wide <= page.Width + 1)
        {
            DrawMirrored(painter, land, page);
            Darken(painter, page);
            return;
        }
        if (Screen.SizeInUnits.X <= page.Width)
            return;
        painter.Draw(land, page with { X = page.X - wide, Width = wide }, Color.White);
        painter.Draw(land, page with { X = page.Right, Width = wide }, Color.White);
    }

    /// <summary>
    /// Fills both sides with copies of a picture. Every other copy is mirrored, so that adjacent edges match.
    /// </summary>
    public static void DrawMirrored(Painter painter, Picture land, in Rect page)
    {
        for (var i = 1; (i - 1) * page.Width < (Screen.SizeInUnits.X - page.Width) / 2; i++)
        {
            DrawCopy(painter, land, page, i);
            DrawCopy(painter, land, page, -i);
        }
    }

    /// <summary>Darkens both sides, starting at the edges of the page.</summary>
    public static void Darken(Painter painter, in Rect page)
    {
        var beside = (Screen.SizeInUnits.X - page.Width) / 2;
        if (beside <= 0)
            return;
        Darken(painter, page, page.X, -1, beside);
        Darken(painter, page, page.Right, 1, beside);
    }

    static void DrawCopy(Painter painter, Picture land, in Rect page, int step)
    {
        var mirror = step % 2 == 0 ? Matrix3x2.Identity : Matrix3x2.CreateScale(-1, 1, page.Centre);
        painter.Draw(land, mirror * Matrix3x2.CreateTranslation(step * page.Width, 0), page, Color.White);
    }

    static void Darken(Painter painter, in Rect page, float edge, int way, float wide)
    {
        var top = page.Y;
        var below = page.Bottom;
        var far = edge + way * page.Width * DuskWidth;
        MeshVertex a = new(new(edge, top), 0, 0, dusk.MultiplyAlpha(0));
        MeshVertex b = new(new(edge, below), 0, 0, dusk.MultiplyAlpha(0));
        MeshVertex c = new(new(far, top), 0, 0, dusk);
        MeshVertex d = new(new(far, below), 0, 0, dusk);
        painter.DrawMesh(null, [a, b, c, c, b, d]);
        var rest = wide - page.Width * DuskWidth;
        if (rest > 0)
            painter.Fill(new(way > 0 ? far : far - rest, top, rest, page.Height), dusk);
    }
}
