namespace Tolvane.QV.Platform;

/// <summary>The pose of a slot, relative to the way in which it is drawn.</summary>
/// <param name="Turn">The rotation in degrees clockwise.</param>
/// <param name="Move">The shift in page units.</param>
/// <param name="Size">The horizontal and vertical scale.</param>
/// <param name="GripStrength">How closely a hand follows the object that it holds, from 0 to 1.</param>
public readonly record struct SlotPose(float Turn, Vector2 Move, Vector2 Size, float GripStrength = 1)
{
    /// <summary>The pose in which the slot is drawn.</summary>
    public static readonly SlotPose Rest = new(0, Vector2.Zero, Vector2.One);

    /// <summary>Returns a pose between two different ones. The slot turns in the shorter direction.</summary>
    public static SlotPose Blend(in SlotPose a, in SlotPose b, float u) =>
        Lerp(a, b, u) with
        {
            Turn = a.Turn + MathF.IEEERemainder(b.Turn - a.Turn, 360) * u,
        };

    /// <summary>
    /// Returns a pose between two moments of the same clip, in which a slot may turn by more than 180 degrees.
    /// </summary>
    public static SlotPose Lerp(in SlotPose a, in SlotPose b, float u) =>
        new(
            a.Turn + (b.Turn - a.Turn) * u,
            Vector2.Lerp(a.Move, b.Move, u),
            Vector2.Lerp(a.Size, b.Size, u),
            a.GripStrength + (b.GripStrength - a.GripStrength) * u
        );

    /// <summary>Combines two movements of the same slot.</summary>
    public static SlotPose operator +(in SlotPose a, in SlotPose b) =>
        new(a.Turn + b.Turn, a.Move + b.Move, a.Size * b.Size, a.GripStrength * b.GripStrength);

    /// <summary>Returns the transform from the slot's page coordinates to those of its parent.</summary>
    public Matrix3x2 ToMatrix(Vector2 pivot)
    {
        var (sin, cos) = MathF.SinCos(Turn * (MathF.PI / 180));
        float a = cos * Size.X;
        float b = sin * Size.X;
        float c = -sin * Size.Y;
        float d = cos * Size.Y;
        return new(
            a,
            b,
            c,
            d,
            pivot.X + Move.X - pivot.X * a - pivot.Y * c,
            pivot.Y + Move.Y - pivot.X * b - pivot.Y * d
        );
    }
}
