namespace Tolvane.QV.Frame;

/// <summary>Draws small stars that fly apart from a point.</summary>
static class Sparks
{
    const float StartAngle = 0.3f;

    /// <summary>
    /// Draws <paramref name="count"/> small stars that fly up to <paramref name="distance"/> away from
    /// <paramref name="centre"/>. <paramref name="progress"/> is 0 at the start of the animation and 1 at its end.
    /// <paramref name="relativeSize"/> is the size of the stars as a fraction of <paramref name="distance"/>.
    /// </summary>
    public static void Paint(
        Painter painter,
        Vector2 centre,
        float progress,
        float distance,
        int count,
        float relativeSize = 0.36f
    )
    {
        if (progress >= 1)
            return;
        var currentDistance = distance * Tween.ApplyEase(Ease.OutQuad, progress);
        var size = distance * relativeSize * (1 - progress * progress);
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / count + StartAngle);
            // Every other star flies a shorter distance.
            painter.DrawIcon(
                Icons.Star,
                centre + new Vector2(cos, sin) * currentDistance * (i % 2 == 0 ? 1 : 0.7f),
                size
            );
        }
    }
}

/// <summary>An effect of stars that fly apart from behind a widget when it appears.</summary>
public sealed class Burst : Widget
{
    const float DurationSeconds = 0.7f;
    const int SparkCount = 10;

    /// <summary>The size of each star, as a fraction of the distance that the stars fly.</summary>
    public float StarSize { get; init; } = 0.36f;
    double startTime = double.NegativeInfinity;

    /// <summary>Starts the animation.</summary>
    public void Start() => startTime = Time.RealSeconds;

    protected override void Paint(Painter painter) =>
        Sparks.Paint(
            painter,
            Area.Centre,
            (float)(Time.RealSeconds - startTime) / DurationSeconds,
            Size.X,
            SparkCount,
            StarSize
        );
}
