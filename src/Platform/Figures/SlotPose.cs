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

    /// <summary>Returns a mixture of two poses. The slot turns in the shorter direction.</summary>
    public static SlotPose Blend(in SlotPose a, in SlotPose b, float u) =>
        Lerp(a, b, u) with
        {
            Degrees = a.Degrees + MathF.IEEERemainder(b.Degrees - a.Degrees, 360) * u,
        };

    /// <summary>
    /// Returns a mixture of two successive poses of a clip. Unlike <see cref="Blend"/>, this keeps turns of more than
    /// 180 degrees.
    /// </summary>
    public static SlotPose Lerp(in SlotPose a, in SlotPose b, float u) =>
        new(
            a.Degrees + (b.Degrees - a.Degrees) * u,
            Vector2.Lerp(a.Offset, b.Offset, u),
            Vector2.Lerp(a.Scale, b.Scale, u),
            a.GripStrength + (b.GripStrength - a.GripStrength) * u
        );

    /// <summary>Combines two movements of the same slot.</summary>
    public static SlotPose operator +(in SlotPose a, in SlotPose b) =>
        new(a.Degrees + b.Degrees, a.Offset + b.Offset, a.Scale * b.Scale, a.GripStrength * b.GripStrength);

    /// <summary>Returns the transform from the slot's page coordinates to those of its parent.</summary>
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
