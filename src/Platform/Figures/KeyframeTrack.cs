using System.Text.Json;

namespace Tolvane.QV.Platform;

/// <summary>The keyframes for one property of a slot, such as its rotation.</summary>
sealed class KeyframeTrack
{
    readonly record struct Key(float Time, float[] Value, string Ease);

    readonly Key[] keys;

    /// <param name="defaultValue">The value at time 0 if the clip doesn't loop and the first key is later.</param>
    public KeyframeTrack(JsonElement json, float length, bool loop, float defaultValue)
    {
        var ownKeys = json.EnumerateArray().Select(Read).ToArray();
        // Repeat the keys of a loop before and after it, so that its end joins its start smoothly.
        if (loop)
            keys =
            [
                .. new[] { -length, 0, length }.SelectMany(shift =>
                    ownKeys.Select(key => key with { Time = key.Time + shift })
                ),
            ];
        else
            keys =
                ownKeys[0].Time > 0
                    ? [new(0, [.. ownKeys[0].Value.Select(_ => defaultValue)], "smooth"), .. ownKeys]
                    : ownKeys;
    }

    static Key Read(JsonElement key)
    {
        var values = key.EnumerateArray().ToArray();
        var hasEase = values[^1].ValueKind == JsonValueKind.String;
        return new(
            values[0].GetSingle(),
            [.. values[1..(hasEase ? ^1 : ^0)].Select(c => c.GetSingle())],
            hasEase ? values[^1].GetString()! : "smooth"
        );
    }

    /// <summary>
    /// Returns the animated value at the given time of the clip. For a position or a scale,
    /// <paramref name="componentIndex"/> selects the X value (0) or the Y value (1). For a rotation, it must be 0.
    /// </summary>
    public float Evaluate(float time, int componentIndex)
    {
        var i = 1;
        while (i < keys.Length && keys[i].Time <= time)
            i++;
        if (i >= keys.Length)
            return keys[^1].Value[componentIndex];
        float from = keys[i - 1].Value[componentIndex];
        float to = keys[i].Value[componentIndex];
        float span = keys[i].Time - keys[i - 1].Time;
        float u = (time - keys[i - 1].Time) / span;
        float v = 1 - u;
        return keys[i].Ease switch
        {
            "line" => from + (to - from) * u,
            "in" => from + (to - from) * u * u,
            "out" => to + (from - to) * v * v,
            "back" => to + (from - to) * v * v * (1 - 2.7f * u),
            "jump" => from,
            "smooth" => from
                + (to - from) * u * u * (3 - 2 * u)
                + span * u * v * (GetSlope(i - 1, componentIndex) * v - GetSlope(i, componentIndex) * u),
            var unknown => throw new FormatException($"Unknown easing '{unknown}'"),
        };
    }

    /// <summary>
    /// Returns how fast the value changes at a keyframe, per unit of time. <paramref name="componentIndex"/> selects
    /// the X value (0) or the Y value (1). The result is 0 at the first and last keyframe and at turning points, so
    /// that the curve doesn't overshoot.
    /// </summary>
    float GetSlope(int keyframeIndex, int componentIndex)
    {
        if (keyframeIndex == 0 || keyframeIndex == keys.Length - 1)
            return 0;
        float GetSectionSlope(int section) =>
            (keys[section].Value[componentIndex] - keys[section - 1].Value[componentIndex])
            / (keys[section].Time - keys[section - 1].Time);
        var a = GetSectionSlope(keyframeIndex);
        var b = GetSectionSlope(keyframeIndex + 1);
        return a * b <= 0 ? 0 : 2 * a * b / (a + b);
    }
}
