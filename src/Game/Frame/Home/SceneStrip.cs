namespace Tolvane.QV.Frame;

/// <summary>A strip of a scene with figures in it, for the wide cards of places where one fights or celebrates.</summary>
/// <param name="top">Where the strip begins in the picture.</param>
public sealed class SceneStrip(string picture, float top) : Widget
{
    protected override void Paint(Painter painter)
    {
        var scene = Art.Get(picture);
        painter.Draw(scene, new Rect((Size.X - scene.Size.X) / 2, -top, scene.Size.X, scene.Size.Y), Color.White);
        painter.Transform = Matrix3x2.CreateTranslation((Size.X - scene.Size.X) / 2, -top) * painter.Transform;
        SceneAmbience.Get(picture).PaintParts(painter, Color.White);
    }
}
