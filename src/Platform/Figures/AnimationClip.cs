using System.Text.Json;

namespace Tolvane.QV.Platform;

/// <summary>One movement of a rig, worked out once for every sixtieth of a second and shared by all who play it.</summary>
public sealed class AnimationClip
{
    const float FramesPerSecond = 60;

    readonly Rig rig;
    readonly JsonElement slots;
    SlotPose[]? frames;
    int steps;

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
            throw new FormatException($"clip '{name}' has no length");
        TravelPerLoop = json.TryGetProperty("travel", out var travel) ? travel.GetSingle() : 0;
        if (json.TryGetProperty("events", out var list))
            Events = [.. list.EnumerateArray().Select(e => (e[0].GetSingle(), e[1].GetString()!))];
    }

    public string Name { get; }
    public float Length { get; }
    public bool IsLoop { get; }

    /// <summary>The arms also follow the figure's aim.</summary>
    public bool FollowsAim { get; }

    /// <summary>Ground covered by one round, in page units.</summary>
    public float TravelPerLoop { get; }
    public (float At, string Name)[] Events { get; } = [];

    /// <summary>Shots and hits begin at once, everything else flows in.</summary>
    internal float FadeInSeconds => Name == "hit" || Name.StartsWith("shoot", StringComparison.Ordinal) ? 0.02f : 0.1f;
    internal IEnumerable<string> SlotNames => slots.EnumerateObject().Select(s => s.Name);

    /// <summary>
    /// Writes or adds the pose of each slot at a moment. <paramref name="places"/> tells which slot of the rig it is,
    /// <paramref name="factors"/> how much it moves in loops.
    /// </summary>
    internal void Sample(
        float time,
        ReadOnlySpan<int> places,
        ReadOnlySpan<float> factors,
        Span<SlotPose> pose,
        bool add = false
    )
    {
        var all = frames ?? Bake();
        var at = Math.Clamp(time / Length, 0, 1) * steps;
        var step = Math.Min((int)at, steps - 1);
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

    internal SlotPose[] Bake()
    {
        // The aim's "seconds" are degrees.
        steps = Math.Max(1, (int)MathF.Ceiling(Name == "aim" ? Length : Length * FramesPerSecond));
        var width = rig.SlotNames.Count;
        var all = new SlotPose[(steps + 1) * width];
        Array.Fill(all, SlotPose.Rest);
        foreach (var slot in slots.EnumerateObject())
        {
            var lines = slot
                .Value.EnumerateObject()
                .ToDictionary(
                    l => l.Name,
                    l => new KeyframeTrack(l.Value, Length, IsLoop, l.Name is "size" or "hold" ? 1 : 0)
                );
            for (var i = 0; i <= steps; i++)
                // A loop's last row is the moment before it starts again.
                all[i * width + rig.IndexOf(slot.Name)] = Read(
                    lines,
                    i == steps && IsLoop ? Length - 1e-4f : Length * i / steps
                );
        }
        return frames = all;
    }

    static SlotPose Read(Dictionary<string, KeyframeTrack> lines, float time)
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
