namespace Tolvane.QV.Frame;

/// <summary>Little stars that fly apart from a place on the screen.</summary>
static class Sparks
{
    const float Turned = 0.3f;

    /// <param name="age">0 at the beginning, 1 at the end.</param>
    /// <param name="reach">How far they fly.</param>
    /// <param name="grain">Their size as part of that.</param>
    public static void Paint(Painter painter, Vector2 from, float age, float reach, int count, float grain = 0.36f)
    {
        if (age >= 1)
            return;
        var way = reach * Tween.Curve(Ease.OutQuad, age);
        var size = reach * grain * (1 - age * age);
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / count + Turned);
            // Every other one stays behind.
            painter.DrawIcon(Icons.Star, from + new Vector2(cos, sin) * way * (i % 2 == 0 ? 1 : 0.7f), size);
        }
    }
}

/// <summary>Sparks from behind something that appears with a bang.</summary>
public sealed class Burst : Widget
{
    const float Seconds = 0.7f;
    const int Count = 10;

    /// <summary>The size of a spark as part of their way.</summary>
    public float SparkSize { get; init; } = 0.36f;
    double since = double.NegativeInfinity;

    public void Start() => since = Time.RealNow;

    protected override void Paint(Painter painter) =>
        Sparks.Paint(painter, Area.Centre, (float)(Time.RealNow - since) / Seconds, Size.X, Count, SparkSize);
}
