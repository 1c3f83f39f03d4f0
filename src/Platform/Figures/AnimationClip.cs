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
        bool Is(string flag) => json.TryGetProperty(flag, out var value) && value.GetBoolean();
        this.rig = rig;
        Name = name;
        slots = json.GetProperty("slots");
        Length = json.GetProperty("length").GetSingle();
        IsLoop = Is("loop");
        FollowsAim = Is("aim");
        if (Length <= 0)
            throw new FormatException($"The length of the clip '{name}' must be above 0");
        TravelPerLoop = json.TryGetProperty("travel", out var travel) ? travel.GetSingle() : 0;
        if (json.TryGetProperty("events", out var list))
            Events = [.. list.EnumerateArray().Select(e => (e[0].GetSingle(), e[1].GetString()!))];
    }

    public string Name { get; }

    /// <summary>The duration in seconds. For the clip "aim", it is the largest angle in degrees.</summary>
    public float Length { get; }
    public bool IsLoop { get; }

    /// <summary>Whether the clip "aim" is added, so that the arms follow <see cref="Figure.AimDegrees"/>.</summary>
    public bool FollowsAim { get; }

    /// <summary>
    /// The distance that a character walks during one loop, in units of the drawing. 0 if the character doesn't walk.
    /// </summary>
    public float TravelPerLoop { get; }

    /// <summary>The events of the clip, with their times in seconds.</summary>
    public (float At, string Name)[] Events { get; } = [];

    /// <summary>
    /// The time in seconds in which a figure changes to this clip. Shots and hits start almost immediately.
    /// </summary>
    internal float FadeInSeconds => Name == "hit" || Name.StartsWith("shoot", StringComparison.Ordinal) ? 0.02f : 0.1f;
    internal IEnumerable<string> SlotNames => slots.EnumerateObject().Select(s => s.Name);

    /// <summary>Calculates the pose of each slot at the given time.</summary>
    /// <param name="time">The time in seconds, or the angle in degrees for the clip "aim".</param>
    /// <param name="places">The index of each slot in the rig, or -1 if no clip moves it.</param>
    /// <param name="factors">The strength of each slot's movement in loops, where 1 is normal.</param>
    /// <param name="pose">Receives the poses.</param>
    /// <param name="add">Whether to add the movement to the existing poses instead of replacing them.</param>
    internal void Sample(
        float time,
        ReadOnlySpan<int> places,
        ReadOnlySpan<float> factors,
        Span<SlotPose> pose,
        bool add = false
    )
    {
        var all = frames ?? Bake();
        var at = Math.Clamp(time / Length, 0, 1) * stepCount;
        var step = Math.Min((int)at, stepCount - 1);
        var from = step * rig.SlotNames.Count;
        var width = rig.SlotNames.Count;
        for (var i = 0; i < places.Length; i++)
        {
            var part = SlotPose.Rest;
            if (places[i] >= 0)
            {
                part = SlotPose.Lerp(all[from + places[i]], all[from + width + places[i]], at - step);
                if (IsLoop && factors[i] != 1)
                    part = SlotPose.Lerp(SlotPose.Rest, part, factors[i]) with { GripStrength = part.GripStrength };
            }
            pose[i] = add ? pose[i] + part : part;
        }
    }

    /// <summary>Calculates the poses of all slots for the whole clip.</summary>
    /// <exception cref="FormatException">The clip contains an unknown easing.</exception>
    internal SlotPose[] Bake()
    {
        // The clip "aim" has one pose per degree.
        stepCount = Math.Max(1, (int)MathF.Ceiling(Name == "aim" ? Length : Length * FramesPerSecond));
        var width = rig.SlotNames.Count;
        var all = new SlotPose[(stepCount + 1) * width];
        Array.Fill(all, SlotPose.Rest);
        foreach (var slot in slots.EnumerateObject())
        {
            var lines = slot
                .Value.EnumerateObject()
                .ToDictionary(
                    l => l.Name,
                    l => new KeyframeTrack(l.Value, Length, IsLoop, l.Name is "size" or "hold" ? 1 : 0)
                );
            for (var i = 0; i <= stepCount; i++)
                // Read the end of a loop just before its restart, where the first pose would already apply.
                all[i * width + rig.IndexOf(slot.Name)] = ReadPose(
                    lines,
                    i == stepCount && IsLoop ? Length - 1e-4f : Length * i / stepCount
                );
        }
        return frames = all;
    }

    static SlotPose ReadPose(Dictionary<string, KeyframeTrack> lines, float time)
    {
        float Get(string line, int cell, float rest) =>
            lines.TryGetValue(line, out var keys) ? keys.Evaluate(time, cell) : rest;
        return new(
            Get("turn", 0, 0),
            new(Get("move", 0, 0), Get("move", 1, 0)),
            new(Get("size", 0, 1), Get("size", 1, 1)),
            Get("hold", 0, 1)
        );
    }
}
