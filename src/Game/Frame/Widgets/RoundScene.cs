namespace Tolvane.QV.Frame;

/// <summary>
/// A round section of a scene in a ring. Only the moving parts of the scene can extend beyond the ring.
/// </summary>
public sealed class RoundScene : Widget
{
    /// <summary>The radius on the map. With a different radius, all parts are scaled.</summary>
    public const float DefaultRadius = 162;
    const float SceneRadiusOnMap = 135;
    const float SceneWidth = 1080;
    const float SceneCentreY = 680;
    const float SceneRadius = 440;

    /// <summary>The scale at which the map shows a scene.</summary>
    public const float SceneScale = SceneRadiusOnMap / SceneRadius;
    const int SegmentCount = 48;

    readonly string picture;

    public RoundScene(string picture, float radius = DefaultRadius)
    {
        this.picture = picture;
        Width = Height = 2 * radius;
    }

    /// <summary>The colour of the ring around the scene.</summary>
    public Color RimColor { get; set; } = "#78B040";

    /// <summary>The colour of the narrow edge below the ring, which makes it look raised.</summary>
    public Color LowerRimColor { get; set; } = "#5A8A2C";

    /// <summary>The colour by which the colours of the scene are multiplied. White leaves them unchanged.</summary>
    public Color Tint { get; set; } = Color.White;

    protected override void Paint(Painter painter)
    {
        var transform = painter.Transform;
        painter.Transform =
            Matrix3x2.CreateScale(Size.X / 2 / DefaultRadius) * Matrix3x2.CreateTranslation(Area.Centre) * transform;
        void Disc(float radius, float offsetY, Color color) =>
            painter.Fill(Rect.FromCentre(new(0, offsetY), new(2 * radius)), color, radius);
        Disc(DefaultRadius, 8, Palette.Ink);
        Disc(DefaultRadius - 8, 8, LowerRimColor);
        Disc(DefaultRadius, 0, Palette.Ink);
        Disc(DefaultRadius - 8, 0, RimColor);
        Disc(SceneRadiusOnMap + 7, 0, Palette.Ink);
        PaintScene(painter);
        painter.Transform = transform;
    }

    void PaintScene(Painter painter)
    {
        Span<MeshVertex> fan = stackalloc MeshVertex[SegmentCount * 3];
        var scene = Art.Get(picture);
        var middle = new Vector2(SceneWidth / 2, SceneCentreY);
        MeshVertex At(Vector2 from) =>
            new(from, (middle.X + from.X) / scene.Size.X, (middle.Y + from.Y) / scene.Size.Y, Tint);
        MeshVertex Edge(int i) =>
            At(
                new Vector2(MathF.Cos(i * MathF.Tau / SegmentCount), MathF.Sin(i * MathF.Tau / SegmentCount))
                    * SceneRadius
            );
        for (var i = 0; i < SegmentCount; i++)
        {
            fan[i * 3] = At(default);
            fan[i * 3 + 1] = Edge(i);
            fan[i * 3 + 2] = Edge(i + 1);
        }
        // Draw in the units of the scene, so that the painter chooses textures in the displayed size.
        painter.Transform = Matrix3x2.CreateScale(SceneScale) * painter.Transform;
        painter.DrawMesh(scene, fan);
        painter.Transform = Matrix3x2.CreateTranslation(-middle) * painter.Transform;
        SceneAmbience.Get(picture).PaintParts(painter, Tint, Rect.FromCentre(middle, new(1.8f * SceneRadius)));
    }
}
