namespace Tolvane.QV.Platform;

public sealed partial class Figure
{
    readonly Dictionary<string, SlotPose> slotOffsets = [];
    SlotPose[] from = [];
    float fade = 1;
    float fadeLength = 1;
    bool isPoseCurrent;
    SlotPoint? muzzle;

    /// <summary>Degrees above the ground line, 0 to 90, in which heroes hold their guns.</summary>
    public float AimDegrees
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 90);
            isPoseCurrent = false;
        }
    } = 70;
    public bool IsMirrored { get; set; }

    /// <summary>Turns to a place in the world and aims at it.</summary>
    public void AimAt(Vector2 target)
    {
        // Targets straight above must not make the figure turn to and fro.
        if (target.X - WorldPosition.X is var side && MathF.Abs(side) > 0.1f)
            IsMirrored = side < 0;
        var way = target - Grip;
        AimDegrees = MathF.Atan2(way.Y, IsMirrored ? -way.X : way.X) * (180 / MathF.PI);
    }

    /// <summary>Where the hand that pulls the trigger is at rest; the gun turns around it.</summary>
    Vector2 Grip =>
        cutout.Find("Gun") is { } gun ? Vector2.Transform(gun.Pivot, PageToFigure * WorldTransform) : Bounds.Centre;

    /// <summary>Moves one slot from code, on top of what the clip does: a turret's head, a lid. A size of 0 hides it.</summary>
    public void SetSlotOffset(string slot, float turn = 0, Vector2 move = default, Vector2? size = null)
    {
        slotOffsets[slot] = new(turn, move, size ?? Vector2.One);
        isPoseCurrent = false;
    }

    /// <summary>Where shots and spells begin, in world units.</summary>
    public Vector2 MuzzlePosition => muzzle is { } spot ? GetSlotPosition(spot) : Bounds.Centre;

    /// <summary>Where the joint of a slot is now.</summary>
    public Vector2 GetSlotPosition(string slot) =>
        bones.IndexOf(slot) is >= 0 and var i
            ? GetSlotPosition(new SlotPoint(slot, bones.Slots[i].Pivot))
            : Bounds.Centre;

    public Vector2 GetSlotPosition(SlotPoint spot)
    {
        if (bones.IndexOf(spot.Slot) is not (>= 0 and var i))
            return Bounds.Centre;
        UpdatePose();
        return Vector2.Transform(spot.Position, bones.Transforms[i] * PageToFigure * WorldTransform);
    }

    /// <summary>Width and height of the figure as it stands, in its own units. Arms and weapons may reach out of it.</summary>
    public Vector2 StandingSize =>
        new Vector2(cutout.PageSize.X * 0.55f, cutout.Origin.Y * 0.92f) * WorldUnitsPerPageUnit;

    /// <summary>The upright box around the standing figure, in world units.</summary>
    public Rect Bounds
    {
        get
        {
            var size = StandingSize;
            var world = WorldTransform;
            return Rect.FromCentre(
                Vector2.Transform(new(0, size.Y / 2), world),
                size * new Vector2(Math.Abs(world.M11) + Math.Abs(world.M21), Math.Abs(world.M12) + Math.Abs(world.M22))
            );
        }
    }

    /// <summary>World units for one unit of the page.</summary>
    float WorldUnitsPerPageUnit => cutout.CanvasUnitsPerPageUnit * WorldUnitsPerCanvasUnit;
    Matrix3x2 PageToFigure
    {
        get
        {
            var x = IsMirrored ? -WorldUnitsPerPageUnit : WorldUnitsPerPageUnit;
            var y = -WorldUnitsPerPageUnit;
            return new(x, 0, 0, y, -cutout.Origin.X * x, -cutout.Origin.Y * y);
        }
    }

    void StartFade(AnimationClip to)
    {
        if (from.Length != bones.Pose.Length)
            from = new SlotPose[bones.Pose.Length];
        bones.Pose.CopyTo(from, 0);
        fade = 0;
        fadeLength = to.FadeInSeconds;
        isPoseCurrent = false;
    }

    void UpdatePose()
    {
        if (isPoseCurrent)
            return;
        isPoseCurrent = true;
        var pose = bones.Pose;
        if (mainClip.Clip is not { } clip)
            Array.Fill(pose, SlotPose.Rest);
        else
        {
            clip.Sample((float)mainClip.Time, bones.RigSlotIndexes, bones.MotionFactors, pose);
            if (clip.FollowsAim && rig.Clips.TryGetValue("aim", out var aim))
                aim.Sample(AimDegrees, bones.RigSlotIndexes, bones.MotionFactors, pose, add: true);
        }
        overlayClip.Clip?.Sample((float)overlayClip.Time, bones.RigSlotIndexes, bones.MotionFactors, pose, add: true);
        if (fade < 1)
            for (var i = 0; i < pose.Length; i++)
                pose[i] = SlotPose.Blend(from[i], pose[i], fade);
        foreach (var (slot, bend) in slotOffsets)
            if (bones.IndexOf(slot) is >= 0 and var i)
                pose[i] += bend;
        bones.UpdateTransforms();
    }
}
