namespace Tolvane.QV.Platform;

public sealed partial class Figure
{
    readonly Dictionary<string, SlotPose> slotOffsets = [];

    /// <summary>The pose from which the figure changes to the current clip.</summary>
    SlotPose[] fadeStartPose = [];
    float fadeProgress = 1;
    float fadeSeconds = 1;
    bool isPoseCurrent;
    SlotPoint? muzzle;

    /// <summary>The angle at which a hero holds the gun, in degrees above the horizontal, from 0 to 90.</summary>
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

    /// <summary>Turns the figure towards a point in the world and aims at it.</summary>
    public void AimAt(Vector2 target)
    {
        // Don't turn towards a target straight above. Otherwise the figure would keep turning left and right.
        if (target.X - WorldPosition.X is var distanceX && MathF.Abs(distanceX) > 0.1f)
            IsMirrored = distanceX < 0;
        var direction = target - GripPosition;
        AimDegrees = MathF.Atan2(direction.Y, IsMirrored ? -direction.X : direction.X) * (180 / MathF.PI);
    }

    /// <summary>The position of the hand with the gun at rest, in world units. The gun turns around it.</summary>
    Vector2 GripPosition =>
        cutout.Find("Gun") is { } gun ? Vector2.Transform(gun.Pivot, PageToFigure * WorldTransform) : Bounds.Centre;

    /// <summary>
    /// Moves a slot in addition to the current clip, for example the head of a turret. Replaces the previous offset of
    /// the slot.
    /// </summary>
    /// <param name="degrees">The rotation in degrees clockwise.</param>
    /// <param name="offset">The shift in units of the drawing.</param>
    /// <param name="scale">The scale, or null to keep the size. A scale of 0 hides the slot.</param>
    public void SetSlotOffset(string slot, float degrees = 0, Vector2 offset = default, Vector2? scale = null)
    {
        slotOffsets[slot] = new(degrees, offset, scale ?? Vector2.One);
        isPoseCurrent = false;
    }

    /// <summary>The point from which shots and spells start, in world units.</summary>
    public Vector2 MuzzlePosition => muzzle is { } point ? GetSlotPosition(point) : Bounds.Centre;

    /// <summary>
    /// Returns the current position of a slot's joint in world units. If there is no such slot, returns the centre of
    /// the figure.
    /// </summary>
    public Vector2 GetSlotPosition(string slot) =>
        bones.IndexOf(slot) is >= 0 and var i
            ? GetSlotPosition(new SlotPoint(slot, bones.Slots[i].Pivot))
            : Bounds.Centre;

    /// <summary>
    /// Returns the current position of a point on a slot in world units. If there is no such slot, returns the centre
    /// of the figure.
    /// </summary>
    public Vector2 GetSlotPosition(SlotPoint point)
    {
        if (bones.IndexOf(point.Slot) is not (>= 0 and var i))
            return Bounds.Centre;
        UpdatePose();
        return Vector2.Transform(point.Position, bones.Transforms[i] * PageToFigure * WorldTransform);
    }

    /// <summary>
    /// The approximate width and height of the figure at rest, in its own units. Arms and weapons may extend beyond it.
    /// </summary>
    public Vector2 StandingSize =>
        new Vector2(cutout.PageSize.X * 0.55f, cutout.Origin.Y * 0.92f) * WorldUnitsPerPageUnit;

    /// <summary>The rectangle around the figure at rest, in world units.</summary>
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

    /// <summary>The size of a page unit in world units.</summary>
    float WorldUnitsPerPageUnit => cutout.CanvasUnitsPerPageUnit * WorldUnitsPerCanvasUnit;

    /// <summary>The transform from the page of the drawing to the figure's own coordinates.</summary>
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
        if (fadeStartPose.Length != bones.Pose.Length)
            fadeStartPose = new SlotPose[bones.Pose.Length];
        bones.Pose.CopyTo(fadeStartPose, 0);
        fadeProgress = 0;
        fadeSeconds = to.FadeInSeconds;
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
        if (fadeProgress < 1)
            for (var i = 0; i < pose.Length; i++)
                pose[i] = SlotPose.Blend(fadeStartPose[i], pose[i], fadeProgress);
        foreach (var (slot, offset) in slotOffsets)
            if (bones.IndexOf(slot) is >= 0 and var i)
                pose[i] += offset;
        bones.UpdateTransforms();
    }
}
