namespace Tolvane.QV.Platform;

/// <summary>A part of a wide landscape next to a page or a battlefield.</summary>
/// <param name="X">The distance between the centres of the piece and of the page. Negative on the left side.</param>
/// <param name="SourceArea">The part of the picture to show, as fractions of its size.</param>
public readonly record struct SidePiece(float X, float Width, Rect SourceArea, bool IsMirrored);

/// <summary>The landscape to the left and right of a page that is narrower than the window.</summary>
public static class SideScenery
{
    /// <summary>
    /// The number of pieces of a wide landscape on each side of a page. It is enough for three screens next to each
    /// other.
    /// </summary>
    const int PiecesPerSide = 5;

    /// <summary>
    /// The width of the bright part at each end of a wide landscape, as a fraction of the landscape's width. Both ends
    /// are bright, because either can be next to the page.
    /// </summary>
    const float BrightFraction = 0.25f;

    /// <summary>
    /// The overlap of adjacent pictures, as a fraction of the page's width. Without it, there would be a dark line
    /// between them if they meet in the middle of a pixel.
    /// </summary>
    const float Overlap = 0.001f;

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
    /// The picture of the landscape. If it is wider than the page, it must already be darker in its middle. If not, it
    /// is darkened here.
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
        var previousTransform = painter.Transform;
        foreach (var piece in GetPieces(pageArea.Width, width))
        {
            painter.Transform =
                Matrix3x2.CreateScale(piece.IsMirrored ? -1 : 1, 1)
                * Matrix3x2.CreateTranslation(pageArea.Centre.X + piece.X, 0)
                * previousTransform;
            painter.Draw(
                landscape,
                pageArea with
                {
                    X = -piece.Width / 2,
                    Width = piece.Width,
                },
                Color.White,
                piece.SourceArea
            );
        }
        painter.Transform = previousTransform;
    }

    /// <summary>
    /// Returns the pieces of a wide landscape on both sides of a page, from the page outwards. Every second one is
    /// mirrored, so that it continues the previous one, and only the ends next to the page are bright.
    /// </summary>
    /// <param name="landscapeWidth">The width at which the whole picture would be displayed.</param>
    public static IEnumerable<SidePiece> GetPieces(float pageWidth, float landscapeWidth)
    {
        for (var side = -1; side <= 1; side += 2)
        {
            var innerEdge = pageWidth / 2;
            for (var i = 0; i < PiecesPerSide; i++)
            {
                // To the right of the page, the picture begins with its bright left end. To the left, it ends with
                // its bright right end.
                var start = i == 0 && side > 0 ? 0 : BrightFraction;
                var end = i == 0 && side < 0 ? 1 : 1 - BrightFraction;
                var width = (end - start) * landscapeWidth;
                innerEdge -= pageWidth * Overlap;
                yield return new(
                    side * (innerEdge + width / 2),
                    width,
                    new(start, 0, end - start, 1),
                    IsMirrored: i % 2 == 1
                );
                innerEdge += width;
            }
        }
    }

    /// <summary>
    /// Fills the window to the left and right of <paramref name="pageArea"/> with copies of
    /// <paramref name="landscape"/>, each as large as the page. Every other copy is mirrored, so that adjacent edges
    /// match.
    /// </summary>
    public static void DrawMirrored(Painter painter, Picture landscape, in Rect pageArea)
    {
        var distance = pageArea.Width * (1 - Overlap);
        for (var i = 1; (i - 1) * distance < (Screen.SizeInUnits.X - pageArea.Width) / 2; i++)
        {
            DrawCopy(painter, landscape, pageArea, i, distance);
            DrawCopy(painter, landscape, pageArea, -i, distance);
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

    static void DrawCopy(Painter painter, Picture landscape, in Rect page, int step, float distance)
    {
        var mirror = step % 2 == 0 ? Matrix3x2.Identity : Matrix3x2.CreateScale(-1, 1, page.Centre);
        painter.Draw(landscape, mirror * Matrix3x2.CreateTranslation(step * distance, 0), page, Color.White);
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
