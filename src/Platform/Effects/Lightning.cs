namespace Tolvane.QV.Platform;

/// <summary>
/// A flickering flash of lightning between two objects. It is invisible while one of them is inactive or destroyed.
/// </summary>
public sealed class Lightning(float width = 0.9f) : Effect
{
    /// <summary>
    /// The maximum number of pictures per real second. With more than six, a storm that covers the field would flash
    /// more than three times per second, which can trigger seizures.
    /// </summary>
    const float MaxFramesPerSecond = 6;
    readonly Cutout drawing = Cutout.Get("effects/lightning");

    public Node? StartNode { get; set; }
    public Node? EndNode { get; set; }
    public Color Tint { get; set; } = Color.White;

    /// <summary>Sets the two objects between which the lightning is shown, and returns this effect.</summary>
    public Lightning Connect(Node startNode, Node endNode)
    {
        StartNode = startNode;
        EndNode = endNode;
        return this;
    }

    protected override void PaintAt(Painter painter, float ageSeconds)
    {
        if (
            StartNode.IfAlive() is not { ActiveInHierarchy: true } from
            || EndNode.IfAlive() is not { ActiveInHierarchy: true } to
            || !Matrix3x2.Invert(WorldTransform, out var inverse)
        )
            return;
        Vector2 a = Vector2.Transform(GetCentre(from), inverse);
        Vector2 b = Vector2.Transform(GetCentre(to), inverse);
        Vector2 difference = b - a;
        var framesPerSecond = MaxFramesPerSecond / Math.Max(1, Time.Scale);
        var slot = drawing.Slots[(int)(ageSeconds * framesPerSecond) % drawing.Slots.Count];
        var frameHeight = drawing.DrawingSize.Y / drawing.Slots.Count;
        var transform =
            Matrix3x2.CreateTranslation(-slot.Pivot)
            * Matrix3x2.CreateScale(difference.Length() / drawing.DrawingSize.X, -width / frameHeight)
            * Matrix3x2.CreateRotation(MathF.Atan2(difference.Y, difference.X))
            * Matrix3x2.CreateTranslation(a);
        painter.Draw(slot.Picture, transform, slot.PictureArea, Tint);
    }

    static Vector2 GetCentre(Node node) => node is Figure figure ? figure.Bounds.Centre : node.WorldPosition;
}
