namespace Tolvane.QV.Frame;

/// <summary>A horizontal strip of a scene, as the background of a wide card.</summary>
/// <param name="picture">The name of the scene's picture.</param>
/// <param name="top">The distance from the top of the picture to the strip.</param>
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
