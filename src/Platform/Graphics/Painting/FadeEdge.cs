using Xna = Microsoft.Xna.Framework;

namespace Tolvane.QV.Platform;

/// <summary>An edge at which pictures fade, in pixels: gone at the edge, whole from <paramref name="Depth"/> on, which is below zero at right and lower edges.</summary>
readonly record struct FadeEdge(bool Down, float Edge, float Depth)
{
    public float GetOpacity(in Xna.Vector3 at) => ((Down ? at.Y : at.X) - Edge) / Depth;
}
