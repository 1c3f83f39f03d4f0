namespace Tolvane.QV.Platform;

/// <summary>
/// The picture of a shot that flies upwards from its position. It doesn't hit anything itself, because the weapon
/// calculates the hits.
/// </summary>
public sealed class FlyingShot : Effect
{
    readonly Picture picture;
    readonly Vector2 size;
    const float TraceWidth = 0.07f;
    const float TraceSeconds = 0.07f;
    float flightDistance;
    float flightSeconds;
    Color trace;

    public FlyingShot(string key, float width)
    {
        picture = Art.Get(key);
        size = picture.Size * (width / picture.Size.X);
        DurationSeconds = 0.6f;
    }

    /// <summary>
    /// Starts the flight of the shot over the given distance in world units, in the direction in which its node points.
    /// If <paramref name="traceColor"/> is given, a thin line in this colour follows the shot.
    /// </summary>
    /// <param name="worldUnitsPerSecond">The speed of the shot.</param>
    public void Launch(float distance, float worldUnitsPerSecond, Color traceColor = default)
    {
        this.flightDistance = distance;
        flightSeconds = distance / worldUnitsPerSecond;
        this.trace = traceColor;
    }

    protected override void PaintAt(Painter painter, float ageSeconds)
    {
        var head = Math.Min(1, ageSeconds / flightSeconds);
        var tail = Math.Max(0, (ageSeconds - TraceSeconds) / flightSeconds);
        if (trace.A > 0 && tail < head)
            painter.Fill(
                new(-TraceWidth / 2, tail * flightDistance, TraceWidth, (head - tail) * flightDistance),
                trace
            );
        if (ageSeconds < flightSeconds)
            painter.Draw(
                picture,
                Matrix3x2.CreateScale(1, -1)
                    * Matrix3x2.CreateTranslation(0, flightDistance * ageSeconds / flightSeconds),
                Rect.FromCentre(default, size),
                Color.White
            );
    }
}
