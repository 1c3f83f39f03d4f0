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

    /// <summary>Starts the flight. To aim, rotate the node.</summary>
    /// <param name="distance">The length of the flight in world units.</param>
    /// <param name="speed">The speed in world units per second.</param>
    /// <param name="trace">The colour of a thin line behind the shot. By default, there is no line.</param>
    public void Launch(float distance, float speed, Color trace = default)
    {
        this.flightDistance = distance;
        flightSeconds = distance / speed;
        this.trace = trace;
    }

    protected override void PaintAt(Painter painter, float age)
    {
        var head = Math.Min(1, age / flightSeconds);
        var tail = Math.Max(0, (age - TraceSeconds) / flightSeconds);
        if (trace.A > 0 && tail < head)
            painter.Fill(
                new(-TraceWidth / 2, tail * flightDistance, TraceWidth, (head - tail) * flightDistance),
                trace
            );
        if (age < flightSeconds)
            painter.Draw(
                picture,
                Matrix3x2.CreateScale(1, -1) * Matrix3x2.CreateTranslation(0, flightDistance * age / flightSeconds),
                Rect.FromCentre(default, size),
                Color.White
            );
    }
}
