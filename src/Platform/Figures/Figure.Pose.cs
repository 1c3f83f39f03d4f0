namespace Tolvane.QV.Platform;

public sealed partial class Figure
{
    readonly Dictionary<string, SlotPose> bends = [];
    SlotPose[] from = [];
    float fade = 1;
    float fadeLength = 1;
    bool posed;
    SlotPoint? muzzle;

    /// <summary>Degrees above the ground line, 0 to 90, in which heroes hold their guns.</summary>
    public float Aim
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 90);
            posed = false;
        }
    } = 70;
    public bool Mirrored { get; set; }

    /// <summary>Turns to a place in the world and aims at it.</summary>
    public void AimAt(Vector2 target)
    {
        // Targets straight above must not make the figure turn to and fro.
        if (target.X - WorldPosition.X is var side && MathF.Abs(side) > 0.1f)
            Mirrored = side < 0;
        var way = target - Grip;
        Aim = MathF.Atan2(way.Y, Mirrored ? -way.X : way.X) * (180 / MathF.PI);
    }

    /// <summary>Where the hand that pulls the trigger is at rest; the gun turns around it.</summary>
    Vector2 Grip => look.Find("Gun") is { } gun ? Vector2.Transform(gun.Pivot, FromPage * World) : Bounds.Centre;

    /// <summary>Moves one slot from code, on top of what the clip does: a turret's head, a lid. A size of 0 hides it.</summary>
    public void Bend(string slot, float turn = 0, Vector2 move = default, Vector2? size = null)
    {
        bends[slot] = new(turn, move, size ?? Vector2.One);
        posed = false;
    }

    /// <summary>Where shots and spells begin, in world units.</summary>
    public Vector2 Muzzle => muzzle is { } spot ? Point(spot) : Bounds.Centre;

    /// <summary>Where the joint of a slot is now.</summary>
    public Vector2 Point(string slot) =>
        bones.IndexOf(slot) is >= 0 and var i ? Point(new SlotPoint(slot, bones.Slots[i].Pivot)) : Bounds.Centre;

    public Vector2 Point(SlotPoint spot)
    {
        if (bones.IndexOf(spot.Slot) is not (>= 0 and var i))
            return Bounds.Centre;
        Settle();
        return Vector2.Transform(spot.At, bones.Places[i] * FromPage * World);
    }

    /// <summary>Width and height of the figure as it stands, in its own units. Arms and weapons may reach out of it.</summary>
    public Vector2 Extent => new Vector2(look.Page.X * 0.55f, look.Stand.Y * 0.92f) * Unit;

    /// <summary>The upright box around the standing figure, in world units.</summary>
    public Rect Bounds
    {
        get
        {
            var size = Extent;
            var world = World;
            return Rect.Around(
                Vector2.Transform(new(0, size.Y / 2), world),
                size * new Vector2(Math.Abs(world.M11) + Math.Abs(world.M21), Math.Abs(world.M12) + Math.Abs(world.M22))
            );
        }
    }

    /// <summary>World units for one unit of the page.</summary>
    float Unit => look.Scale * CanvasUnit;
    Matrix3x2 FromPage
    {
        get
        {
            var x = Mirrored ? -Unit : Unit;
            var y = -Unit;
            return new(x, 0, 0, y, -look.Stand.X * x, -look.Stand.Y * y);
        }
    }

    void StartFade(Movement to)
    {
        if (from.Length != bones.Pose.Length)
            from = new SlotPose[bones.Pose.Length];
        bones.Pose.CopyTo(from, 0);
        fade = 0;
        fadeLength = to.FadeIn;
        posed = false;
    }

    void Settle()
    {
        if (posed)
            return;
        posed = true;
        var pose = bones.Pose;
        if (main.Clip is not { } clip)
            Array.Fill(pose, SlotPose.Rest);
        else
        {
            clip.Sample((float)main.Time, bones.InRig, bones.Factors, pose);
            if (clip.Aimed && rig.Clips.TryGetValue("aim", out var aim))
                aim.Sample(Aim, bones.InRig, bones.Factors, pose, add: true);
        }
        over.Clip?.Sample((float)over.Time, bones.InRig, bones.Factors, pose, add: true);
        if (fade < 1)
            for (var i = 0; i < pose.Length; i++)
                pose[i] = SlotPose.Mix(from[i], pose[i], fade);
        foreach (var (slot, bend) in bends)
            if (bones.IndexOf(slot) is >= 0 and var i)
                pose[i] += bend;
        bones.Settle();
    }
}
