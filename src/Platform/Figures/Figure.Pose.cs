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

    /// <summary>The angle at which a hero holds the gun, from 0 (horizontal) to 90 degrees (straight up).</summary>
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

    /// <summary>
    /// Turns the figure to the left or right, towards a position in the game world, and aims its gun at that position.
    /// </summary>
    public void AimAt(Vector2 targetPosition)
    {
        var distanceX = targetPosition.X - WorldPosition.X;
        // Don't turn towards a target straight above. Otherwise the figure would keep turning left and right.
        if (MathF.Abs(distanceX) > 0.1f)
            IsMirrored = distanceX < 0;
        var direction = targetPosition - GripPosition;
        AimDegrees = MathF.Atan2(direction.Y, IsMirrored ? -direction.X : direction.X) * (180 / MathF.PI);
    }

    /// <summary>
    /// The position of the hand that holds the gun while the figure is at rest, in world units. The gun turns around
    /// this point.
    /// </summary>
    Vector2 GripPosition =>
        cutout.Find("Gun") is { } gun ? Vector2.Transform(gun.Pivot, SvgToFigure * WorldTransform) : Bounds.Centre;

    /// <summary>
    /// Rotates, scales and moves a slot (a movable part, such as the head of a turret) in addition to the current clip.
    /// The offset is in units of the SVG file. Each call replaces the previous values for the slot.
    /// </summary>
    /// <param name="scale">The scale, or null to keep the size. A scale of 0 hides the slot.</param>
    public void SetSlotTransform(
        string slotName,
        float clockwiseDegrees = 0,
        Vector2 offset = default,
        Vector2? scale = null
    )
    {
        slotOffsets[slotName] = new(clockwiseDegrees, offset, scale ?? Vector2.One);
        isPoseCurrent = false;
    }

    /// <summary>
    /// The current position from which the figure's shots and spells start, in world units. If the figure has no
    /// muzzle, this is its centre.
    /// </summary>
    public Vector2 MuzzlePosition => muzzle is { } point ? GetSlotPosition(point) : Bounds.Centre;

    /// <summary>
    /// Returns the current position of the joint around which a slot turns, such as the hip of a leg, in world units.
    /// If the figure doesn't have the slot, returns the centre of the figure.
    /// </summary>
    public Vector2 GetSlotPosition(string slotName) =>
        bones.IndexOf(slotName) is >= 0 and var i
            ? GetSlotPosition(new SlotPoint(slotName, bones.Slots[i].Pivot))
            : Bounds.Centre;

    /// <summary>
    /// Returns the current position of a point that moves with a slot, such as the tip of a weapon, in world units. If
    /// the figure doesn't have the slot, returns the centre of the figure.
    /// </summary>
    public Vector2 GetSlotPosition(SlotPoint point)
    {
        var i = bones.IndexOf(point.Slot);
        if (i < 0)
            return Bounds.Centre;
        UpdatePose();
        return Vector2.Transform(point.Position, bones.Transforms[i] * SvgToFigure * WorldTransform);
    }

    /// <summary>
    /// The approximate width and height of the figure at rest, in world units at a scale of 1. Arms and weapons may
    /// extend beyond it.
    /// </summary>
    public Vector2 StandingSize =>
        new Vector2(cutout.DrawingSize.X * 0.55f, cutout.Origin.Y * 0.92f) * WorldUnitsPerSvgUnit;

    /// <summary>
    /// The approximate rectangle around the figure at rest, in world units. Arms and weapons may extend beyond it.
    /// </summary>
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

    /// <summary>The size of one unit of the SVG file in world units, if the figure has a scale of 1.</summary>
    float WorldUnitsPerSvgUnit => cutout.CanvasUnitsPerSvgUnit * WorldUnitsPerCanvasUnit;

    /// <summary>The transform from a position in the SVG file to a position relative to the figure.</summary>
    Matrix3x2 SvgToFigure
    {
        get
        {
            var x = IsMirrored ? -WorldUnitsPerSvgUnit : WorldUnitsPerSvgUnit;
            var y = -WorldUnitsPerSvgUnit;
            return new(x, 0, 0, y, -cutout.Origin.X * x, -cutout.Origin.Y * y);
        }
    }

    void StartFade(AnimationClip newClip)
    {
        if (fadeStartPose.Length != bones.Poses.Length)
            fadeStartPose = new SlotPose[bones.Poses.Length];
        bones.Poses.CopyTo(fadeStartPose, 0);
        fadeProgress = 0;
        fadeSeconds = newClip.FadeInSeconds;
        isPoseCurrent = false;
    }

    void UpdatePose()
    {
        if (isPoseCurrent)
            return;
        isPoseCurrent = true;
        var pose = bones.Poses;
        if (mainClip.Clip is not { } clip)
            Array.Fill(pose, SlotPose.Rest);
        else
        {
            clip.Sample((float)mainClip.Time, bones.RigSlotIndexes, bones.MotionFactors, pose);
            if (clip.FollowsAim && rig.Clips.TryGetValue("aim", out var aim))
                aim.Sample(AimDegrees, bones.RigSlotIndexes, bones.MotionFactors, pose, addToPoses: true);
        }
        overlayClip.Clip?.Sample(
            (float)overlayClip.Time,
            bones.RigSlotIndexes,
            bones.MotionFactors,
            pose,
            addToPoses: true
        );
        if (fadeProgress < 1)
            for (var i = 0; i < pose.Length; i++)
                pose[i] = SlotPose.Blend(fadeStartPose[i], pose[i], fadeProgress);
        foreach (var (slot, offset) in slotOffsets)
            if (bones.IndexOf(slot) is >= 0 and var i)
                pose[i] += offset;
        bones.UpdateTransforms();
    }
}
