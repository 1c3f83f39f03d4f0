namespace Tolvane.QV.Platform;

/// <summary>
/// The picture of a shot that flies upwards from its position. The weapon itself determines when the shot hits.
/// </summary>
public sealed class FlyingShot : Effect
{
    readonly Picture picture;
    readonly Vector2 size;
    const float Thick = 0.07f;
    const float TraceSeconds = 0.07f;
    float distance;
    float seconds;
    Color trace;

    public FlyingShot(string key, float width)
    {
        picture = Art.Get(key);
        size = picture.Size * (width / picture.Size.X);
        Duration = 0.6f;
    }

    /// <summary>Starts the flight. To aim, rotate the node.</summary>
    /// <param name="distance">The length of the flight in world units.</param>
    /// <param name="speed">The speed in world units per second.</param>
    /// <param name="trace">The colour of a thin line behind the shot. By default, there is no line.</param>
    public void Launch(float distance, float speed, Color trace = default)
    {
        this.distance = distance;
        seconds = distance / speed;
        this.trace = trace;
    }

    protected override void PaintAt(Painter painter, float age)
    {
        var head = Math.Min(1, age / seconds);
        var tail = Math.Max(0, (age - TraceSeconds) / seconds);
        if (trace.A > 0 && tail < head)
            painter.Fill(new(-Thick / 2, tail * distance, Thick, (head - tail) * distance), trace);
        if (age < seconds)
            painter.Draw(
                picture,
                Matrix3x2.CreateScale(1, -1) * Matrix3x2.CreateTranslation(0, distance * age / seconds),
                Rect.FromCentre(default, size),
                Color.White
            );
    }
}
