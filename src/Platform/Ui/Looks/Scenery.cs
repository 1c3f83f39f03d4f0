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
        Picture = pictureKey;
        BlocksTouches = true;
    }

    /// <summary>
    /// The key of the scene's picture. If there is a second picture with the suffix "-side", it is used at the sides.
    /// It shows only the landscape, so that buildings don't appear twice.
    /// </summary>
    public string Picture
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
        var picture = Art.Get(Picture);
        var size = picture.Size * Math.Max(Size.X / picture.Size.X, Size.Y / picture.Size.Y);
        var page = Rect.FromCentre(Area.Centre, size);
        SideScenery.Paint(painter, Art.Get(sidePicture), page);
        painter.Draw(picture, page, Color.White);
        PaintAmbience(painter, page, size.X / picture.Size.X);
    }

    /// <summary>Draws the weather and the moving parts over the full width of the window.</summary>
    void PaintAmbience(Painter painter, Rect page, float scale)
    {
        var previousTransform = painter.Transform;
        var width = Math.Max(page.Width, Screen.SizeInUnits.X) / scale;
        painter.Transform = Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(page.Corner) * previousTransform;
        SceneAmbience.Get(Picture).PaintAll(painter, (page.Width / scale - width) / 2, width);
        painter.Transform = previousTransform;
    }
}
