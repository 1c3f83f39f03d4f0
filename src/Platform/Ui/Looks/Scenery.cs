namespace Tolvane.QV.Platform;

/// <summary>
/// The scene behind a page. It covers the column of the design; in wider windows it goes on at the sides, mirrored so
/// that its edges meet, and a little darker.
/// </summary>
public sealed class Scenery : Widget
{
    public Scenery(string picture)
    {
        (Picture, Solid) = (picture, true);
    }
    public string Picture { get; set; }

    protected override Vector2 Measure(Vector2 room) => room;
    protected override void Paint(Painter painter)
    {
        var picture = Art.Get(Picture);
        var size = picture.Size * Math.Max(Size.X / picture.Size.X, Size.Y / picture.Size.Y);
        var middle = Rect.Around(Area.Centre, size);
        painter.Draw(picture, middle, Color.White);
        var beside = (Screen.Size.X - size.X) / 2;
        for (var i = 1; (i - 1) * size.X < beside; i++)
        {
            Side(painter, picture, middle, i);
            Side(painter, picture, middle, -i);
        }
    }
    static void Side(Painter painter, Picture picture, Rect middle, int step)
    {
        var mirror = step % 2 == 0 ? Matrix3x2.Identity : Matrix3x2.CreateScale(-1, 1, middle.Centre);
        painter.Draw(picture, mirror * Matrix3x2.CreateTranslation(step * middle.Width, 0), middle, "#9C93B4");
    }
}
