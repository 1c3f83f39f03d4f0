namespace Tolvane.QV.Platform;

/// <summary>A shot on its way up from where it stands: only its look, whoever fires it says when it has arrived.</summary>
public sealed class Flight : Effect
{
    readonly Picture picture;
    readonly Vector2 size;
    float distance, seconds;

    public Flight(string key, float width)
    {
        picture = Art.Get(key);
        (size, Life) = (picture.Size * (width / picture.Size.X), 0.6f);
    }

    /// <param name="speed">World units a second.</param>
    public void Fly(float distance, float speed) => (this.distance, seconds) = (distance, distance / speed);

    protected override void PaintAt(Painter painter, float age)
    {
        if (age < seconds) painter.Draw(picture, Matrix3x2.CreateScale(1, -1) * Matrix3x2.CreateTranslation(0, distance * age / seconds), Rect.Around(default, size), Color.White);
    }
}
