using System.Text.Json;

namespace Tolvane.QV.Platform;

/// <summary>
/// An animation of a <see cref="Rig"/>. Its poses are calculated when it is first played, 60 per second, and shared by
/// all figures.
/// </summary>
public sealed class AnimationClip
{
    const float FramesPerSecond = 60;

    readonly Rig rig;
    readonly JsonElement slots;

    /// <summary>
    /// The poses of all slots at the first step, followed by those at the second step, and so on. Null until the clip
    /// is first played.
    /// </summary>
    SlotPose[]? frames;
    int stepCount;

    internal AnimationClip(Rig rig, string name, JsonElement json)
    {
        bool HasFlag(string flag) => json.TryGetProperty(flag, out var value) && value.GetBoolean();
        this.rig = rig;
        Name = name;
        slots = json.GetProperty("slots");
        Length = json.GetProperty("length").GetSingle();
        IsLoop = HasFlag("loop");
        FollowsAim = HasFlag("aim");
        if (Length <= 0)
            throw new FormatException($"The length of the clip '{name}' must be above 0");
        TravelPerLoop = json.TryGetProperty("travel", out var travel) ? travel.GetSingle() : 0;
        if (json.TryGetProperty("events", out var eventList))
            Events = [.. eventList.EnumerateArray().Select(e => (e[0].GetSingle(), e[1].GetString()!))];
    }

    public string Name { get; }

    /// <summary>
    /// The duration of the clip in seconds. The clip "aim" contains angles instead of times, so its length is the
    /// largest angle of the gun in degrees.
    /// </summary>
    public float Length { get; }
    public bool IsLoop { get; }

    /// <summary>Whether the arms follow <see cref="Figure.AimDegrees"/> while this clip is played.</summary>
    public bool FollowsAim { get; }

    /// <summary>
    /// The distance that the character walks during one loop of the clip, in units of its SVG file. 0 if it doesn't
    /// walk.
    /// </summary>
    public float TravelPerLoop { get; }

    /// <summary>
    /// The events of the clip, such as "shot" or "step", with the times in seconds at which they are raised.
    /// </summary>
    public (float Seconds, string Name)[] Events { get; } = [];

    /// <summary>
    /// The time in seconds in which a figure changes from its previous pose to this clip. It is very short for shots
    /// and hits.
    /// </summary>
    internal float FadeInSeconds => Name == "hit" || Name.StartsWith("shoot", StringComparison.Ordinal) ? 0.02f : 0.1f;
    internal IEnumerable<string> SlotNames => slots.EnumerateObject().Select(s => s.Name);

    /// <summary>Calculates the pose of each slot at the given time.</summary>
    /// <param name="time">The time in seconds, or the angle in degrees for the clip "aim".</param>
    /// <param name="rigSlotIndexes">For each slot, its index in the rig, or -1 if no clip moves it.</param>
    /// <param name="motionFactors">For each slot, the factor for its movement in loops, where 1 is normal.</param>
    /// <param name="poses">The array that receives one pose per slot.</param>
    /// <param name="addToPoses">Whether to add the movement to the existing poses instead of replacing them.</param>
    internal void Sample(
        float time,
        ReadOnlySpan<int> rigSlotIndexes,
        ReadOnlySpan<float> motionFactors,
        Span<SlotPose> poses,
        bool addToPoses = false
    )
    {
        var allPoses = frames ?? CalculatePoses();
        var exactStep = Math.Clamp(time / Length, 0, 1) * stepCount;
        var step = Math.Min((int)exactStep, stepCount - 1);
        var start = step * rig.SlotNames.Count;
        var slotCount = rig.SlotNames.Count;
        for (var i = 0; i < rigSlotIndexes.Length; i++)
        {
            var slotPose = SlotPose.Rest;
            if (rigSlotIndexes[i] >= 0)
            {
                slotPose = SlotPose.Lerp(
                    allPoses[start + rigSlotIndexes[i]],
                    allPoses[start + slotCount + rigSlotIndexes[i]],
                    exactStep - step
                );
                if (IsLoop && motionFactors[i] != 1)
                    slotPose = SlotPose.Lerp(SlotPose.Rest, slotPose, motionFactors[i]) with
                    {
                        GripStrength = slotPose.GripStrength,
                    };
            }
            poses[i] = addToPoses ? poses[i] + slotPose : slotPose;
        }
    }

    /// <summary>
    /// Calculates the poses of all slots for the whole clip, caches them and returns them. They are ordered by time,
    /// then by slot.
    /// </summary>
    /// <exception cref="FormatException">The clip contains an unknown easing.</exception>
    internal SlotPose[] CalculatePoses()
    {
        // The clip "aim" has one pose per degree.
        stepCount = Math.Max(1, (int)MathF.Ceiling(Name == "aim" ? Length : Length * FramesPerSecond));
        var slotCount = rig.SlotNames.Count;
        var poses = new SlotPose[(stepCount + 1) * slotCount];
        Array.Fill(poses, SlotPose.Rest);
        foreach (var slot in slots.EnumerateObject())
        {
            var tracks = slot
                .Value.EnumerateObject()
                .ToDictionary(
                    property => property.Name,
                    property => new KeyframeTrack(
                        property.Value,
                        Length,
                        IsLoop,
                        property.Name is "size" or "hold" ? 1 : 0
                    )
                );
            for (var i = 0; i <= stepCount; i++)
                // Read the end of a loop just before its restart, where the first pose would already apply.
                poses[i * slotCount + rig.IndexOf(slot.Name)] = ReadPose(
                    tracks,
                    i == stepCount && IsLoop ? Length - 1e-4f : Length * i / stepCount
                );
        }
        return frames = poses;
    }

    static SlotPose ReadPose(Dictionary<string, KeyframeTrack> tracks, float time)
    {
        float Get(string property, int index, float defaultValue) =>
            tracks.TryGetValue(property, out var track) ? track.Evaluate(time, index) : defaultValue;
        return new(
            Get("turn", 0, 0),
            new(Get("move", 0, 0), Get("move", 1, 0)),
            new(Get("size", 0, 1), Get("size", 1, 1)),
            Get("hold", 0, 1)
        );
    }
}
