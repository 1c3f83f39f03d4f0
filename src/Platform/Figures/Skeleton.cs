namespace Tolvane.QV.Platform;

/// <summary>
/// The slots of a figure with their current poses and transforms. All arrays have one entry per slot.
/// </summary>
sealed class Skeleton
{
    /// <summary>The slots of an arm whose hand holds on to another slot, by index.</summary>
    readonly record struct Grip(int Hand, int Forearm, int UpperArm, int Body, int HeldSlot);

    readonly int[] parents;
    readonly int[] order;
    readonly float[] motionFactors;
    readonly Grip[] grips;
    readonly Matrix3x2[] transforms;

    public Skeleton(Slot[] slots, Rig rig, RigProfile? role)
    {
        Slots = slots;
        parents = [.. slots.Select(s => IndexOf(s.Parent))];
        order = [.. Enumerable.Range(0, slots.Length).OrderBy(GetDepth)];
        RigSlotIndexes = [.. slots.Select(s => rig.IndexOf(s.Name))];
        motionFactors = [.. slots.Select(s => role?.GetMotionFactor(s.Name) ?? 1)];
        Pose = new SlotPose[slots.Length];
        transforms = new Matrix3x2[slots.Length];
        Array.Fill(Pose, SlotPose.Rest);
        grips = [.. rig.HandGrips.Select(h => CreateGrip(IndexOf(h.Hand), IndexOf(h.Thing))).OfType<Grip>()];
    }

    public Slot[] Slots { get; }
    public SlotPose[] Pose { get; }

    /// <summary>The index of each slot in the rig, or -1 if no clip moves it.</summary>
    public int[] RigSlotIndexes { get; }

    /// <summary>The strength of each slot's movement in loops, where 1 is normal.</summary>
    public ReadOnlySpan<float> MotionFactors => motionFactors;

    /// <summary>The transform of each slot from its drawn position to its current one, in page units.</summary>
    public ReadOnlySpan<Matrix3x2> Transforms => transforms;

    public int IndexOf(string name)
    {
        for (var i = 0; i < Slots.Length; i++)
            if (Slots[i].Name == name)
                return i;
        return -1;
    }

    int GetDepth(int slot)
    {
        var depth = 0;
        for (; parents[slot] >= 0 && depth < Slots.Length; slot = parents[slot])
            depth++;
        return depth;
    }

    Grip? CreateGrip(int hand, int thing)
    {
        if (
            hand < 0
            || thing < 0
            || parents[hand] is not (>= 0 and var fore)
            || parents[fore] is not (>= 0 and var upper)
        )
            return null;
        return new(hand, fore, upper, parents[upper], thing);
    }

    /// <summary>Calculates the transforms from the current poses.</summary>
    public void UpdateTransforms()
    {
        foreach (var i in order)
            UpdateTransform(i);
        foreach (var grip in grips)
            if (Pose[grip.Hand].GripStrength > 0)
                ApplyGrip(grip);
    }

    void UpdateTransform(int i)
    {
        var own = Pose[i].ToMatrix(Slots[i].Pivot);
        transforms[i] = parents[i] < 0 ? own : own * transforms[parents[i]];
    }

    /// <summary>Bends an arm so that the hand stays on the slot that it holds.</summary>
    void ApplyGrip(in Grip grip)
    {
        var body = grip.Body < 0 ? Matrix3x2.Identity : transforms[grip.Body];
        if (!Matrix3x2.Invert(body, out var back))
            return;
        var seen = transforms[grip.HeldSlot] * back;
        Vector2 upper = Slots[grip.UpperArm].Pivot;
        Vector2 fore = Slots[grip.Forearm].Pivot;
        Vector2 hand = Slots[grip.Hand].Pivot;
        Vector2 a = fore - upper;
        Vector2 b = hand - fore;
        Vector2 way = Vector2.Transform(hand, seen) - upper - Pose[grip.UpperArm].Offset;
        float la = a.Length();
        float lb = b.Length();
        float reach = Math.Clamp(way.Length(), MathF.Abs(la - lb) + 1, la + lb - 1);
        var bend =
            MathF.Acos((la * la + reach * reach - lb * lb) / (2 * la * reach)) * MathF.Sign(a.X * b.Y - a.Y * b.X);
        var (sin, cos) = MathF.SinCos(GetAngle(way) - bend);
        var elbow = new Vector2(cos, sin) * la;
        float turnUpper = GetAngle(elbow) - GetAngle(a);
        float turnFore = GetAngle(Vector2.Normalize(way) * reach - elbow) - GetAngle(b) - turnUpper;
        RotateSlot(grip.UpperArm, turnUpper, grip);
        RotateSlot(grip.Forearm, turnFore, grip);
        RotateSlot(grip.Hand, MathF.Atan2(seen.M12, seen.M11) - turnUpper - turnFore, grip);
        foreach (var i in order)
            if (IsInSubtreeOf(i, grip.UpperArm))
                UpdateTransform(i);
    }

    void RotateSlot(int slot, float radians, in Grip grip) =>
        Pose[slot] = SlotPose.Blend(
            Pose[slot],
            Pose[slot] with
            {
                Degrees = radians * (180 / MathF.PI),
            },
            Pose[grip.Hand].GripStrength
        );

    bool IsInSubtreeOf(int slot, int leader)
    {
        for (var steps = 0; slot >= 0 && steps <= Slots.Length; slot = parents[slot], steps++)
            if (slot == leader)
                return true;
        return false;
    }

    static float GetAngle(Vector2 v) => MathF.Atan2(v.Y, v.X);
}
