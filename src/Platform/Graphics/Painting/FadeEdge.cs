using Xna = Microsoft.Xna.Framework;

namespace Tolvane.QV.Platform;

/// <summary>An edge of a clip area at which shapes fade out. All sizes are in window pixels.</summary>
/// <param name="IsHorizontal">
/// Whether the edge is horizontal. <paramref name="Position"/> is then a y coordinate, otherwise an x coordinate.
/// </param>
/// <param name="Position">The position of the edge, where shapes are invisible.</param>
/// <param name="Depth">
/// The distance from the edge at which shapes are fully visible. Negative for right and lower edges.
/// </param>
readonly record struct FadeEdge(bool IsHorizontal, float Position, float Depth)
{
    /// <summary>
    /// Returns the opacity of shapes at a position in the window. The result isn't limited to the range from 0 to 1.
    /// </summary>
    public float GetOpacity(in Xna.Vector3 position) => ((IsHorizontal ? position.Y : position.X) - Position) / Depth;
}
