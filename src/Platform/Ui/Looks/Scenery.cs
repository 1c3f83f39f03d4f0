namespace Tolvane.QV.Platform;

/// <summary>
/// The scene behind a page. It covers the column of the design; in wider windows the land goes on at the sides, mirrored
/// so that its edges meet, and night falls with the distance. Where there is a picture of the land alone, what stands in it stands there once.
/// What moves in the scene moves, and it has its weather.
/// </summary>
public sealed class Scenery : Widget
{
    string land = "";

    public Scenery(string picture)
    {
        Picture = picture;
        BlocksTouches = true;
    }

    public string Picture
    {
        get;
        set
        {
            field = value;
            var alone = value + "-side";
            land = Art.Exists(alone) ? alone : value;
        }
    }

    protected override Vector2 Measure(Vector2 room) => room;

    protected override void Paint(Painter painter)
    {
        var picture = Art.Get(Picture);
        var size = picture.Size * Math.Max(Size.X / picture.Size.X, Size.Y / picture.Size.Y);
        var middle = Rect.FromCentre(Area.Centre, size);
        SideScenery.Paint(painter, Art.Get(land), middle);
        painter.Draw(picture, middle, Color.White);
        Live(painter, middle, size.X / picture.Size.X);
    }

    void Live(Painter painter, Rect middle, float scale)
    {
        var place = painter.Transform;
        var wide = Math.Max(middle.Width, Screen.SizeInUnits.X) / scale;
        painter.Transform = Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(middle.Corner) * place;
        SceneAmbience.Get(Picture).PaintAll(painter, (middle.Width / scale - wide) / 2, wide);
        painter.Transform = place;
    }
}
