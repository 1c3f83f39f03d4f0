namespace Tolvane.QV.Platform;

/// <summary>A painter that draws nothing, for running the game without a window.</summary>
public class NoPainter : Painter
{
    public override void Draw(Picture picture, Rect targetArea, Color tint, Rect? sourceArea = null) { }

    public override void Draw(Picture picture, in Matrix3x2 localTransform, Rect targetArea, Color tint) { }

    public override void DrawGlow(Picture picture, in Matrix3x2 localTransform, Rect targetArea, Color lightColor) { }

    public override void DrawFrame(Picture picture, Rect targetArea, Color tint, float borderScale = 1) { }

    public override void Fill(Rect area, Color color, float cornerRadius = 0) { }

    public override void DrawMesh(Picture? picture, ReadOnlySpan<MeshVertex> corners) { }

    public override void DrawText(string text, Vector2 position, in LetterStyle style) { }

    public override void PushClip(Rect area, Insets fadeWidths = default) { }

    public override void PopClip() { }
}
