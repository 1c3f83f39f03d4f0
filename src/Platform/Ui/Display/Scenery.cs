namespace Tolvane.QV.Platform;

/// <summary>
/// The background scene of a page, with its weather and moving parts. In a window that is wider than the page, the
/// landscape continues at the sides, and becomes darker with the distance.
/// </summary>
public sealed class Scenery : Widget
{
    string sidePicture = "";

    /// <param name="pictureKey">The key of the scene's picture.</param>
    public Scenery(string pictureKey)
    {
        PictureKey = pictureKey;
        BlocksTouches = true;
    }

    /// <summary>
    /// The key of the scene's picture for <see cref="Art.Get"/>. In a wide window, the picture with this key and the
    /// suffix "-side" fills the space to the left and right. If it doesn't exist, the scene's own picture is used
    /// there.
    /// </summary>
    public string PictureKey
    {
        get;
        set
        {
            field = value;
            var sideKey = value + "-side";
            sidePicture = Art.Exists(sideKey) ? sideKey : value;
        }
    }

    protected override Vector2 Measure(Vector2 availableSize) => availableSize;

    protected override void Paint(Painter painter)
    {
        var picture = Art.Get(PictureKey);
        var size = picture.Size * Math.Max(Size.X / picture.Size.X, Size.Y / picture.Size.Y);
        var page = Rect.FromCentre(Area.Centre, size);
        SideScenery.Paint(painter, Art.Get(sidePicture), page);
        painter.Draw(picture, page, Color.White);
        PaintAmbience(painter, page, size.X / picture.Size.X);
    }

    /// <summary>
    /// Draws the weather and the moving parts of the scene over the full width of the window.
    /// <paramref name="pictureArea"/> and <paramref name="pictureScale"/> are the area and scale at which the scene's
    /// picture is drawn.
    /// </summary>
    void PaintAmbience(Painter painter, Rect pictureArea, float pictureScale)
    {
        var previousTransform = painter.Transform;
        var width = Math.Max(pictureArea.Width, Screen.SizeInUnits.X) / pictureScale;
        painter.Transform =
            Matrix3x2.CreateScale(pictureScale)
            * Matrix3x2.CreateTranslation(pictureArea.MinCorner)
            * previousTransform;
        SceneAmbience.Get(PictureKey).PaintAll(painter, (pictureArea.Width / pictureScale - width) / 2, width);
        painter.Transform = previousTransform;
    }
}
