namespace Tolvane.QV.Platform;

/// <summary>What one slot does at one moment, as a change of the drawn pose. Hold: how firmly a hand keeps to the thing it holds.</summary>
public readonly record struct SlotPose(float Turn, Vector2 Move, Vector2 Size, float GripStrength = 1)
{
    public static readonly SlotPose Rest = new(0, Vector2.Zero, Vector2.One);

    /// <summary>From one pose to another, turning the shorter way.</summary>
    public static SlotPose Blend(in SlotPose a, in SlotPose b, float u) =>
        Lerp(a, b, u) with
        {
            Turn = a.Turn + MathF.IEEERemainder(b.Turn - a.Turn, 360) * u,
        };

    /// <summary>Between two moments of the same movement, where a turn may be longer than half a circle.</summary>
    public static SlotPose Lerp(in SlotPose a, in SlotPose b, float u) =>
        new(
            a.Turn + (b.Turn - a.Turn) * u,
            Vector2.Lerp(a.Move, b.Move, u),
            Vector2.Lerp(a.Size, b.Size, u),
            a.GripStrength + (b.GripStrength - a.GripStrength) * u
        );

    public static SlotPose operator +(in SlotPose a, in SlotPose b) =>
        new(a.Turn + b.Turn, a.Move + b.Move, a.Size * b.Size, a.GripStrength * b.GripStrength);

    /// <summary>From the slot's page coordinates to those of its parent.</summary>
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
