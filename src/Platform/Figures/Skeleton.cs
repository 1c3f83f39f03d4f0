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

    public Skeleton(Slot[] slots, Rig rig, RigProfile? profile)
    {
        Slots = slots;
        parents = [.. slots.Select(s => IndexOf(s.ParentName))];
        order = [.. Enumerable.Range(0, slots.Length).OrderBy(GetDepth)];
        RigSlotIndexes = [.. slots.Select(s => rig.IndexOf(s.Name))];
        motionFactors = [.. slots.Select(s => profile?.GetMotionFactor(s.Name) ?? 1)];
        Poses = new SlotPose[slots.Length];
        transforms = new Matrix3x2[slots.Length];
        Array.Fill(Poses, SlotPose.Rest);
        grips = [.. rig.HandGrips.Select(h => CreateGrip(IndexOf(h.Hand), IndexOf(h.HeldSlot))).OfType<Grip>()];
    }

    public Slot[] Slots { get; }
    public SlotPose[] Poses { get; }

    /// <summary>
    /// For each slot (movable part) of the figure, the index of its pose in the clips of the rig, or -1 if no clip
    /// moves it.
    /// </summary>
    public int[] RigSlotIndexes { get; }

    /// <summary>
    /// For each slot (movable part), the factor for how far it moves and turns in clips that loop. At 1, it moves
    /// exactly as in the clip.
    /// </summary>
    public ReadOnlySpan<float> MotionFactors => motionFactors;

    /// <summary>
    /// The transform of each slot (movable part) from its place in the drawing to its current place, in units of the
    /// SVG file.
    /// </summary>
    public ReadOnlySpan<Matrix3x2> Transforms => transforms;

    public int IndexOf(string slotName)
    {
        for (var i = 0; i < Slots.Length; i++)
            if (Slots[i].Name == slotName)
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

    Grip? CreateGrip(int hand, int heldSlot)
    {
        if (hand < 0 || heldSlot < 0)
            return null;
        var forearm = parents[hand];
        if (forearm < 0)
            return null;
        var upperArm = parents[forearm];
        if (upperArm < 0)
            return null;
        return new(hand, forearm, upperArm, parents[upperArm], heldSlot);
    }

    /// <summary>
    /// Recalculates <see cref="Transforms"/> from <see cref="Poses"/>. Call this after changing the poses.
    /// </summary>
    public void UpdateTransforms()
    {
        foreach (var i in order)
            UpdateTransform(i);
        foreach (var grip in grips)
            if (Poses[grip.Hand].GripStrength > 0)
                ApplyGrip(grip);
    }

    void UpdateTransform(int i)
    {
        var local = Poses[i].ToMatrix(Slots[i].Pivot);
        transforms[i] = parents[i] < 0 ? local : local * transforms[parents[i]];
    }

    /// <summary>
    /// Bends an arm at the shoulder and the elbow, so that the hand stays on the slot that it holds, such as a gun.
    /// Changes the poses and transforms of the arm.
    /// </summary>
    void ApplyGrip(in Grip grip)
    {
        var body = grip.Body < 0 ? Matrix3x2.Identity : transforms[grip.Body];
        if (!Matrix3x2.Invert(body, out var inverse))
            return;
        var heldTransform = transforms[grip.HeldSlot] * inverse;
        Vector2 shoulder = Slots[grip.UpperArm].Pivot;
        Vector2 elbowJoint = Slots[grip.Forearm].Pivot;
        Vector2 hand = Slots[grip.Hand].Pivot;
        Vector2 upperArm = elbowJoint - shoulder;
        Vector2 forearm = hand - elbowJoint;
        Vector2 armVector = Vector2.Transform(hand, heldTransform) - shoulder - Poses[grip.UpperArm].Offset;
        float upperArmLength = upperArm.Length();
        float forearmLength = forearm.Length();
        float reach = Math.Clamp(
            armVector.Length(),
            MathF.Abs(upperArmLength - forearmLength) + 1,
            upperArmLength + forearmLength - 1
        );
        var bend =
            MathF.Acos(
                (upperArmLength * upperArmLength + reach * reach - forearmLength * forearmLength)
                    / (2 * upperArmLength * reach)
            ) * MathF.Sign(upperArm.X * forearm.Y - upperArm.Y * forearm.X);
        var (sin, cos) = MathF.SinCos(GetAngle(armVector) - bend);
        var elbow = new Vector2(cos, sin) * upperArmLength;
        float upperArmTurn = GetAngle(elbow) - GetAngle(upperArm);
        float forearmTurn = GetAngle(Vector2.Normalize(armVector) * reach - elbow) - GetAngle(forearm) - upperArmTurn;
        RotateSlot(grip.UpperArm, upperArmTurn, grip);
        RotateSlot(grip.Forearm, forearmTurn, grip);
        RotateSlot(grip.Hand, MathF.Atan2(heldTransform.M12, heldTransform.M11) - upperArmTurn - forearmTurn, grip);
        foreach (var i in order)
            if (IsInSubtreeOf(i, grip.UpperArm))
                UpdateTransform(i);
    }

    void RotateSlot(int slot, float radians, in Grip grip) =>
        Poses[slot] = SlotPose.Blend(
            Poses[slot],
            Poses[slot] with
            {
                Degrees = radians * (180 / MathF.PI),
            },
            Poses[grip.Hand].GripStrength
        );

    bool IsInSubtreeOf(int slot, int root)
    {
        for (var steps = 0; slot >= 0 && steps <= Slots.Length; slot = parents[slot], steps++)
            if (slot == root)
                return true;
        return false;
    }

    static float GetAngle(Vector2 v) => MathF.Atan2(v.Y, v.X);
}
