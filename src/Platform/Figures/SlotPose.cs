namespace Tolvane.QV.Platform;

/// <summary>The rotation, position and scale of a slot, relative to its drawing.</summary>
/// <param name="Degrees">The rotation in degrees clockwise.</param>
/// <param name="Offset">The shift in units of the drawing.</param>
/// <param name="Scale">The horizontal and vertical scale.</param>
/// <param name="GripStrength">The strength with which a hand stays on the slot that it holds, from 0 to 1.</param>
public readonly record struct SlotPose(float Degrees, Vector2 Offset, Vector2 Scale, float GripStrength = 1)
{
    /// <summary>The pose in which the slot is drawn.</summary>
    public static readonly SlotPose Rest = new(0, Vector2.Zero, Vector2.One);

    /// <summary>
    /// Returns the pose between two unrelated poses, where a <paramref name="progress"/> of 0 is the start and 1 is the
    /// end. The slot rotates in the shorter direction.
    /// </summary>
    public static SlotPose Blend(in SlotPose start, in SlotPose end, float progress) =>
        Lerp(start, end, progress) with
        {
            Degrees = start.Degrees + MathF.IEEERemainder(end.Degrees - start.Degrees, 360) * progress,
        };

    /// <summary>
    /// Returns the pose between two successive poses of a clip, where a <paramref name="progress"/> of 0 is the start
    /// and 1 is the end. Unlike <see cref="Blend"/>, this keeps rotations of more than 180 degrees.
    /// </summary>
    public static SlotPose Lerp(in SlotPose start, in SlotPose end, float progress) =>
        new(
            start.Degrees + (end.Degrees - start.Degrees) * progress,
            Vector2.Lerp(start.Offset, end.Offset, progress),
            Vector2.Lerp(start.Scale, end.Scale, progress),
            start.GripStrength + (end.GripStrength - start.GripStrength) * progress
        );

    /// <summary>Combines two movements of the same slot.</summary>
    public static SlotPose operator +(in SlotPose a, in SlotPose b) =>
        new(a.Degrees + b.Degrees, a.Offset + b.Offset, a.Scale * b.Scale, a.GripStrength * b.GripStrength);

    /// <summary>
    /// Returns this pose as a transform relative to the parent slot. The slot rotates and scales around the given
    /// pivot, in units of the SVG file.
    /// </summary>
    public Matrix3x2 ToMatrix(Vector2 pivot)
    {
        var (sin, cos) = MathF.SinCos(Degrees * (MathF.PI / 180));
        float a = cos * Scale.X;
        float b = sin * Scale.X;
        float c = -sin * Scale.Y;
        float d = cos * Scale.Y;
        return new(
            a,
            b,
            c,
            d,
            pivot.X + Offset.X - pivot.X * a - pivot.Y * c,
            pivot.Y + Offset.Y - pivot.X * b - pivot.Y * d
        );
    }
}
