using System.Text.Json;

namespace Tolvane.QV.Platform;

/// <summary>The keyframes for one property of a slot, such as its rotation.</summary>
sealed class KeyframeTrack
{
    readonly record struct Key(float Time, float[] Value, string Ease);

    readonly Key[] keys;

    /// <param name="rest">The value at time 0, if the first key is later.</param>
    public KeyframeTrack(JsonElement list, float length, bool loop, float rest)
    {
        var own = list.EnumerateArray().Select(Read).ToArray();
        // Repeat the keys of a loop before and after it, so that its end joins its start smoothly.
        if (loop)
            keys =
            [
                .. new[] { -length, 0, length }.SelectMany(shift => own.Select(k => k with { Time = k.Time + shift })),
            ];
        else
            keys = own[0].Time > 0 ? [new(0, [.. own[0].Value.Select(_ => rest)], "smooth"), .. own] : own;
    }

    static Key Read(JsonElement key)
    {
        var cells = key.EnumerateArray().ToArray();
        var eased = cells[^1].ValueKind == JsonValueKind.String;
        return new(
            cells[0].GetSingle(),
            [.. cells[1..(eased ? ^1 : ^0)].Select(c => c.GetSingle())],
            eased ? cells[^1].GetString()! : "smooth"
        );
    }

    /// <summary>Returns the value at the given time.</summary>
    /// <param name="cell">The index of the number within each key, for example 1 for the Y coordinate.</param>
    public float Evaluate(float time, int cell)
    {
        var i = 1;
        while (i < keys.Length && keys[i].Time <= time)
            i++;
        if (i >= keys.Length)
            return keys[^1].Value[cell];
        float from = keys[i - 1].Value[cell];
        float to = keys[i].Value[cell];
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
                + span * u * v * (GetSlope(i - 1, cell) * v - GetSlope(i, cell) * u),
            var unknown => throw new FormatException($"Unknown easing '{unknown}'"),
        };
    }

    /// <summary>
    /// Returns how fast the value changes at a key. 0 at the ends and at turning points, so that the curve doesn't
    /// overshoot.
    /// </summary>
    float GetSlope(int i, int cell)
    {
        if (i == 0 || i == keys.Length - 1)
            return 0;
        float Side(int j) => (keys[j].Value[cell] - keys[j - 1].Value[cell]) / (keys[j].Time - keys[j - 1].Time);
        var a = Side(i);
        var b = Side(i + 1);
        return a * b <= 0 ? 0 : 2 * a * b / (a + b);
    }
}
