namespace Tolvane.QV.Platform;

/// <summary>A node whose children have their own coordinate system, such as the game world or a canvas.</summary>
public abstract class CoordinateSpace(string name = "") : Node(name)
{
    /// <summary>The transform from the coordinates of the child nodes to window pixels.</summary>
    public abstract Matrix3x2 ScreenTransform { get; }

    /// <summary>
    /// The drawing order of this camera or canvas. Higher numbers are drawn on top and receive touches first.
    /// </summary>
    public int SortingOrder { get; set; }

    /// <summary>Draws all active child nodes and their descendants. Called once per frame.</summary>
    public virtual void DrawAll(Painter painter) => Draw(painter, ScreenTransform, 1);

    /// <summary>
    /// Converts a position in window pixels to the coordinates of the child nodes. These are world units for a camera
    /// and canvas units for a canvas.
    /// </summary>
    public Vector2 PointFromScreen(Vector2 windowPosition) =>
        Matrix3x2.Invert(ScreenTransform, out var inverse) ? Vector2.Transform(windowPosition, inverse) : default;
}
