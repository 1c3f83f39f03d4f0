namespace Tolvane.QV.Platform;

/// <summary>The slots of one figure and where they are in its present pose. Everything lies in arrays by slot.</summary>
sealed class Skeleton
{
    readonly record struct Grip(int Hand, int Fore, int Upper, int Body, int Thing);

    readonly int[] parents;
    readonly int[] order;
    readonly float[] factors;
    readonly Grip[] grips;
    readonly Matrix3x2[] places;

    public Skeleton(Slot[] slots, Rig rig, Role? role)
    {
        Slots = slots;
        parents = [.. slots.Select(s => IndexOf(s.Parent))];
        order = [.. Enumerable.Range(0, slots.Length).OrderBy(Depth)];
        InRig = [.. slots.Select(s => rig.IndexOf(s.Name))];
        factors = [.. slots.Select(s => role?.Of(s.Name) ?? 1)];
        Pose = new SlotPose[slots.Length];
        places = new Matrix3x2[slots.Length];
        Array.Fill(Pose, SlotPose.Rest);
        grips = [.. rig.Holds.Select(h => Holding(IndexOf(h.Hand), IndexOf(h.Thing))).OfType<Grip>()];
    }

    public Slot[] Slots { get; }
    public SlotPose[] Pose { get; }
    public int[] InRig { get; }
    public ReadOnlySpan<float> Factors => factors;

    /// <summary>From each slot's page coordinates to where they are now, also in page units.</summary>
    public ReadOnlySpan<Matrix3x2> Places => places;

    public int IndexOf(string name)
    {
        for (var i = 0; i < Slots.Length; i++)
            if (Slots[i].Name == name)
                return i;
        return -1;
    }

    int Depth(int slot)
    {
        var depth = 0;
        for (; parents[slot] >= 0 && depth < Slots.Length; slot = parents[slot])
            depth++;
        return depth;
    }

    Grip? Holding(int hand, int thing)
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

    public void Settle()
    {
        foreach (var i in order)
            Place(i);
        foreach (var grip in grips)
            if (Pose[grip.Hand].Hold > 0)
                Hold(grip);
    }

    void Place(int i)
    {
        var own = Pose[i].Around(Slots[i].Pivot);
        places[i] = parents[i] < 0 ? own : own * places[parents[i]];
    }

    /// <summary>Bends the arm of a holding hand so that it stays on the thing it holds.</summary>
    void Hold(in Grip grip)
    {
        var body = grip.Body < 0 ? Matrix3x2.Identity : places[grip.Body];
        if (!Matrix3x2.Invert(body, out var back))
            return;
        var seen = places[grip.Thing] * back;
        Vector2 upper = Slots[grip.Upper].Pivot;
        Vector2 fore = Slots[grip.Fore].Pivot;
        Vector2 hand = Slots[grip.Hand].Pivot;
        Vector2 a = fore - upper;
        Vector2 b = hand - fore;
        Vector2 way = Vector2.Transform(hand, seen) - upper - Pose[grip.Upper].Move;
        float la = a.Length();
        float lb = b.Length();
        float reach = Math.Clamp(way.Length(), MathF.Abs(la - lb) + 1, la + lb - 1);
        var bend =
            MathF.Acos((la * la + reach * reach - lb * lb) / (2 * la * reach)) * MathF.Sign(a.X * b.Y - a.Y * b.X);
        var (sin, cos) = MathF.SinCos(Angle(way) - bend);
        var elbow = new Vector2(cos, sin) * la;
        float turnUpper = Angle(elbow) - Angle(a);
        float turnFore = Angle(Vector2.Normalize(way) * reach - elbow) - Angle(b) - turnUpper;
        Turn(grip.Upper, turnUpper, grip);
        Turn(grip.Fore, turnFore, grip);
        Turn(grip.Hand, MathF.Atan2(seen.M12, seen.M11) - turnUpper - turnFore, grip);
        foreach (var i in order)
            if (Follows(i, grip.Upper))
                Place(i);
    }

    void Turn(int slot, float radians, in Grip grip) =>
        Pose[slot] = SlotPose.Mix(
            Pose[slot],
            Pose[slot] with
            {
                Turn = radians * (180 / MathF.PI),
            },
            Pose[grip.Hand].Hold
        );

    bool Follows(int slot, int leader)
    {
        for (var steps = 0; slot >= 0 && steps <= Slots.Length; slot = parents[slot], steps++)
            if (slot == leader)
                return true;
        return false;
    }

    static float Angle(Vector2 v) => MathF.Atan2(v.Y, v.X);
}
